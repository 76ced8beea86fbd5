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
    if (progress < end) return mix(leg.from, leg.to, part(progress, begin, end, leg.curve));
    begin = end;
  }
  return legs[legs.length - 1].to;
}

/** A value that passes the given ones, each step in the same time. */
export function through(progress: number, values: readonly number[], curve?: Curve): number {
  const steps = values.length - 1;
  const step = clamp(Math.floor(progress * steps), 0, steps - 1);
  return mix(values[step], values[step + 1], part(progress * steps, step, step + 1, curve));
}

type Channels = readonly [red: number, green: number, blue: number, alpha: number];

/** A colour on the way between two, each given as #rrggbb or #rrggbbaa. */
export function mixColor(from: string, to: string, t: number): string {
  const [a, b] = [channels(from), channels(to)];
  const [red, green, blue, alpha] = a.map((channel, i) => mix(channel, b[i] ?? 0, t));
  return `rgba(${Math.round(red ?? 0)}, ${Math.round(green ?? 0)}, ${Math.round(blue ?? 0)}, ${(alpha ?? 0) / 255})`;
}

function channels(color: string): Channels {
  const digits = Number.parseInt(color.slice(1).padEnd(8, 'f'), 16);
  return [digits >>> 24, (digits >>> 16) & 255, (digits >>> 8) & 255, digits & 255];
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

const STEPS = 32;
