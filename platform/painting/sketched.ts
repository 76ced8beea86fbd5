import { effect } from '@preact/signals';
import { onceShown, type Stop } from '../clock.ts';
import { type Ref, whileShown } from '../refs.ts';
import { Canvas } from './Canvas.ts';
import type { Sketch } from './Drawing.ts';
import { post } from './threads.ts';

/** Shows in an element what a sketch holds, and follows the signals and controllers that it reads. */
export function sketched(sketch: () => Sketch): Ref {
  return whileShown((element) => {
    const canvas = new Canvas(element);
    let isBlank = true;
    let stopClearing: Stop = () => {};
    const stop = effect(() => {
      const next = sketch();
      const wasBlank = isBlank;
      isBlank = next.lines.length + next.letters.length === 0;
      if (isBlank && wasBlank) return;
      stopClearing();
      const show = () => post({ ...next, stage: canvas.number });
      // Not before the page shows what takes its place.
      if (isBlank) stopClearing = onceShown(show);
      else show();
    });
    return () => {
      stop();
      stopClearing();
      canvas.close();
    };
  });
}
