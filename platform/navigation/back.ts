import { invoke, onMessage } from '../channels.ts';
import type { Stop } from '../clock.ts';
import { apps, lastOpen, running } from './apps.ts';
import type { Layer } from './Layer.ts';
import { pop } from './pages.ts';
import { isLoading } from './views.ts';

/** Back is done with, unless the answer is "pass". */
type Handler = (() => void) | (() => 'pass');

let handlers: { readonly handler: Handler; readonly layer: Layer | undefined }[] = [];
let drawn: Layer | undefined;

/** What a view asks for while it is first drawn belongs to its own layer, even if another lies above. */
export function drawing(layer: Layer): void {
  drawn = layer;
  queueMicrotask(() => {
    drawn = undefined;
  });
}

/** Lets a screen or dialog decide on Back while it is the uppermost. The newest handler is asked first. */
export function onBack(handler: Handler): Stop {
  const own = { handler, layer: drawn ?? uppermost() };
  handlers = [own, ...handlers];
  return () => {
    handlers = handlers.filter((other) => other !== own);
  };
}

let covers: { readonly leave: () => void }[] = [];

/** Something of the app's own lies over the game: until it has gone, Back is for it alone. */
export function cover(leave: () => void): Stop {
  const own = { leave };
  covers = [...covers, own];
  return () => {
    covers = covers.filter((other) => other !== own);
  };
}

/** The player is in what runs in the game's place, or in something of the app's own. */
export function isAway(): boolean {
  return apps.peek().length > 1 || covers.length > 0;
}

/** Every way back leads here. Answers whether the game had a use for it. */
export function back(): boolean {
  const cover = covers.at(-1);
  if (cover) {
    cover.leave();
    return true;
  }
  const layer = uppermost();
  const own = handlers.filter((other) => other.layer === layer);
  if (own.some(({ handler }) => handler() !== 'pass')) return true;
  if (layer && layer.kind !== 'page') {
    // What is still being loaded, maybe for ever, holds nobody.
    if (isLoading(layer.page.view) || layer.mayClose()) layer.close();
    return true;
  }
  if (pop()) return true;
  if (apps.peek().length === 1) return false;
  running().close();
  return true;
}

function uppermost(): Layer | undefined {
  const { pages, above } = running();
  return above.peek().findLast((layer) => layer.isOpen && takesBack(layer)) ?? lastOpen(pages);
}

/** Back passes through an overlay, as touches do, unless it asks for it. */
function takesBack(layer: Layer): boolean {
  return layer.kind !== 'overlay' || handlers.some((other) => other.layer === layer);
}

/** How often Back may be pressed without a touch in between before the browser leaves the game. */
const STEPS = 3;

/** Leads the ways back of app and browser to `back`, and closes the game where they lead out of it. */
export function followDevice(): Stop {
  const goBack = () => {
    if (!back()) invoke('SystemNavigator.pop').catch(() => {});
  };
  const end = new AbortController();
  end.signal.addEventListener('abort', onMessage(goBack, 'back'));
  const options = { signal: end.signal };
  let step = stepOf(history.state);
  // A browser only goes back to steps that were made with a touch.
  const refill = () => {
    while (step < STEPS) history.pushState({ step: ++step }, '');
  };
  const move = ({ state }: PopStateEvent) => {
    const isBack = stepOf(state) < step;
    step = stepOf(state);
    if (isBack) goBack();
  };
  window.addEventListener('pointerup', refill, { ...options, capture: true });
  window.addEventListener('popstate', move, options);
  window.addEventListener('keydown', (event) => void (event.key === 'Escape' && back()), options);
  return () => end.abort();
}

/** Goes back to where the player came from. */
export function leavePage(): void {
  history.go(-stepOf(history.state) - 1);
}

function stepOf(state: unknown): number {
  return (state as { step?: number } | null)?.step ?? 0;
}
