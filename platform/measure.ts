import * as frame from './frame.ts';
import type { Point } from './motion/tweens.ts';
import type { ViewKey } from './ViewKey.ts';

export interface Size {
  width: number;
  height: number;
}

/** How an element lies in the frame. */
interface Place {
  /** As it is laid out, before anything scales it. */
  size: Size;
  center: Point;
  /** From a point around the middle of the element to one around its middle in the frame. */
  turn: DOMMatrixReadOnly;
}

const nowhere = { x: 0, y: 0 };

/** The size that a view is laid out in, whatever scales it. */
export function sizeOf(key: ViewKey): Size {
  const element = find(key);
  return element ? placeOf(element).size : { width: 0, height: 0 };
}

/** Where the view's upper left corner is in the frame. */
export function cornerOf(key: ViewKey): Point {
  const element = find(key);
  if (!element) return nowhere;
  const { size, center, turn } = placeOf(element);
  const { x, y } = turn.transformPoint({ x: -size.width / 2, y: -size.height / 2 });
  return { x: center.x + x, y: center.y + y };
}

export function centerOf(key: ViewKey): Point {
  const element = find(key);
  return element ? middleOf(element.getBoundingClientRect()) : nowhere;
}

/** In pixels, before anything scales it. */
export function fontSizeOf(key: ViewKey): number {
  const element = find(key);
  return element ? Number.parseFloat(getComputedStyle(element).fontSize) : 0;
}

/** Tells where points of the frame lie in an element, through scaled and turned parents. */
export function mapInto({ size, center, turn }: Place): (point: Point) => Point {
  const { a, b, c, d } = turn.inverse();
  return ({ x, y }) => {
    const [right, down] = [x - center.x, y - center.y];
    return { x: a * right + c * down + size.width / 2, y: b * right + d * down + size.height / 2 };
  };
}

/**
 * However parents scale and turn an element, the middle of the box that the browser measures around it stays its own
 * middle. So only their scaling and turning are gathered, and no origins and offsets.
 */
export function placeOf(element: Element): Place {
  const box = element.getBoundingClientRect();
  const { width, height } = getComputedStyle(element);
  let turns = '';
  for (let parent: Element | null = element; parent; parent = parent.parentElement) {
    const own = ownTurn(getComputedStyle(parent));
    if (own) turns = `${own} ${turns}`;
  }
  const turn = new DOMMatrix(turns);
  turn.e = 0;
  turn.f = 0;
  return {
    // Texts on a line and parts of a drawing have no size of their own.
    size: { width: Number.parseFloat(width) || box.width, height: Number.parseFloat(height) || box.height },
    center: middleOf(box),
    turn,
  };
}

function ownTurn({ rotate, scale, transform }: CSSStyleDeclaration): string {
  // Nearly all of them, and every touch asks all parents.
  if (rotate === 'none' && scale === 'none' && transform === 'none') return '';
  const turns = [rotate === 'none' ? '' : `rotate(${rotate})`, scale === 'none' ? '' : `scale(${scale.split(' ')})`];
  return [...turns, transform === 'none' ? '' : transform].join(' ').trim();
}

function middleOf({ x, y, width, height }: DOMRect): Point {
  return frame.pointAt(x + width / 2, y + height / 2);
}

function find(key: ViewKey): Element | undefined {
  const element = key.element.peek();
  return element?.isConnected ? element : undefined;
}
