import type { Point } from './motion/tweens.ts';
import type { ViewKey } from './ViewKey.ts';

export interface Size {
  width: number;
  height: number;
}

export function sizeOf(_key: ViewKey): Size {
  return { width: 0, height: 0 };
}

export function cornerOf(_key: ViewKey): Point {
  return { x: 0, y: 0 };
}

export function centerOf(_key: ViewKey): Point {
  return { x: 0, y: 0 };
}

/** Whether the point lies strictly inside the view. */
export function contains(_key: ViewKey, _point: Point): boolean {
  return false;
}

/** Where a point of the frame lies in the view, through scaled and turned parents. */
export function toLocal(_key: ViewKey, _point: Point): Point {
  return { x: 0, y: 0 };
}
