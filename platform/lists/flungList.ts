import type { Stop } from '../clock.ts';

/*
 * A list goes on moving when the finger has let it go. The next finger on it halts it and means nothing that lies there:
 * no view hears of it, as browsers also leave out its click.
 */

/** The list that has moved last: where it stood in its last picture, when that was, and how fast it went. */
let moved: { list?: Element; place: number; time: number; speed: number } = { place: 0, time: 0, speed: 0 };
/** Whether the last finger has moved a list, which may still be on its way. */
let isFlung = false;

/** In pixels a millisecond. What goes faster has left its place before anybody has seen it there. */
const FAST = 0.2;
/** In milliseconds. A list on its way has moved again by then, also on a slow phone. */
const PAUSE = 100;

export function letFingersHaltLists(): Stop {
  const end = new AbortController();
  const options = { signal: end.signal, capture: true };
  window.addEventListener('scroll', follow, options);
  // Browsers take the finger from the page when it moves a list.
  window.addEventListener('pointercancel', () => (isFlung = true), options);
  window.addEventListener('pointerdown', halt, options);
  return () => end.abort();
}

function follow({ target: list, timeStamp: time }: Event): void {
  if (!(list instanceof Element)) return;
  const place = list.scrollTop + list.scrollLeft;
  const isOnItsWay = list === moved.list && time - moved.time < PAUSE;
  const speed = isOnItsWay ? Math.abs(place - moved.place) / (time - moved.time) : 0;
  moved = { list, place, time, speed };
}

function halt(event: PointerEvent): void {
  const { list, time, speed } = moved;
  const isMoving = isFlung && speed > FAST && event.timeStamp - time < PAUSE;
  isFlung = false;
  if (isMoving && list?.contains(event.target as Element)) event.stopPropagation();
}
