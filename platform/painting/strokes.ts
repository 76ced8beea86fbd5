import type { Point } from '../motion/tweens.ts';

export interface Stroke {
  color: string | CanvasGradient;
  width: number;
  /** Without it, ends are round. */
  cap?: CanvasLineCap;
  /** Lengths of dash and gap. */
  dashes?: readonly number[];
}

export function line(context: CanvasRenderingContext2D, from: Point, to: Point, stroke: Stroke): void {
  context.beginPath();
  context.moveTo(from.x, from.y);
  context.lineTo(to.x, to.y);
  draw(context, stroke);
}

/** A part of a circle, clockwise from the top, in turns: from 0 to 1 is a ring. */
export function arc(
  context: CanvasRenderingContext2D,
  { x, y }: Point,
  radius: number,
  from: number,
  to: number,
  stroke: Stroke,
): void {
  context.beginPath();
  context.arc(x, y, radius, (from - 0.25) * 2 * Math.PI, (to - 0.25) * 2 * Math.PI);
  draw(context, stroke);
}

function draw(context: CanvasRenderingContext2D, { color, width, cap = 'round', dashes = [] }: Stroke): void {
  context.strokeStyle = color;
  context.lineWidth = width;
  context.lineCap = cap;
  context.setLineDash([...dashes]);
  context.stroke();
}
