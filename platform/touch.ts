import * as frame from './frame.ts';
import { mapInto, placeOf, type Size } from './measure.ts';
import type { Point } from './motion/tweens.ts';
import { type Ref, whileShown } from './refs.ts';
import * as strayTouch from './strayTouch.ts';

/*
 * A finger belongs to the innermost view that wants it, from its press to its lift. To keep a view from being touched,
 * make it `inert`: what lies behind it is then touched. To have it swallow its touches, make `inert` what lies in it.
 */

export interface Touch {
  /** Where the finger is in the touched view, as this lay when it was pressed. */
  local: Point;
  /** How far it has come since the last time. */
  delta: Point;
  /** On a busy page the finger has left the place by now, and the next one follows at once. */
  isPassed: boolean;
}

/** What counts as a touch. */
export interface Manners {
  /** Quick ones are its game: also one that may have been meant for what lay there before. */
  takesStrays?: boolean | undefined;
  /** It leads to another game, and fingers pass over it: one that lifts farther away than a thumb rolls is told as gone. */
  ignoresSwipes?: boolean | undefined;
}

export interface PanHandlers extends Manners {
  down?(touch: Touch): void;
  update?(touch: Touch): void;
  /** The finger has lifted. Without a handler for `cancel`, also when the system took the finger away: then no touch. */
  end?(touch?: Touch): void;
  cancel?(): void;
  /** The view went away under the finger; nothing else is told of this press. */
  removed?(): void;
}

export interface TapHandlers extends Manners {
  down?(touch: Touch): void;
  up?(touch: Touch): void;
  /** The finger has dragged away, or the system took it. */
  cancel?(): void;
  removed?(): void;
}

interface Rules extends Manners {
  down?(touch: Touch): void;
  update?(touch: Touch): void;
  up?(touch: Touch): void;
  cancel?(): void;
  removed?(): void;
  /** How far outside the view the finger may go, in pixels. */
  reach: number;
}

interface Press {
  readonly element: Element;
  readonly size: Size;
  readonly toLocal: (point: Point) => Point;
  readonly start: Point;
  rules: Rules;
  last: Point;
  /** Whether its view has just gone, or is drawn anew and about to take the press up again. */
  isLoose: boolean;
}

export function isFingerDown(): boolean {
  return presses.size > 0;
}

/** How far a thumb may roll, in pixels: also out of a button, and still press it. */
export const ROLL = 18;

/** The fingers that are down on something, by pointer. */
const presses = new Map<number, Press>();
/** Presses that a view has taken: those around it leave them alone. */
const taken = new WeakSet<Event>();
const fingersOn = new WeakMap<Element, { first?: number; readonly others: Set<number> }>();

/** Gives a view one finger from its press to its lift, wherever it goes: `<div ref={pan({...})}>`. */
export function pan({ end, cancel = () => end?.(), ...handlers }: PanHandlers): Ref {
  return press({ ...handlers, up: end, cancel, reach: Number.POSITIVE_INFINITY });
}

/** A press that ends when the finger drags away. */
export function tap(handlers: TapHandlers): Ref {
  return press({ ...handlers, reach: ROLL });
}

/**
 * Lets only one finger at a time through to what lies in a view. Tells when another is put on the view, and when it
 * lifts or the next first one comes.
 */
export function oneFinger(onOther: (isDown: boolean) => void = () => {}): Ref {
  return whileShown((element) => {
    const fingers = fingersOn.get(element) ?? { others: new Set() };
    fingersOn.set(element, fingers);
    const end = new AbortController();
    const options = { signal: end.signal, capture: true };
    const down = (event: Event) => {
      const { pointerId } = event as PointerEvent;
      const isOther = fingers.first !== undefined;
      if (isOther) {
        taken.add(event);
        fingers.others.add(pointerId);
      } else fingers.first = pointerId;
      onOther(isOther);
    };
    const up = ({ pointerId }: PointerEvent) => {
      if (pointerId === fingers.first) fingers.first = undefined;
      else if (fingers.others.delete(pointerId)) onOther(false);
    };
    element.addEventListener('pointerdown', down, options);
    window.addEventListener('pointerup', up, options);
    window.addEventListener('pointercancel', up, options);
    return () => end.abort();
  });
}

