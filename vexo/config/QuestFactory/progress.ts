import { wait } from '../../../platform/clock.ts';
import * as Quests from '../../quests/Quests/index.ts';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import { state } from '../../state.ts';
import { callServer, safeInt } from '../../VexoUtils/index.ts';

type OnFailure = (status: number) => void;

/** Asks the servers about the player. Nobody hears of an answer that finds another one here. */
async function ask(action: string, data: Record<string, string>, onFailure?: OnFailure) {
  const { init } = state;
  const reply = await callServer('quests', action, data, { onFailure });
  return init === state.init ? reply : undefined;
}

const gid = () => `${state.init.gameId}`;

/** How many coins a dollar is worth. */
export async function checkDollarValue(): Promise<void> {
  const reply = await ask('getDollar', { gid: gid() });
  if (reply?.success && reply.data.d !== undefined) Quests.updateDollarValue(safeInt(reply.data.d));
}

/** Starts a sync: takes over what the player has done in this game on other devices, and tells what is newer here. */
export async function getInGameProgress(onFailure?: OnFailure): Promise<void> {
  const lastUpdate = `${state.player?.lastInGameMerge ?? 0}`;
  const reply = await ask('getInGameProgress', { lastUpdate, gid: gid(), refId: state.init.refId }, onFailure);
  if (!reply?.success) return;
  if (reply.data.q !== undefined) Quests.mergeInGameProgress(reply.data.q);
  Quests.postGetInGameProgress();
}

/** The same for the maker's other games. */
export async function getCrossGameProgress(onFailure?: OnFailure): Promise<void> {
  if (!Quests.allowCrossGameCalls()) return;
  const lastUpdate = `${state.player?.lastCrossGameMerge ?? 0}`;
  const data = { lastUpdate, advertiserId: Quests.getOptimizedAdvertiserId() };
  const reply = await ask('getCrossGameProgress', data, onFailure);
  if (!reply) return;
  state.crossGameProgressFetched = true;
  if (!reply.success) return;
  if (reply.data.q !== undefined) {
    Quests.mergeCrossGameProgress(reply.data.q);
    Quests.processBuildUpdateQuests();
  }
  Quests.postGetCrossGameProgress();
}

/** In milliseconds. Nobody waits longer for a tap to do something. */
const PATIENCE = 5000;

/** Looks at what has become of a quest elsewhere. Answers whether there is a network: error pages come by it, too. */
export async function lookAtProgress({ crossGame }: QuestConfig): Promise<boolean> {
  let isReached = true;
  const look = crossGame && Quests.allowCrossGameCalls() ? getCrossGameProgress : getInGameProgress;
  const looking = look((status) => {
    isReached = status > 0;
  });
  return Promise.race([looking.then(() => isReached), wait(PATIENCE).then(() => false)]);
}
