import { loadLate } from '../platform/LateFeature.ts';
import * as GameSync from './core/GameSync/index.ts';
import * as steps from './core/steps.ts';
import * as GameEventStatus from './features/leaderboard/events/GameEventStatus.ts';

/**
 * Starts what the first puzzle does without, once it stands: one after the other, so that the player's finger never waits
 * for more than that.
 */
export async function startLate(): Promise<void> {
  await steps.runInTurn(startSync, GameEventStatus.load);
}

async function startSync(): Promise<void> {
  const { getGameSyncConfig } = await loadLate(() => import('./GameSyncConfig.ts'));
  GameSync.init(getGameSyncConfig());
}
