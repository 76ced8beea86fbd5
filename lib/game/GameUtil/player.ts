import * as FacebookController from '../../core/identity/FacebookController.ts';
import * as User from '../../core/identity/User/index.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../GameController/index.ts';
import * as LLPController from '../LLPController/index.ts';

const LONGEST_NAME = 14;

/** How many times the player's date has changed since the account was created, or the game installed. */
export function getDForUser({ useInstallTimestamp = false } = {}): number {
  const { createdTime, installTime } = GameController.puzzleData;
  const start = (!useInstallTimestamp && createdTime) || installTime;
  return start ? Util.daysBetween(new Date(start * 1000), Util.getCurrentTime()) : 0;
}

/** Asks for the social network's login. Whoever comes from there goes by their first name. */
export function loginToFB(onLogin?: () => void): void {
  FacebookController.login(() => {
    const name = User.getName().slice(0, LONGEST_NAME);
    GameController.setUserName(name.split(' ')[0] ?? '');
    LLPController.refreshLLPScreen();
    onLogin?.();
  });
}
