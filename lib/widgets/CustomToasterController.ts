import { AnimationController } from '../../platform/motion/AnimationController.ts';
import { clamp } from '../../platform/motion/tweens.ts';
import * as navigation from '../../platform/navigation/index.ts';

/* Short texts over the current screen, one at a time. Those that wait are gone when the player leaves the screen. */

interface Options {
  /** How much lower than usual it stands, in pixels. */
  yOffset?: number;
  /** For what stands between two "^" in the text. */
  mainWordHighlightColor?: string;
}

/** How long it takes to come, and to go. */
export const FADE = 100;

/** By text, in their order: nobody has to read the same thing twice. */
const waiting = new Map<string, Options>();
let shown: { readonly text: string; hide(): void } | undefined;

export function showToaster(text: string, options: Options = {}): void {
  if (shown) {
    if (text !== shown.text) waiting.set(text, options);
    return;
  }
  // Time to read it.
  const run = new AnimationController(clamp(50 * text.length, 1500, 6000) + 2 * FADE);
  const overlay = navigation.insertOverlay('CustomToaster', { text, run, ...options });
  const hide = () => {
    shown = undefined;
    run.dispose();
    overlay.close();
  };
  shown = { text, hide };
  run.forward().then(showNext);
}

export function handleRouteChange(): void {
  waiting.clear();
  shown?.hide();
}

function showNext(): void {
  shown?.hide();
  const [next] = waiting;
  if (!next) return;
  waiting.delete(next[0]);
  showToaster(...next);
}
