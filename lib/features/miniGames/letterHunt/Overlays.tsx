import type { ReadonlySignal } from '@preact/signals';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { clamp } from '../../../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import { getLetterHuntAssetPath } from './LetterHuntConfig.ts';
import type { Overlay } from './LetterHuntHomeState.ts';
import css from './Overlays.module.css';
import { Rays } from './Rays.tsx';

/** What is celebrated above the scene: a stage's end and beginning, and letters as a gift. */
export function Overlays({ overlay }: { overlay: ReadonlySignal<Overlay | undefined> }) {
  const shown = overlay.value;
  return shown ? <Shown key={shown} {...shown} /> : null;
}

const captionOpacity = passing({ 200: 0, 500: 1 });

class Showing extends Owner {
  private readonly run;

  constructor(length: number) {
    super();
    this.run = this.controller(length);
    this.run.forward();
  }

  /** Fades out in the last tenth of its time. */
  readonly fade = moves({ opacity: () => clamp(10 - 10 * this.run.value) });
  readonly caption = moves({ opacity: () => captionOpacity(this.run.ms) });
}

function Shown({ file, animation, hasRays, caption, length }: Overlay) {
  const { fade, caption: captionRef } = useOwned(() => new Showing(length));
  return (
    // The letters that come out of the bag fly in front of it.
    <div class={`${css.overlay} ${caption ? css.behind : ''}`} ref={caption ? fade : undefined}>
      {hasRays && <Rays class={css.rays} />}
      <Vector name={getLetterHuntAssetPath(file)} animation={animation} class={css.picture} />
      {caption && (
        <p class={css.caption} ref={captionRef}>
          {caption}
        </p>
      )}
    </div>
  );
}
