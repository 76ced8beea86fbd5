import { now, onceShown } from './clock.ts';
import * as flungList from './flungList.ts';
import { clamp, type Point } from './motion/tweens.ts';

/*
 * A touch counts for what the player saw when it began. The second of two quick taps often comes down on what the first
 * one has opened: it is left alone there.
 */

/** Whether the last finger that came down meant something that lay there before. */
export let isStray = false;

/** Where the last finger came down, when, and on what. */
interface Before extends Point {
  view: Element;
  time: number;
  /** When this view took the place of what was touched there before it, or `LONG_AGO`. */
  newSince: number;
}

let last: Before | undefined;

const LONG_AGO = Number.NEGATIVE_INFINITY;
/** In milliseconds and pixels: whoever taps on without looking comes down as soon and as near. */
const QUICK = 700;
const NEAR = 30;
/** In milliseconds. Nobody has seen what has come to light since then. */
const GLANCE = 300;
/** In milliseconds. Whoever still taps on by then means what is there. */
const LONGEST = 1500;

/** When something came to light. Until the player sees it, that is still to come. */
interface Arrival {
  time: number;
}

/** Of all that comes with the next picture, for which a slow phone may need a second. */
let next: Arrival | undefined;

function arrive(): Arrival {
  if (next) return next;
  const own = { time: Number.POSITIVE_INFINITY };
  next = own;
  onceShown(() => {
    own.time = now();
    next = undefined;
  });
  return own;
}

/** Those of each view that takes fingers. */
const arrivals = new WeakMap<Element, Arrival>();

/** Says that a view takes fingers from now on, as buttons do. */
export function expectFingers(view: Element): void {
  if (!arrivals.has(view)) arrivals.set(view, arrive());
}

/** Of what lay below the view that went away last. */
let uncovered: Arrival = { time: LONG_AGO };

/** Says that a view above others has just gone. */
export function uncover(): void {
  uncovered = arrive();
}

/** Judges every finger before any view hears of it, also those on the page's own picture of the loading screen. */
export function watch(end: AbortController): void {
  const options = { signal: end.signal, capture: true };
  last = undefined;
  next = undefined;
  uncovered = { time: LONG_AGO };
  flungList.watch(end);
  window.addEventListener('pointerdown', judge, options);
  // A list follows finger and wheel: what lies under the next touch has moved there before the player's eyes.
  for (const type of ['pointercancel', 'wheel']) window.addEventListener(type, () => (last = undefined), options);
  for (const type of echoes) window.addEventListener(type, (event) => isStray && leaveOut(event), options);
}

function judge(event: PointerEvent): void {
  isStray = flungList.isHaltedBy(event);
  if (isStray) return;
  const { clientX: x, clientY: y, target, timeStamp } = event;
  // A busy page hears late of a finger, and may show what the one before has opened by then.
  const time = now() - clamp(performance.now() - timeStamp, 0, LONGEST);
  const view = viewOf(seenAt(x, y, target as Element));
  const isNear = last && Math.hypot(x - last.x, y - last.y) < NEAR;
  const newSince = last && isNear ? newnessOf(view, time, last) : LONG_AGO;
  isStray = newSince > LONG_AGO;
  last = { x, y, view, time, newSince };
}

function newnessOf(view: Element, time: number, before: Before): number {
  const came = Math.min(time, Math.max(uncovered.time, arrivals.get(view)?.time ?? LONG_AGO));
  if (time - before.time > QUICK && time - came > GLANCE) return LONG_AGO;
  // Otherwise the finger has only gone on to a neighbour, which came no later.
  const isReplaced = view !== before.view && viewOf(seenAt(before.x, before.y)) !== before.view;
  const newSince = isReplaced ? Math.max(before.time, came) : before.newSince;
  return time - newSince > LONGEST ? LONG_AGO : newSince;
}

/** The view that takes a finger there, or what lies there if none does. */
function viewOf(touched: Element): Element {
  for (let view: Element | null = touched; view; view = view.parentElement) {
    if (arrivals.has(view) || view.localName === 'button') return view;
  }
  return touched;
}

/** What the player sees at a point: a shield that nobody sees may lie over it for a while. */
function seenAt(x: number, y: number, touched = document.elementFromPoint(x, y)): Element {
  const isUnseen = touched?.hasAttribute('data-unseen');
  return (isUnseen ? document.elementsFromPoint(x, y)[1] : touched) ?? document.body;
}

/** After a touch, browsers press a mouse and click as well, on what lies there by then: they write in fields and tick boxes. */
export const echoes = ['mousedown', 'click'] as const;

/** Lets such an event do nothing. A keyboard's click follows no touch. */
export function leaveOut(event: MouseEvent): void {
  if (event.detail === 0) return;
  event.stopPropagation();
  event.preventDefault();
}
