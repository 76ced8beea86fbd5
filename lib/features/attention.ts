import * as navigation from '../../platform/navigation/index.ts';
import type { Owner } from '../../platform/Owner.ts';
import * as preferences from '../../platform/preferences.ts';
import * as Util from '../core/Util/index.ts';
import * as CustomRouteObserver from '../game/CustomRouteObserver.ts';
import * as SoundController from '../game/SoundController.ts';
import type { Screen } from '../game/screens.ts';
import * as GameAds from './adverts/GameAds/index.ts';
import { purchaseOverlay } from './store/purchaseOverlay.ts';
import * as FtueController from './tutorials/FtueController.ts';

/*
 * When features may come to players by themselves. Whoever opens the game wants to play: from one solved puzzle to the next
 * they meet one popup or tutorial, and all others wait. What is due comes in this order:
 *
 * 1. what explains the puzzle ahead (`Step.isNeeded`), which would be too late after it,
 * 2. on the landing page (`journey/landing/arrival.ts`), on the way back from a puzzle the profile,
 * 3. on the puzzle (`tutorials/AutoSurfacingController.ts`) a tutorial, what events have brought, calls to the next
 *    events, and offers.
 *
 * What players must know of their own data comes first everywhere, and isn't counted. Nor is the day's gift, which is
 * gone at midnight. The offer of videos answers a visit to the store, and waits for nothing.
 */

/** Something has come since the last solved puzzle. It counts, too, when the player opens the game again. */
const GREETED = 'isGreeted';

export function mayGreet(): boolean {
  return preferences.get(GREETED) !== 'true' && !FtueController.isPuzzleToBeExplained();
}

export function countGreeting(): void {
  note('true');
}

/** The player has solved a puzzle, or a day begins. */
export function forgetGreetings(): void {
  note('false');
}

function note(isGreeted: string): void {
  if (preferences.get(GREETED) !== isGreeted) preferences.set(GREETED, isGreeted);
}

/** Shows what is due, unless it has to wait. Answers whether it has come. */
export function greetWith(isDue: () => boolean, show: () => void): boolean {
  if (!mayGreet() || !isDue()) return false;
  countGreeting();
  show();
  return true;
}

/**
 * Whatever greets players waits for this: below an advert or a question of the phone's they would miss it, a purchase is
 * celebrated alone, and what runs in the game's place is no place for the game's popups.
 */
export function isPlayerBusy(): boolean {
  const isCovered = GameAds.isAdvertOpen.peek() || SoundController.isGameInBackGround.peek();
  return isCovered || purchaseOverlay.peek() !== undefined || Util.isAppRunning();
}

/** The player has this screen before them, and nothing lies over it. */
export function isInView(screen: Screen): boolean {
  return CustomRouteObserver.screenName.peek() === screen && !navigation.isCovered.peek() && !isPlayerBusy();
}

/** Acts as soon as the player has eyes for it, if the screen is still there by then. */
export function whenFree(screen: Owner, act: () => void, isBusy = isPlayerBusy): void {
  if (isBusy()) screen.after(200, () => whenFree(screen, act, isBusy));
  else act();
}
