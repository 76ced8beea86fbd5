/** How a movement spreads over its time: from 0 to 1, and beyond where it overshoots. */
export type Curve = (t: number) => number;

export const linear: Curve = (t) => t;

/** A curve given as in CSS, by its two control points. */
export function cubic(x1: number, y1: number, x2: number, y2: number): Curve {
  const at = (t: number, p1: number, p2: number) =>
    3 * (1 - t) * (1 - t) * t * p1 + 3 * (1 - t) * t * t * p2 + t * t * t;
  return (x) => {
    if (x <= 0 || x >= 1) return x <= 0 ? 0 : 1;
    let [low, high] = [0, 1];
    let t = x;
    // Halving 20 times is exact to a millionth, and never fails where the curve is steep.
    for (let i = 0; i < 20; i++) {
      if (at(t, x1, x2) < x) low = t;
      else high = t;
      t = (low + high) / 2;
    }
    return at(t, y1, y2);
  };
}

export const easeIn = cubic(0.42, 0, 1, 1);
export const easeOut = cubic(0, 0, 0.58, 1);
export const easeInOut = cubic(0.42, 0, 0.58, 1);
export const easeInBack = cubic(0.6, -0.28, 0.735, 0.045);
export const easeOutBack = cubic(0.175, 0.885, 0.32, 1.275);

export const elasticOut: Curve = (t) =>
  t <= 0 || t >= 1 ? Math.min(1, Math.max(0, t)) : 1 + 2 ** (-10 * t) * Math.sin(((t - 0.1) * 2 * Math.PI) / 0.4);
