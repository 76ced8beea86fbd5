import { signal } from '@preact/signals';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as AutoSurfacingController from '../../tutorials/AutoSurfacingController.ts';
import * as DealPopup from '../DealPopup.ts';
import { activeDealType, type DealType, getPack, state } from './deals.ts';
import { settings } from './settings.ts';

/* When the running deal comes up by itself. */

/** How long the player has rested then, in seconds. */
const REST = 4;

/** The player has just left an outro. */
export const isComingFromOutro = signal(false);
/** How many puzzles are solved before. */
let puzzleCooldown = 0;
/** It may come in the middle of a puzzle, when the player rests there. */
let surfaceMidPuzzle = false;
/** The coins didn't suffice for a hint while a lightning deal ran. It doesn't interrupt the player any more. */
let isSeenDealThroughOOC = false;

export function beginCooldown(puzzles: number): void {
  puzzleCooldown = puzzles;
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

/** What keeps the popup away, in the order in which it is looked at. */
const obstacles = {
  ld: [
    'deal not active',
    'puzzle coodlown not met',
    'daily limit reached',
    'time bw popup not sufficient',
    'it clashed with something on this puzzle',
  ],
  rd: [
    'deal not active',
    'puzzle cooldown not met',
    'surfacing limit reached',
    'time diff bw popups not sufficient',
    "didn't come from outro",
  ],
};

function findObstacle(type: DealType): string | undefined {
  const conditions = [
    activeDealType.peek() === type,
    puzzleCooldown === 0,
    state.popupShownCountForTheDay < settings[`${type}PopupsPerDay`],
    Util.getCurrentTimestamp() - state.lastPopupShownTimestamp >= settings[`${type}TimeBetweenPopups`],
    isComingFromOutro.peek() || (type === 'ld' && surfaceMidPuzzle),
  ];
  return obstacles[type][conditions.indexOf(false)];
}

/** Calls the lightning deal's popup when the player rests over a puzzle. */
export function handleTimerTick(): void {
  if (activeDealType.peek() !== 'ld' || state.popupShownCountForTheDay > 0 || puzzleCooldown > 0) return;
  if (surfaceMidPuzzle || isSeenDealThroughOOC || CustomRouteObserver.screenName.peek() !== '/GameScreen') return;
  if (Util.getCurrentTimestamp() - GameController.lastActionTimestamp.peek() < REST) return;
  surfaceMidPuzzle = true;
  AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
}

export function checkAndSetDealSeenThroughOOC(): void {
  if (activeDealType.peek() === 'ld') isSeenDealThroughOOC = true;
}

/** Whether a deal was shown to the player who has run out of coins. */
export function checkAndShowDealsPopupThroughOOC(): boolean {
  if (settings.popupOnOOC !== 1 || state.popupShownCountForTheDay > 0 || !getPack()) return false;
  DealPopup.show();
  return true;
}

/** The popup has come by itself. */
export function countPopup(): void {
  state.popupShownCountForTheDay++;
  state.lastPopupShownTimestamp = Util.getCurrentTimestamp();
  surfaceMidPuzzle = false;
  GameController.saveData();
}
