import * as Util from '../../core/Util/index.ts';
import * as GameController from '../GameController/index.ts';

/** How many times the player's date has changed since the account was created, or the game installed. */
export function getDForUser({ useInstallTimestamp = false } = {}): number {
  const { createdTime, installTime } = GameController.puzzleData;
  const start = (!useInstallTimestamp && createdTime) || installTime;
  return start ? Util.daysBetween(new Date(start * 1000), Util.getCurrentTime()) : 0;
}
