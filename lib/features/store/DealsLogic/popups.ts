import { signal } from '@preact/signals';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as AutoSurfacingController from '../../tutorials/AutoSurfacingController.ts';
import * as DealPopup from '../DealPopup.ts';
import { activeDealType, type DealType, getPack, state } from './deals.ts';
import { settings } from './settings.ts';

/* When the running deal's popup opens by itself. */

/** A pause in playing, in seconds, in which the popup may open during a puzzle. */
const REST = 4;

/** The player has just solved a puzzle, and comes to the next one. */
export const isComingFromOutro = signal(false);
/** Puzzles to solve before the popup may open. */
let puzzleCooldown = 0;
/** The popup was called during a puzzle, and hasn't opened yet. */
let surfaceMidPuzzle = false;
/** The player couldn't pay for a hint while a lightning deal was running. Its popup then interrupts no more puzzles. */
let isSeenDealThroughOOC = false;

export function beginCooldown(puzzles: number): void {
  puzzleCooldown = Math.max(puzzleCooldown, puzzles);
}

export function endCooldown(): void {
  puzzleCooldown = 0;
  surfaceMidPuzzle = false;
}

export function completePuzzleActions(): void {
  isComingFromOutro.value = true;
  puzzleCooldown = Math.max(0, puzzleCooldown - 1);
}

export function shouldShowLightningDealPopup(): boolean {
  const obstacle = findObstacle('ld');
  Log.d(`lddb: ${obstacle ? `not showing ld popup because ${obstacle}` : 'showing ld popup'}`);
  return !obstacle;
}

export function shouldShowReactivationDealPopup(): boolean {
  const obstacle = findObstacle('rd');
  Log.d(obstacle ? `rddb: not showing popup because ${obstacle}` : 'rrd: showing rd popup');
  return !obstacle;
}

/** Why the popup may not open now, as the log says it. */
function findObstacle(type: DealType): string | undefined {
  const isUnderLimit = state.popupShownCountForTheDay < settings[`${type}PopupsPerDay`];
  const sinceLast = Util.getCurrentTimestamp() - state.lastPopupShownTimestamp;
  const isCalled = isComingFromOutro.peek() || (type === 'ld' && surfaceMidPuzzle);
  const conditions = [
    { isMet: activeDealType.peek() === type, ld: 'deal not active', rd: 'deal not active' },
    { isMet: puzzleCooldown === 0, ld: 'puzzle coodlown not met', rd: 'puzzle cooldown not met' },
    { isMet: isUnderLimit, ld: 'daily limit reached', rd: 'surfacing limit reached' },
    {
      isMet: sinceLast >= settings[`${type}TimeBetweenPopups`],
      ld: 'time bw popup not sufficient',
      rd: 'time diff bw popups not sufficient',
    },
    { isMet: isCalled, ld: 'it clashed with something on this puzzle', rd: "didn't come from outro" },
  ];
  return conditions.find(({ isMet }) => !isMet)?.[type];
}

/** Calls the lightning deal's popup when the player pauses during a puzzle. */
export function handleTimerTick(): void {
  if (activeDealType.peek() !== 'ld' || state.popupShownCountForTheDay > 0 || puzzleCooldown > 0) return;
  if (surfaceMidPuzzle || isSeenDealThroughOOC || CustomRouteObserver.screenName.peek() !== '/GameScreen') return;
  const rest = Util.getCurrentTimestamp() - GameController.lastActionTimestamp.peek();
  // Whoever thinks with a finger on the letters is in the middle of a word.
  if (rest < REST || GameController.isTouchActive.peek()) return;
  surfaceMidPuzzle = true;
  AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
}

export function checkAndSetDealSeenThroughOOC(): void {
  if (activeDealType.peek() === 'ld') isSeenDealThroughOOC = true;
}

/** Called when the coins don't suffice for a hint. Answers whether a deal's popup has opened. */
export function checkAndShowDealsPopupThroughOOC(): boolean {
  if (settings.popupOnOOC !== 1 || state.popupShownCountForTheDay > 0 || !getPack()) return false;
  DealPopup.show();
  return true;
}

/** Called when the popup opens by itself. */
export function countPopup(): void {
  state.popupShownCountForTheDay++;
  state.lastPopupShownTimestamp = Util.getCurrentTimestamp();
  surfaceMidPuzzle = false;
  GameController.saveData();
}
