import { isMap, parseJson } from '../../../platform/record.ts';
import * as QuestManagerViewModel from '../../centre/QuestManagerViewModel/index.ts';
import { game } from '../../client/game.ts';
import * as QuestRuntimes from '../../config/QuestRuntimes.ts';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import type { QuestProgressData } from '../../records/QuestProgressData.ts';
import { ACTIVE, CLAIMED, COMPLETE, FRESH, SETTLED } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import { allowCrossGameCalls, getOptimizedAdvertiserId } from './advertiser.ts';
import { isConfigLoaded } from './configuration.ts';
import { updateAllQuests } from './counting.ts';
import { isInstallQuest, updateCrossGameQuestStatus } from './crossGame.ts';
import { decodeGameProgress, getEncodedProgress, getEncodedQuestEntry } from './progressText.ts';
import { encodeAllGameData, setAllGamesData } from './sharedData.ts';
import { updateInstallEligibleGames } from './statusCounts.ts';
import { start, type Upload } from './Upload.ts';

/*
 * The servers keep one copy of these quests for all of the maker's games on a device, and the games tell each other, too.
 * No merge loses that a quest was completed or claimed.
 */

const upload: Upload = {};
/** Nothing leaves until the whole copy is merged. */
let isMerging = false;

export function updateCrossGameProgress({ isForced = false } = {}): void {
  const { player, crossGameProgressFetched } = state;
  if (!player || !crossGameProgressFetched || isMerging || !allowCrossGameCalls()) return;
  if (isForced) player.lastCrossGameProgress = '';
  start(upload, send);
}

async function send(): Promise<boolean> {
  const { player, init } = state;
  if (!player) return false;
  const progress = getEncodedProgress(player.crossGameProgress);
  if (progress === player.lastCrossGameProgress) return false;
  const left = VexoUtils.getCurrentTimestamp();
  // As in the game's own quests.
  if (!(await game.save())) return false;
  const isCompressed = VexoUtils.safeInt(QuestRuntimes.getRuntime('qdsr')) === 0;
  const answer = await VexoUtils.callServer('quests', 'updateCrossGameProgress', {
    allGamesData: encodeAllGameData(),
    advertiserId: getOptimizedAdvertiserId(),
    gid: `${init.gameId}`,
    refId: init.refId,
    build: `${init.build}`,
    client: `${init.clientId}`,
    ...(isCompressed && { progress: getEncodedProgress(player.crossGameProgress, true) }),
    progressDecompressed: progress,
  });
  if (!answer?.success) return false;
  player.lastCrossGameProgress = progress;
  player.lastCrossGameUpdate = left;
  return true;
}

/** After a look at the servers. */
export function postGetCrossGameProgress(): void {
  const { player } = state;
  if (!player) return;
  player.firstSyncHasHappened = 1;
  updateAllQuests();
  // What has changed in the second of the last upload may have missed it.
  if (player.lastCrossGameUpdate <= player.lastCrossGameLocalUpdate) updateCrossGameProgress();
}

/** Takes the servers' copy, as JSON, or the text that the maker's other games on this device share. */
export function mergeCrossGameProgress(text: string, { isShared = false } = {}): void {
  if (!state.player || !isConfigLoaded()) return;
  const copy = isShared ? decodeGameProgress(text) : readServerCopy(text);
  isMerging = true;
  try {
    for (const record of copy.values()) mergeQuest(record, isShared);
  } finally {
    isMerging = false;
  }
  updateInstallEligibleGames();
  if (copy.size === 0) return;
  if (isShared) QuestManagerViewModel.uiRebuildHandler();
  const isForced = sanitizeQuestProgress();
  // As in the game's own quests.
  game.save();
  updateCrossGameProgress({ isForced });
}

