import * as navigation from '../../platform/navigation/index.ts';
import type { Owner } from '../../platform/Owner.ts';
import * as Util from '../core/Util/index.ts';
import * as CustomRouteObserver from '../game/CustomRouteObserver.ts';
import type { Screen } from '../game/screens.ts';
import * as GameAds from './adverts/GameAds/index.ts';
import { purchaseOverlay } from './store/purchaseOverlay.ts';

/*
 * When features may greet players by themselves. Whoever comes back wants to play, and meets in this order what is due:
 *
 * 1. on the landing page (`journey/landing/arrival.ts`) the day's gift,
 * 2. on the puzzle (`tutorials/AutoSurfacingController.ts`) a tutorial, what events have brought, calls to the next
 *    events, and offers.
 *
 * After two of them, all others wait until a puzzle is solved; only the gift doesn't, as it is gone at midnight. What
 * players must know of their own data comes first everywhere and isn't counted, nor is a tutorial kept from the puzzle
 * that it explains.
 */

const MOST_GREETINGS = 2;

/** Since the last solved puzzle. */
let greetings = 0;

export function mayGreet(): boolean {
  return greetings < MOST_GREETINGS;
}

export function countGreeting(): void {
  greetings++;
}

/** The player has solved a puzzle. */
export function forgetGreetings(): void {
  greetings = 0;
}

/** Shows what is due, unless it has to wait. Answers whether it has come. */
export function greetWith(isDue: () => boolean, show: () => void): boolean {
  if (!mayGreet() || !isDue()) return false;
  countGreeting();
  show();
  return true;
}

/**
 * Whatever greets players waits for this: below an advert they would miss it, a purchase is celebrated alone, and what runs
 * in the game's place is no place for the game's popups.
 */
export function isPlayerBusy(): boolean {
  return GameAds.isAdvertOpen.peek() || purchaseOverlay.peek() !== undefined || Util.isAppRunning();
}

/** The player has this screen before them, and nothing lies over it. */
export function isInView(screen: Screen): boolean {
  return CustomRouteObserver.screenName.peek() === screen && !navigation.isCovered() && !isPlayerBusy();
}

/** Acts as soon as the player has eyes for it, if the screen is still there by then. */
export function whenFree(screen: Owner, act: () => void, isBusy = isPlayerBusy): void {
  if (isBusy()) screen.after(200, () => whenFree(screen, act, isBusy));
  else act();
}
