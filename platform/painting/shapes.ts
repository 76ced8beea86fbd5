import { effect } from '@preact/signals';
import { onCurve, type Point } from '../motion/tweens.ts';
import { type Ref, whileShown } from '../refs.ts';

/**
 * An outline in fractions of its box: first the point where it begins, then for each piece the end of a line [x, y],
 * or a curve with its two control points before its end [x1, y1, x2, y2, x, y]. It closes by itself.
 */
export type Shape = readonly (readonly number[])[];

interface Box extends Point {
  width: number;
  height: number;
}

/** As a `clip-path` for a box of any size; several shapes stand beside each other. */
export function clipOf(...shapes: Shape[]): string {
  // Each piece returns to its beginning, so that the way to the next one and back encloses nothing.
  const corners = shapes.flatMap((shape) => [...cornersOf(shape), shape[0]]);
  const back = shapes.map(([start]) => start).reverse();
  return `polygon(${[...corners, ...back].map((corner) => corner.map(percent).join(' ')).join()})`;
}

/** The holes below are paths in pixels, as in SVG. */
export function roundedBox({ x, y, width, height }: Box, radius: number): string {
  const r = Math.min(radius, width / 2, height / 2);
  const corner = (right: number, down: number) => `a${r} ${r} 0 0 1 ${right * r} ${down * r}`;
  const [across, down] = [width - 2 * r, height - 2 * r];
  return `M${x + r} ${y}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}Z`;
}

/** A straight lane with round ends. */
export function lane(from: Point, to: Point, width: number): string {
  const r = width / 2;
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  const [x, y] = length ? [((from.y - to.y) / length) * r, ((to.x - from.x) / length) * r] : [0, r];
  const end = (at: Point, side: number) => `${at.x + side * x} ${at.y + side * y}`;
  return `M${end(from, -1)}L${end(to, -1)}A${r} ${r} 0 0 1 ${end(to, 1)}L${end(from, 1)}A${r} ${r} 0 0 1 ${end(from, -1)}Z`;
}

export function shapeIn(shape: Shape, { x, y, width, height }: Box): string {
  const commands = shape.map((piece, i) => {
    const numbers = piece.map((part, j) => (j % 2 ? y + part * height : x + part * width));
    return `${i === 0 ? 'M' : piece.length > 2 ? 'C' : 'L'}${numbers.join(' ')}`;
  });
  return `${commands.join('')}Z`;
}

/**
 * Cuts holes into an element, through which one sees and touches what lies behind; they follow the signals that they
 * are made from. Holes may not overlap. `<div ref={cutOut(() => [lane(from, to, width.value)])}>`
 */
export function cutOut(holes: () => readonly string[]): Ref {
  return whileShown((element) =>
    effect(() => {
      element.style.clipPath = `path(evenodd, "${everything}${holes().join('')}")`;
    }),
  );
}

/** Far larger than any screen: only the holes are cut, and nothing that stands out of the element. */
const everything = 'M-9999-9999H9999V9999H-9999Z';

const percent = (part: number) => `${Number((part * 100).toFixed(2))}%`;

const steps = 16;

/** A polygon fits a box of any size in every browser; so a curve becomes many short lines. */
function cornersOf(shape: Shape): (readonly number[])[] {
  let [x, y] = shape[0];
  return shape.flatMap((piece) => {
    const [x1, y1, x2, y2, endX = x1, endY = y1] = piece;
    const curve = [
      { x, y },
      { x: x1, y: y1 },
      { x: x2, y: y2 },
      { x: endX, y: endY },
    ];
    [x, y] = [endX, endY];
    if (piece.length === 2) return [piece];
    return Array.from({ length: steps }, (_, i) => {
      const corner = onCurve(curve, (i + 1) / steps);
      return [corner.x, corner.y];
    });
  });
}