function readServerCopy(json: string): ReadonlyMap<string, QuestProgressData> {
  const copy = parseJson(json);
  if (!state.player || !isMap(copy) || !Number.isSafeInteger(copy.l)) return new Map();
  state.player.lastCrossGameMerge = VexoUtils.safeInt(copy.l);
  if (typeof copy.agd === 'string') setAllGamesData(copy.agd);
  const isPlain = copy.d && VexoUtils.safeInt(QuestRuntimes.getRuntime('qdsr')) === 1;
  return isPlain ? decodeGameProgress(`${copy.d}`) : decodeGameProgress(`${copy.q ?? ''}`, true);
}

function mergeQuest(theirs: QuestProgressData, isShared: boolean): void {
  const { player, init, allQuests } = state;
  if (!player) return;
  const { questId } = theirs;
  const quest = allQuests.get(questId);
  const mine = player.crossGameProgress.get(questId);
  if (quest && mine && mine.status !== theirs.status) {
    if (isInstallQuest(quest)) mergeInstallQuest(quest, mine, theirs, isShared);
    else if ([COMPLETE, CLAIMED].includes(theirs.status) && mine.status < theirs.status)
      player.crossGameProgress.set(questId, theirs);
    return;
  }
  const isHostedHere = quest?.gameHosted === init.gameId;
  // Of the same, the game that is to be installed knows more.
  if (mine && isHostedHere) return;
  let { status } = theirs;
  // What a new player has completed before they came here isn't theirs to claim.
  if (quest && !mine && status === COMPLETE && !player.firstSyncHasHappened) status = SETTLED;
  if (quest && isHostedHere && isInstallQuest(quest) && status === ACTIVE) status = COMPLETE;
  player.crossGameProgress.set(questId, { ...theirs, status });
}

function mergeInstallQuest(
  { gameHosted, gamesShown }: QuestConfig,
  mine: QuestProgressData,
  theirs: QuestProgressData,
  isShared: boolean,
): void {
  const { gameId } = state.init;
  const { questId } = theirs;
  let { status } = theirs;
  const isHostedHere = gameHosted === gameId;
  // It was started for this, and the other game has run.
  const isDone = isHostedHere
    ? status === ACTIVE
    : status === SETTLED && mine.status === ACTIVE && gamesShown.includes(gameId);
  if (isDone) status = COMPLETE;
  if (status === FRESH && mine.status === ACTIVE) status = ACTIVE;
  if ((mine.status === COMPLETE || mine.status === CLAIMED) && status !== CLAIMED) return;
  // A quest that was taken out of its bucket isn't to come back as started.
  if (status === ACTIVE && state.player?.questRotationData?.nonMergingQuestList.get(questId) === 1) {
    if (isShared) return;
    status = FRESH;
  }
  mine.params = theirs.params;
  updateCrossGameQuestStatus(questId, status);
}

/**
 * Older games have sent some texts encoded twice. Answers whether an id was one: the servers then have to take the copy
 * without it.
 */
function sanitizeQuestProgress(): boolean {
  const { player, init, allQuests } = state;
  const records = [...(player?.crossGameProgress.values() ?? [])];
  const lost = records.filter(({ questId }) => isEncoded(questId));
  const damaged = records.filter((record) => !lost.includes(record) && isEncoded(getEncodedQuestEntry(record)));
  for (const { questId } of lost) player?.crossGameProgress.delete(questId);
  for (const record of damaged) {
    const quest = allQuests.get(record.questId);
    if (record.status >= CLAIMED) record.params = [];
    else record.params = quest && isInstallQuest(quest) ? [init.gameId] : [0, 0];
  }
  if (lost.length === 0) return false;
  const [repaired, removed] = [`${damaged.length}`, `${lost.length}`];
  VexoUtils.sendTracking('debug', 'cg_progress_correction', '', 'quest_center', repaired, removed);
  return true;
}

function isEncoded(text: string): boolean {
  const decoded = VexoUtils.decodeUri(text);
  return decoded !== undefined && decoded.length < text.length;
}
