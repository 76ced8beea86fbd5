import { type Curve, easeInOut } from './curves.ts';
import { mix } from './tweens.ts';

/**
 * How something moves: its values, each at its moment in ms, and the curve on the way from one to the next. Before the
 * first moment and after the last one it stands still. Make it once; a frame then only asks: `scale(run.ms)`.
 */
export function passing(values: Readonly<Record<number, number>>, curve: Curve = easeInOut): (ms: number) => number {
  const stops = Object.entries(values).map(([ms, value]) => ({ ms: Number(ms), value }));
  // An object has whole numbers in their order, but fractions last.
  stops.sort((a, b) => a.ms - b.ms);
  return (ms) => {
    let from = stops[0];
    for (const to of stops) {
      if (ms < to.ms) {
        if (from.value === to.value) return to.value;
        return mix(from.value, to.value, curve((ms - from.ms) / (to.ms - from.ms)));
      }
      from = to;
    }
    return from.value;
  };
}
