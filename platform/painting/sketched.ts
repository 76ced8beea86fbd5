import { effect } from '@preact/signals';
import { type Ref, whileShown } from '../refs.ts';
import { Canvas } from './Canvas.ts';
import type { Sketch } from './Drawing.ts';
import { post } from './threads.ts';

/** Shows in an element what a sketch holds, and follows the signals and controllers that it reads. */
export function sketched(sketch: () => Sketch): Ref {
  return whileShown((element) => {
    const canvas = new Canvas(element);
    const { style } = canvas.element;
    style.visibility = 'hidden';
    const stop = effect(() => {
      const next = sketch();
      const visibility = next.lines.length + next.letters.length > 0 ? '' : 'hidden';
      if (visibility && style.visibility === visibility) return;
      post({ ...next, stage: canvas.number });
      // Not when the worker has cleared it, but with what takes its place on the page.
      style.visibility = visibility;
    });
    return () => {
      stop();
      canvas.close();
    };
  });
}
