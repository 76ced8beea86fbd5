import { effect } from '@preact/signals';
import { after, onceShown, type Stop } from '../clock.ts';
import { type Ref, whileShown } from '../refs.ts';
import { Canvas } from './Canvas.ts';
import type { Sketch } from './Drawing.ts';
import { post } from './threads.ts';

/** Shows in an element what a sketch holds, and follows the signals and controllers that it reads. */
export function sketched(sketch: () => Sketch): Ref {
  return whileShown((element) => {
    let canvas: Canvas | undefined;
    const prepare = () => {
      canvas ??= new Canvas(element);
      return canvas;
    };
    // A screen first has to stand.
    const stopPreparing = after(500, prepare);
    let isBlank = true;
    let stopClearing: Stop = () => {};
    const stop = effect(() => {
      const next = sketch();
      const wasBlank = isBlank;
      isBlank = next.lines.length + next.letters.length === 0;
      if (isBlank && wasBlank) return;
      stopClearing();
      const show = () => post({ ...next, stage: prepare().number });
      // Not before the page shows what takes its place.
      if (isBlank) stopClearing = onceShown(show);
      else show();
    });
    return () => {
      stop();
      stopClearing();
      stopPreparing();
      canvas?.close();
    };
  });
}
