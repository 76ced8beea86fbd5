/*
 * The console, with levels. Everything that is logged can end up in somebody else's hands: a line names routes, actions
 * and members, but never holds what a message or request says, and no secret, whatever the level.
 */

export { reasonOf } from '../../platform/reasonOf.ts';

let isOn = false;

export function init(): void {
  isOn = true;
}

/** For whoever looks for a fault. */
export function d(message: string): void {
  if (isOn) console.log(`DEBUG: ${message} `);
}

/** For what should not have happened. */
export function e(message: string): void {
  if (isOn) console.error(`SEVERE: ${message} `);
}
