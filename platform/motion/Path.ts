import { onCurve, type Point } from './tweens.ts';

const STEPS = 32;

/** A way along a curve that is travelled at an even speed, whatever the curve's own. */
export class Path {
  private readonly lengths: number[] = [0];

  constructor(private readonly points: readonly Point[]) {
    let last = onCurve(points, 0);
    for (let i = 1; i <= STEPS; i++) {
      const next = onCurve(points, i / STEPS);
      this.lengths.push(this.lengths[i - 1] + Math.hypot(next.x - last.x, next.y - last.y));
      last = next;
    }
  }

  /** The point after the given part of the length. Before 0 and beyond 1 the way goes on straight. */
  at(t: number): Point {
    const { points, lengths } = this;
    const length = lengths[STEPS];
    if (t < 0 || t > 1) {
      const [near, far] =
        t < 0 ? [onCurve(points, 0), onCurve(points, 1 / STEPS)] : [onCurve(points, 1), onCurve(points, 1 - 1 / STEPS)];
      const step = (Math.abs(t < 0 ? t : t - 1) * length) / (Math.hypot(near.x - far.x, near.y - far.y) || 1);
      return { x: near.x + (near.x - far.x) * step, y: near.y + (near.y - far.y) * step };
    }
    const wanted = t * length;
    const next = Math.max(
      1,
      lengths.findIndex((length) => length >= wanted),
    );
    const [low, high] = [lengths[next - 1], lengths[next]];
    return onCurve(points, (next - 1 + (wanted - low) / (high - low || 1)) / STEPS);
  }
}
