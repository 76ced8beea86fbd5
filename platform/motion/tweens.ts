import type { AnimationController } from './AnimationController.ts';
import { type Curve, linear } from './curves.ts';

export function mix(from: number, to: number, t: number): number {
  return from + (to - from) * t;
}

export function clamp(value: number, low = 0, high = 1): number {
  return Math.min(high, Math.max(low, value));
}

/**
 * How far a part of a run has come, from 0 to 1. A part that begins where it ends is a step, and one that ends
 * beyond 1 is cut off with the run.
 */
export function part(progress: number, begin: number, end: number, curve: Curve = linear): number {
  if (progress >= end) return 1;
  return progress <= begin ? 0 : curve((progress - begin) / (end - begin));
}

/** A value that changes while a run is between two moments, given in milliseconds. */
export function between(
  run: AnimationController,
  begin: number,
  end: number,
  from: number,
  to: number,
  curve: Curve = linear,
): number {
  return mix(from, to, part(run.value, begin / run.duration, end / run.duration, curve));
}

interface Leg {
  weight: number;
  from: number;
  to: number;
  curve?: Curve;
}

/** A value that passes several legs in one run, each with its share of the time. */
export function sequence(progress: number, legs: readonly Leg[]): number {
  const whole = legs.reduce((sum, leg) => sum + leg.weight, 0);
  let begin = 0;
  for (const leg of legs) {
    const end = begin + leg.weight / whole;
    if (progress < end || leg === legs.at(-1)) return mix(leg.from, leg.to, part(progress, begin, end, leg.curve));
    begin = end;
  }
  return progress;
}

export interface Point {
  x: number;
  y: number;
}

/** A way through the plane that is travelled at an even speed, whatever the curve's own. */
export class Path {
  private readonly lengths: number[] = [0];

  /** Two points make a line, three a quadratic curve, four a cubic one. */
  constructor(private readonly points: readonly Point[]) {
    let last = this.onCurve(0);
    for (let i = 1; i <= STEPS; i++) {
      const next = this.onCurve(i / STEPS);
      this.lengths.push((this.lengths.at(-1) ?? 0) + Math.hypot(next.x - last.x, next.y - last.y));
      last = next;
    }
  }

  get length(): number {
    return this.lengths.at(-1) ?? 0;
  }

  /** The point after the given part of the length. Before 0 and beyond 1 the way goes on straight. */
  at(t: number): Point {
    if (t < 0 || t > 1) {
      const [near, far] =
        t < 0 ? [this.onCurve(0), this.onCurve(1 / STEPS)] : [this.onCurve(1), this.onCurve(1 - 1 / STEPS)];
      const step = (Math.abs(t < 0 ? t : t - 1) * this.length) / (Math.hypot(near.x - far.x, near.y - far.y) || 1);
      return { x: near.x + (near.x - far.x) * step, y: near.y + (near.y - far.y) * step };
    }
    const wanted = t * this.length;
    const next = Math.max(
      1,
      this.lengths.findIndex((length) => length >= wanted),
    );
    const [low = 0, high = 0] = [this.lengths[next - 1], this.lengths[next]];
    return this.onCurve((next - 1 + (wanted - low) / (high - low || 1)) / STEPS);
  }

  private onCurve(t: number): Point {
    let points = this.points;
    while (points.length > 1) {
      points = points.slice(1).map((point, i) => ({
        x: mix(points[i]?.x ?? 0, point.x, t),
        y: mix(points[i]?.y ?? 0, point.y, t),
      }));
    }
    return points[0] ?? { x: 0, y: 0 };
  }
}

const STEPS = 32;
