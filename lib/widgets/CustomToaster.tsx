import * as frame from '../../platform/frame.ts';
import type { AnimationController } from '../../platform/motion/AnimationController.ts';
import { easeInOut, linear } from '../../platform/motion/curves.ts';
import { moves } from '../../platform/motion/moves.ts';
import { passing } from '../../platform/motion/passing.ts';
import * as Positioning from '../core/Positioning.ts';
import css from './CustomToaster.module.css';
import { FADE } from './CustomToasterController.ts';
import look from './look.module.css';

/** In pixels: what two lines take, so that they stand above the keyboard. */
const ROOM = 100;

interface Props {
  text: string;
  run: AnimationController;
  yOffset?: number;
  mainWordHighlightColor?: string;
}

/** A text that fades in over everything, and out again. */
export function CustomToaster({ text, run, yOffset = 0, mainWordHighlightColor: color }: Props) {
  const { duration } = run;
  const fade = passing({ 0: 0, [FADE]: 1, [duration - FADE]: 1, [duration]: 0 }, linear);
  const opacity = () => fade(duration * easeInOut(run.value));
  const lowest = frame.size.value.height - frame.keyboardHeight.value - ROOM;
  const top = Math.min((Positioning.safeHeight.value * 2) / 3 + yOffset, lowest);
  return (
    <div class={`${look.panel} ${css.card}`} style={{ top: `${top}px` }} data-key="toast" ref={moves({ opacity })}>
      {color ? text.split('^').map((piece, i) => (i % 2 ? <b style={{ color }}>{piece}</b> : piece)) : text}
    </div>
  );
}
