import type { Stop } from './clock.ts';
import type { Point } from './motion/tweens.ts';

export interface Touch {
  /** Where the finger is in the frame. */
  point: Point;
  /** Where it is in the touched view. */
  local: Point;
  /** How far it has come since the last time. */
  delta: Point;
  pointer: number;
  time: number;
}

export interface PanHandlers {
  down?(touch: Touch): void;
  update?(touch: Touch): void;
  /** The finger has lifted. Without a handler for `cancel`, also when the system took the finger away: then no touch. */
  end?(touch?: Touch): void;
  cancel?(): void;
  /** The view went away under the finger; nothing else is told of this press. */
  removed?(): void;
}

export interface TapHandlers {
  down?(touch: Touch): void;
  up?(touch: Touch): void;
  /** The finger has dragged away, or the system took it. */
  cancel?(): void;
  removed?(): void;
}

type Elem = HTMLElement | SVGElement | null;

/** Gives a view one finger from its press to its lift, wherever it goes: `<div ref={pan({...})}>`. */
export function pan(_handlers: PanHandlers): (element: Elem) => Stop {
  return () => () => {};
}

/** A press that ends when the finger drags away. */
export function tap(_handlers: TapHandlers): (element: Elem) => Stop {
  return () => () => {};
}
