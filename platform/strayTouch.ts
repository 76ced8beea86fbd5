import { signal } from '@preact/signals';
import { now, onceShown } from './clock.ts';
import { clamp, type Point } from './motion/tweens.ts';

/*
 * A touch counts for what the player saw when it began. The second of two quick taps often comes down on what the first
 * one has opened: it is left alone there.
 */

/** Whether the last finger that came down meant something that lay there before. */
export let isStray = false;

/** Where a finger came down, when, and on what. */
interface Touch extends Point {
  view: Element;
  time: number;
}

interface Before extends Touch {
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

/** The view that has taken the last finger, if one has. */
let taker: Element | undefined;
/** How many fingers views have taken. Another number says that the player has done something since. */
export const taken = signal(0);

export function take(view: Element): void {
  taker = view;
  taken.value += 1;
}

/** When the player first saw each view that takes fingers. Until then, that is still to come: a slow phone needs a second. */
const arrivals = new WeakMap<Element, number>();

/** Says that a view takes fingers from now on, as buttons do. */
export function expectFingers(view: Element): void {
  if (arrivals.has(view)) return;
  arrivals.set(view, Number.POSITIVE_INFINITY);
  onceShown(() => arrivals.set(view, now()));
}

/** The same of what lay below the view that went away last. */
let uncovered = LONG_AGO;

/** Says that a view above others has just gone. */
export function uncover(): void {
  uncovered = Number.POSITIVE_INFINITY;
  onceShown(() => {
    uncovered = now();
  });
}

/** Judges every finger before any view hears of it, also those on the page's own picture of the loading screen. */
export function watch({ signal }: AbortController): void {
  const options = { signal, capture: true };
  last = undefined;
  uncovered = LONG_AGO;
  window.addEventListener('pointerdown', judge, options);
  for (const type of ['mousedown', 'click'] as const) window.addEventListener(type, echo, options);
  // A list follows finger and wheel: what lies under the next touch has moved there before the player's eyes.
  for (const type of ['pointercancel', 'wheel']) window.addEventListener(type, () => (last = undefined), options);
}

function judge({ clientX: x, clientY: y, target, timeStamp }: PointerEvent): void {
  // A busy page hears late of a finger, and may show what the one before has opened by then.
  const time = now() - clamp(performance.now() - timeStamp, 0, LONGEST);
  const touch = { x, y, time, view: viewOf(seenAt(x, y, target as Element)) };
  const isNear = last && Math.hypot(x - last.x, y - last.y) < NEAR;
  const newSince = last && isNear ? newnessOf(touch, last) : LONG_AGO;
  isStray = newSince > LONG_AGO;
  last = { ...touch, newSince };
  taker = undefined;
}

/**
 * After a touch, browsers press a mouse and click, too, on what lies there by then: maybe a button or a field that came to
 * light when the touch closed a page.
 */
function echo(event: MouseEvent): void {
  const isMeant = !isStray && taker?.contains(event.target as Node) !== false;
  // A keyboard's click follows no touch, and counts as none.
  if (isMeant || event.detail === 0) return;
  event.stopPropagation();
  event.preventDefault();
}

function newnessOf(touch: Touch, before: Before): number {
  const { view, time } = touch;
  const came = Math.min(time, Math.max(uncovered, arrivals.get(view) ?? LONG_AGO));
  if (time - before.time >= QUICK && time - came >= GLANCE) return LONG_AGO;
  // Otherwise the finger has only gone on to a neighbour, which came no later. Browsers also move a touch to a button that
  // is still growing beside it.
  const isReplaced = view !== before.view && !(isUnder(before) && isUnder(touch));
  const newSince = isReplaced ? Math.max(before.time, came) : before.newSince;
  return time - newSince > LONGEST ? LONG_AGO : newSince;
}

function isUnder({ x, y, view }: Touch): boolean {
  return viewOf(seenAt(x, y)) === view;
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
