import type { Point } from '../motion/tweens.ts';

export interface Stroke {
  color: string | CanvasGradient;
  width: number;
  /** Without it, ends are round. */
  cap?: CanvasLineCap;
  /** Lengths of dash and gap. */
  dashes?: readonly number[];
}

export function line(_context: CanvasRenderingContext2D, _from: Point, _to: Point, _stroke: Stroke): void {}

/** A part of a circle, clockwise from the top, in turns: from 0 to 1 is a ring. */
export function arc(
  _context: CanvasRenderingContext2D,
  _center: Point,
  _radius: number,
  _from: number,
  _to: number,
  _stroke: Stroke,
): void {}
