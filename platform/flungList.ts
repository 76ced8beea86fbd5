/* A list goes on moving when the finger has let it go. The next finger on it halts it, and means nothing that lies there. */

/** The list that has moved last: where it stood in its last picture, when that was, and how fast it went. */
let moved: { list?: Element; place: number; time: number; speed: number };
/** Whether the last finger has moved a list, which may still be on its way. */
let isFlung = false;

/** In pixels a millisecond. What goes faster has left its place before anybody has seen it there. */
const FAST = 0.2;
/** In milliseconds. A list on its way has moved again by then, also on a slow phone. */
const PAUSE = 100;

export function watch({ signal }: AbortController): void {
  const options = { signal, capture: true };
  moved = { place: 0, time: 0, speed: 0 };
  window.addEventListener('scroll', follow, options);
  // Browsers take the finger from the page when it moves a list.
  window.addEventListener('pointercancel', () => (isFlung = true), options);
}

/** Whether a finger that has just come down halts a list. */
export function isHaltedBy({ target, timeStamp }: PointerEvent): boolean {
  const { list, time, speed } = moved;
  const isMoving = isFlung && speed > FAST && timeStamp - time < PAUSE;
  isFlung = false;
  return isMoving && list?.contains(target as Element) === true;
}

function follow({ target: list, timeStamp: time }: Event): void {
  if (!(list instanceof Element)) return;
  const place = list.scrollTop + list.scrollLeft;
  const isOnItsWay = list === moved.list && time - moved.time < PAUSE;
  const speed = isOnItsWay ? Math.abs(place - moved.place) / (time - moved.time) : 0;
  moved = { list, place, time, speed };
}