function press(rules: Rules): Ref {
  return whileShown((element) => {
    // A view that is drawn anew gets new handlers; the finger on it stays.
    for (const held of presses.values()) {
      const isOwn = held.isLoose && held.element === element && held.rules.reach === rules.reach;
      if (isOwn) Object.assign(held, { rules, isLoose: false });
    }

    const down = (event: Event) => begin(event as PointerEvent, element, rules);
    element.addEventListener('pointerdown', down);
    element.addEventListener('click', beClickable);
    strayTouch.expectFingers(element);
    return () => {
      element.removeEventListener('pointerdown', down);
      for (const [pointer, own] of presses) {
        if (own.element === element && own.rules === rules) loosen(pointer, own);
      }
    };
  });
}

/**
 * Browsers move a touch to what is clickable near it, away from a view that hears of no clicks: a swipe from the lowest
 * letters pressed the button below them.
 */
function beClickable(): void {}

function begin(event: PointerEvent, element: Element, rules: Rules): void {
  if (taken.has(event) || event.button > 0) return;
  // There the player writes, selects and pastes, also with a mouse.
  if (event.target !== element && frame.isField(event.target)) return;
  taken.add(event);
  strayTouch.take(element);
  if (strayTouch.isStray && !rules.takesStrays) return;
  for (const other of presses.values()) if (other.element === element) return;
  // Browsers tell no more of a finger once the innermost element below it has gone: maybe a ring in the place of a picture.
  element.setPointerCapture(event.pointerId);
  // A mouse whose release went to another program.
  finish(event.pointerId)?.rules.cancel?.();
  listen();
  const place = placeOf(element);
  const start = frame.pointAt(event.clientX, event.clientY);
  const own = { element, size: place.size, toLocal: mapInto(place), rules, start, last: start, isLoose: false };
  presses.set(event.pointerId, own);
  rules.down?.(touchOf(own, event));
}

function loosen(pointer: number, own: Press): void {
  own.isLoose = true;
  queueMicrotask(() => {
    if (own.isLoose && finish(pointer)) own.rules.removed?.();
  });
}

function move(event: PointerEvent): void {
  // On a busy page one event stands for several places that the finger has passed, none of which may be left out.
  const steps = event.getCoalescedEvents?.() ?? [];
  for (const step of steps.length > 0 ? steps : [event]) {
    const own = presses.get(event.pointerId);
    if (!own) return;
    const touch = touchOf(own, step, steps.length > 0 && step !== steps.at(-1));
    if (isAway(own, touch.local)) finish(event.pointerId)?.rules.cancel?.();
    else own.rules.update?.(touch);
  }
}

function up(event: PointerEvent): void {
  const own = finish(event.pointerId);
  if (!own) return;
  const { rules, start } = own;
  const touch = touchOf(own, event);
  const isSwipe = rules.ignoresSwipes && Math.hypot(own.last.x - start.x, own.last.y - start.y) > ROLL;
  if (isSwipe) rules.cancel?.();
  else rules.up?.(touch);
}

function cancel({ pointerId }: PointerEvent): void {
  finish(pointerId)?.rules.cancel?.();
}

function isAway({ size, rules: { reach } }: Press, { x, y }: Point): boolean {
  return x < -reach || y < -reach || x > size.width + reach || y > size.height + reach;
}

function touchOf(own: Press, { clientX, clientY }: PointerEvent, isPassed = false): Touch {
  const point = frame.pointAt(clientX, clientY);
  const delta = { x: point.x - own.last.x, y: point.y - own.last.y };
  own.last = point;
  return { local: own.toLocal(point), delta, isPassed };
}

function finish(pointer: number): Press | undefined {
  const own = presses.get(pointer);
  presses.delete(pointer);
  return own;
}

/** Hears of a finger wherever it goes, also when its view is no longer there. From the second time on, it does nothing. */
function listen(): void {
  window.addEventListener('pointermove', move, true);
  window.addEventListener('pointerup', up, true);
  window.addEventListener('pointercancel', cancel, true);
}
