export function mix(from: number, to: number, t: number): number {
  return from + (to - from) * t;
}

export function clamp(value: number, low = 0, high = 1): number {
  return Math.min(high, Math.max(low, value));
}

export interface Point {
  x: number;
  y: number;
}

/** Where a Bézier curve is at `t`: two points make a line, three a quadratic curve, four a cubic one. */
export function onCurve(points: readonly Point[], t: number): Point {
  let rest = points;
  while (rest.length > 1) {
    rest = rest.slice(1).map(({ x, y }, i) => ({ x: mix(rest[i].x, x, t), y: mix(rest[i].y, y, t) }));
  }
  return rest[0];
}
