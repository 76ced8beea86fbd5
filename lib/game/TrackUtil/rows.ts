import * as Track from '../../core/tracking/Track/index.ts';
import { above } from '../above.ts';
import * as CustomRouteObserver from '../CustomRouteObserver.ts';
import * as GameController from '../GameController/index.ts';
import * as GameUIController from '../GameUIController.ts';
import { getCurrentScreenTracking } from './words.ts';

/*
 * What happens in the game is told in rows of seven words, from the general to the special: kingdom, phylum, class,
 * order, family, genus, species. Most rows name country and level as phylum and class, or the day's puzzle.
 */

type Words = [order: string, family?: string, genus?: string, species?: string];

export function sendTracking(...row: [kingdom: string, phylum?: string, clas?: string, ...Partial<Words>]): void {
  Track.trackCounter(...row);
}

export function sendPuzzleTracking(...words: Words): void {
  sendTracking(isDaily() ? 'daily_challenge' : 'puzzle', ...playedPuzzle(), ...words);
}

export function sendDialogTracking(...words: Words): void {
  sendTracking('dialog', ...playedPuzzle(), ...words);
}

export function sendDCDialogTracking(...words: Words): void {
  sendTracking('dialog', ...dailyPuzzle(), ...words);
}

export function sendRuntimeTracking(...words: Words): void {
  sendTracking('runtime', ...mainPuzzle(), ...words);
}

export function sendDCRuntimeTracking(...words: Words): void {
  sendTracking('runtime', ...dailyPuzzle(), ...words);
}

export function sendNudgeTracking(...words: Words): void {
  sendTracking('nudge', ...mainPuzzle(), ...words);
}

/** Names the level that the player has reached, whatever is shown. */
export function sendProgressTracking(kingdom: 'dialog' | 'nav_bar' | 'runtime', ...words: Words): void {
  const { currentPuzzle } = GameController.puzzleData;
  sendTracking(kingdom, GameController.getCountryId(), String(currentPuzzle), ...words);
}

export function sendCashTracking(phylum: string, clas: string, ...words: Words): void {
  sendTracking('cash', phylum, clas, ...words);
}

export function sendWisdomTracking(order: string, family: string, genus: string): void {
  sendTracking('wisdom', ...mainPuzzle(), order, family, genus, 'puzzle');
}

export function sendW2ETracking(...words: Words): void {
  const screen = CustomRouteObserver.screenName.peek();
  const isOnPuzzle = screen === '/GameScreen' || screen === '/DailyChallengeScreen';
  (isOnPuzzle ? sendPuzzleTracking : sendDialogTracking)(...words);
}

/** The rows of the prompt that asks whether the game may notify. */
export function notifPermissionTrackingCB(row: Record<string, string>): void {
  const { k = 'dialog', p = '', c = '', o = '', f = '', g = '', s = '' } = row;
  const screen = getCurrentScreenTracking();
  if (k === 'dialog') sendDialogTracking(o, f, c, screen);
  if (k !== 'local') return;
  const words = [c, o, f, g || screen, s] as const;
  const kingdom = p === 'permission' ? 'local' : 'notif_permission';
  sendTracking(kingdom, p.includes('eligible') ? p.replaceAll('notif_perm_', '') : p, ...words);
}

type Place = [phylum: string, clas: string];

export function mainPuzzle(): Place {
  return [GameController.getCurrentCountryLevelShown(), GameController.getCurrentLevelShown()];
}

export function dailyPuzzle(): Place {
  return [String(above.getQuoteIdForToday()), above.getDateIdForToday()];
}

function playedPuzzle(): Place {
  return isDaily() ? dailyPuzzle() : mainPuzzle();
}

function isDaily(): boolean {
  return GameUIController.isDailyChallengeScreen();
}
