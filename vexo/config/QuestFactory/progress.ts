import * as Quests from '../../quests/Quests/index.ts';
import { state } from '../../state.ts';
import { callServer, safeInt } from '../../VexoUtils/index.ts';

/** Asks the servers about the player. Nobody hears of an answer that finds another one here. */
async function ask(action: string, data: Record<string, string>) {
  const { init } = state;
  const reply = await callServer('quests', action, data);
  return init === state.init ? reply : undefined;
}

const gid = () => `${state.init.gameId}`;

/** How many coins a dollar is worth. */
export async function checkDollarValue(): Promise<void> {
  const reply = await ask('getDollar', { gid: gid() });
  if (reply?.success && reply.data.d !== undefined) Quests.updateDollarValue(safeInt(reply.data.d));
}

/** Brings what the player has done in this game on other devices. */
export async function getInGameProgress(): Promise<void> {
  const lastUpdate = `${state.player?.lastInGameMerge ?? 0}`;
  const reply = await ask('getInGameProgress', { lastUpdate, gid: gid(), refId: state.init.refId });
  if (!reply?.success) return;
  if (reply.data.q !== undefined) Quests.mergeInGameProgress(reply.data.q);
  Quests.postGetInGameProgress();
}

/** The same for the maker's other games. */
export async function getCrossGameProgress(): Promise<void> {
  if (!Quests.allowCrossGameCalls()) return;
  const lastUpdate = `${state.player?.lastCrossGameMerge ?? 0}`;
  const reply = await ask('getCrossGameProgress', { lastUpdate, advertiserId: Quests.getOptimizedAdvertiserId() });
  if (!reply) return;
  state.crossGameProgressFetched = true;
  if (!reply.success) return;
  if (reply.data.q !== undefined) {
    Quests.mergeCrossGameProgress(reply.data.q);
    Quests.processBuildUpdateQuests();
  }
  Quests.postGetCrossGameProgress();
}
