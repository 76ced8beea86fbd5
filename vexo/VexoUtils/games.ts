import { now } from '../../platform/clock.ts';
import { openLink } from '../../platform/links.ts';
import { state } from '../state.ts';
import * as VexoConstants from '../VexoConstants.ts';
import { makePlatformCall, sendTracking } from './calls.ts';
import { safeInt } from './values.ts';

/* The maker's games, by their ids. */

export function getGameNameById(gameId: number): string {
  return VexoConstants.qvGamesConfig.get(gameId)?.[2] ?? 'A New Game';
}

export function getAppStoreIdForGameId(gameId: number): string {
  return VexoConstants.qvGamesConfig.get(gameId)?.[3] ?? '';
}

/** Under which the attribution service counts what is done for a game on this kind of phone. */
export function getAdjustTrackerForGameId(gameId: number): string {
  return VexoConstants.adjustTrackIds.get(gameId)?.[state.init.clientId] ?? '';
}

/** Asks the app which of these are on the device. Nothing when it doesn't say. */
export async function findInstalledGames(
  bundleIds: readonly unknown[],
  gameIds: readonly unknown[],
): Promise<number[] | undefined> {
  const installed = await makePlatformCall('getInstalledApps', { bundleIds: `${bundleIds}`, gameIds: `${gameIds}` });
  return Array.isArray(installed) ? installed.map(safeInt) : undefined;
}

/** Where the player was sent last, and when: until a page comes up, some tap on. */
let last = { gameId: -1, time: 0 };

/** Whether a tap leads to a game, as the first one within a second does. */
export function leadsOn(gameId: number): boolean {
  const time = now();
  if (gameId === last.gameId && time - last.time < 1000) return false;
  last = { gameId, time };
  return true;
}

/** Opens what a quest or a game on the adwall leads to. */
export async function launchAppUrl(url: string, source: string, questType: string): Promise<void> {
  if (await openLink(url)) return;
  sendTracking('debug', 'redirectFailure', '', source, questType, 'view_flutter', url);
}
