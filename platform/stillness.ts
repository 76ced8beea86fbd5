import { isMoving, now, wait } from './clock.ts';
import { isFingerDown } from './touch.ts';

/* The moments for all that nobody waits for. Work that comes at any other time has a finger's line stand still. */

/** In milliseconds. Some players hardly ever lift their finger, and need what is to come all the same. */
const PATIENCE = 2000;

let turns: Promise<unknown> = Promise.resolve();

/** Waits until no finger is down and nothing moves. Each caller gets a moment of its own, in the order of their calls. */
export function stillness(): Promise<void> {
  const turn = turns.then(comeToRest);
  turns = turn;
  return turn;
}

async function comeToRest(): Promise<void> {
  const latest = now() + PATIENCE;
  do await wait(300);
  while ((isMoving() || isFingerDown()) && now() < latest);
}

let breaths: Promise<unknown> = Promise.resolve();

/** Lets a finger through: whoever goes on after it does so in a task of its own. For all that is small, and comes in numbers. */
export function breathe(): Promise<void> {
  const breath = breaths.then(() => wait(0));
  breaths = breath;
  return breath;
}
