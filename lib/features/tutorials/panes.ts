import { signal } from '@preact/signals';
import type { Size } from '../../../platform/measure.ts';
import type { Point } from '../../../platform/motion/tweens.ts';
import { lane, roundedBox, type Shape, shapeIn } from '../../../platform/painting/shapes.ts';
import type { ViewKey } from '../../../platform/ViewKey.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as Util from '../../core/Util/index.ts';
import type { Letters } from '../../widgets/letters/Letters.ts';

/** Where the darkened screen stays light: a box with round corners, perhaps at an angle. In pixels and radians. */
export interface Pane extends Size {
  center: Point;
  radius: number;
  angle?: number;
  /** The outline, if it is none of a box. */
  shape?: Shape;
}

/** For a round button, a word, a panel, a button whose picture leaves its box, and anything with an outline of its own. */
export type Outline = 'circle' | 'pill' | 'box' | 'largeBox' | (() => Shape);

/** Another number has all panes measured anew. */
export const measurings = signal(0);

export function paneOf(key: ViewKey, outline: Outline): Pane {
  measurings.value;
  // Another view may have the key by now.
  key.element.value;
  const { width, height } = Util.getSizes(key);
  const pane = { center: Util.getMidPositions(key), width, height, radius: height / 2 };
  if (outline === 'pill') return { ...pane, width: width + Positioning.getValueInPixel(60) };
  const box = { ...pane, radius: Positioning.getValueInPixel(40) };
  if (outline === 'box') return box;
  const margins = Positioning.getValueInPixel(60);
  if (outline === 'largeBox') return { ...box, width: width + margins, height: height + margins };
  return outline === 'circle' ? { ...pane, width: height } : { ...pane, shape: outline() };
}

/** The middles of a word's first letter and its last one. */
export function endsOf(letters: Letters, cells: readonly number[]): [first: Point, last: Point] {
  measurings.value;
  const centers = letters.centersOf(cells);
  return [centers[0], centers[centers.length - 1]];
}

/** Around a line between two points, with round ends. */
export function paneBetween(from: Point, to: Point, width: number): Pane {
  const [x, y] = [to.x - from.x, to.y - from.y];
  return {
    center: { x: from.x + x / 2, y: from.y + y / 2 },
    width: Math.hypot(x, y) + width,
    height: width,
    radius: width / 2,
    angle: Math.atan2(y, x),
  };
}

/** As a path. */
export function outlineOf({ center, width, height, radius, angle = 0, shape }: Pane): string {
  const box = { x: center.x - width / 2, y: center.y - height / 2, width, height };
  if (shape) return shapeIn(shape, box);
  if (radius < height / 2) return roundedBox(box, radius);
  const [x, y] = [Math.cos(angle), Math.sin(angle)].map((part) => (part * (width - height)) / 2);
  return lane({ x: center.x - x, y: center.y - y }, { x: center.x + x, y: center.y + y }, height);
}

/** For an element in its place. */
export function styleOf({ center, width, height, radius, angle = 0 }: Pane) {
  return {
    position: 'absolute',
    left: `${center.x - width / 2}px`,
    top: `${center.y - height / 2}px`,
    width: `${width}px`,
    height: `${height}px`,
    borderRadius: `${radius}px`,
    rotate: `${angle}rad`,
  } as const;
}
