import type { Stop } from '../clock.ts';
import type { Point } from '../motion/tweens.ts';

/**
 * An outline in fractions of its box: first the point where it begins, then for each piece the end of a line [x, y],
 * or a curve with its two control points before its end [x1, y1, x2, y2, x, y]. It closes by itself.
 */
export type Shape = readonly (readonly number[])[];

export interface Box extends Point {
  width: number;
  height: number;
}

/** As a `clip-path` for a box of any size. */
export function clipOf(_shape: Shape): string {
  return '';
}

/** The holes below are paths in pixels, as in SVG. */
export function circle(_center: Point, _radius: number): string {
  return '';
}

export function roundedBox(_box: Box, _radius: number): string {
  return '';
}

/** A straight lane with round ends. */
export function lane(_from: Point, _to: Point, _width: number): string {
  return '';
}

export function shapeIn(_shape: Shape, _box: Box): string {
  return '';
}

/**
 * Cuts holes into an element, through which one sees and touches what lies behind; they follow the signals that they
 * are made from. Holes may not overlap. `<div ref={cutOut(() => [circle(center, radius.value)])}>`
 */
export function cutOut(_holes: () => readonly string[]): (element: HTMLElement | null) => Stop {
  return () => () => {};
}
