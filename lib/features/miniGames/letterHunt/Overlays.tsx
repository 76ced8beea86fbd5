import type { ReadonlySignal } from '@preact/signals';
import { useEffect } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { clamp } from '../../../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import { paint } from '../../../../platform/vector/Player.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as Positioning from '../../../core/Positioning.ts';
import { getLetterHuntAssetPath } from './LetterHuntConfig.ts';
import * as LetterHuntController from './LetterHuntController/index.ts';
import type { Overlay } from './LetterHuntHomeState.ts';
import css from './Overlays.module.css';
import { Rays } from './Rays.tsx';

/** What is celebrated above the scene: a stage's end and beginning, and letters as a gift. */
export function Overlays({ overlay }: { overlay: ReadonlySignal<Overlay | undefined> }) {
  LetterHuntController.watched();
  const leadsOn = LetterHuntController.checkStageComplete() && !LetterHuntController.isLastStage();
  useEffect(paintOverlays, []);
  useEffect(() => {
    // The next stage's is only seen for a moment.
    if (leadsOn) paintRibbon(LetterHuntController.progress.data.currentStage + 2);
  }, [leadsOn]);
  const shown = overlay.value;
  return shown ? <Shown key={shown} {...shown} /> : null;
}

/** A slow phone takes a while for them: while the game opens, nothing moves that it would halt. */
function paintOverlays(): void {
  if (LetterHuntController.getGranted().length > 0) paint(getLetterHuntAssetPath('bag.flr'), getPixels());
  paint(getLetterHuntAssetPath('rays.flr'), getPixels());
  paintRibbon(LetterHuntController.progress.data.currentStage + 1);
}

function paintRibbon(stage: number): void {
  paint(getLetterHuntAssetPath('stage_complete.flr'), getPixels(), `0${stage}`);
}

/** To a unit of the design. */
const getPixels = () => devicePixelRatio * Positioning.getDefaultWidthDim(1);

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
