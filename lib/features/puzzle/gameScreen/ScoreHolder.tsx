import type { ComponentChildren } from 'preact';
import type { AnimationController } from '../../../../platform/motion/AnimationController.ts';
import { easeOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import css from './ScoreHolder.module.css';

interface Props {
  score: number;
  /** Runs when the score has grown. */
  controller: AnimationController;
  /** The picture of what the event counts. */
  children: ComponentChildren;
}

const pulse = passing({ 0: 1, 167: 1.4, 334: 1 });
const light = passing({ 0: 0, 167: 1, 334: 0 }, easeOut);

/** What the puzzle has brought for an event. */
export function ScoreHolder({ score, controller, children }: Props) {
  return (
    <div class={css.holder}>
      <span class={css.light} ref={moves({ opacity: () => light(controller.ms) })} />
      {children}
      <b class={css.score} ref={moves({ scale: () => pulse(controller.ms) })}>
        {score}
      </b>
    </div>
  );
}
