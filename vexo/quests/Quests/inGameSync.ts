import { isMap, parseJson } from '../../../platform/record.ts';
import * as QuestManagerViewModel from '../../centre/QuestManagerViewModel/index.ts';
import { game } from '../../client/game.ts';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import type { QuestProgressData } from '../../records/QuestProgressData.ts';
import { ACTIVE, CLAIMED, COMPLETE } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as DailyQuests from '../DailyQuests/index.ts';
import { getProcessingType, isConfigLoaded } from './configuration.ts';
import { updateAllQuests } from './counting.ts';
import { getTimes } from './offers.ts';
import { decodeGameProgress, getEncodedProgress } from './progressText.ts';
import { getDay, isNextTime, isPaid } from './rounds.ts';
import { markInGameChange } from './status.ts';
import { start, type Upload } from './Upload.ts';

/*
 * The servers keep the progress for the player's other devices, as whoever wrote last has sent it. So each upload follows
 * a look at what is there.
 */

/** Values of `progressRetentionState`: the servers have to take the progress of this device, and have done so. */
const KEPT = 1;
const DELIVERED = 2;

const upload: Upload = {};

/** After a login the progress of this device can be the only right one, and goes ahead of any look. */
export function deliverKeptProgress(): void {
  if (state.player?.progressRetentionState === KEPT) start(upload, send);
}

async function send(): Promise<boolean> {
  const { player, init } = state;
  if (!player || !init.refId) return false;
  const progress = getEncodedProgress(player.inGameProgress);
  if (progress === player.lastInGameProgress) return false;
  const left = VexoUtils.getCurrentTimestamp();
  // Whoever hears there of a claim doesn't pay it any more.
  if (!(await game.save())) return false;
  const message = { gid: `${init.gameId}`, refId: init.refId, progress };
  const answer = await VexoUtils.callServer('quests', 'updateInGameProgress', message);
  // The player can be another one by now.
  if (init !== state.init) return false;
  const isKept = player.progressRetentionState === KEPT;
  if (!answer?.success) {
    if (isKept) trackLogin('unsuccessful_progress_update');
    return false;
  }
  player.lastInGameProgress = progress;
  player.lastInGameUpdate = left;
  if (isKept) player.progressRetentionState = DELIVERED;
  return true;
}

function trackLogin(event: string): void {
  VexoUtils.sendTracking('Xpromo', 'login_flow', '', 'quest_center', event, '');
}

/** After a look at the servers. */
export function postGetInGameProgress(): void {
  const { player } = state;
  if (!player) return;
  updateAllQuests();
  // What has changed in the second of the last upload may have missed it.
  if (player.lastInGameUpdate <= player.lastInGameLocalUpdate) start(upload, send);
}

/** Takes the servers' copy, as JSON. */
export function mergeInGameProgress(json: string): void {
  const { player, allQuests } = state;
  if (!player || !isConfigLoaded()) return;
  if (player.progressRetentionState === KEPT) {
    if (player.inGameProgress.size > 0) {
      trackLogin('serverProgressRejected');
      start(upload, send);
      return;
    }
    // There is nothing to keep, and what comes now isn't only this device's.
    player.progressRetentionState = DELIVERED;
  }
  const copy = parseJson(json);
  if (!isMap(copy) || typeof copy.q !== 'string') return;
  player.lastInGameMerge = VexoUtils.safeInt(copy.l);
  const merged = decodeGameProgress(copy.q);
  const today = DailyQuests.getQuestDay();
  for (const [questId, record] of merged) {
    if (allQuests.get(questId)?.dailyQuest && getDay(record) !== today) merged.delete(questId);
  }
  if (merged.size === 0) return;
  let isBehind = false;
  for (const [questId, record] of player.inGameProgress) {
    const quest = allQuests.get(questId);
    const theirs = merged.get(questId);
    if (!quest || (theirs && !isAhead(quest, record, theirs))) continue;
    merged.set(questId, record);
    isBehind ||= !theirs || theirs.status < record.status;
  }
  player.inGameProgress = merged;
  if (isBehind) {
    // Another device's upload has crossed the last one of this.
    player.lastInGameProgress = '';
    markInGameChange();
  }
  // What another device has claimed would be paid again by whoever forgets it with the next start.
  game.save();
  QuestManagerViewModel.uiRebuildHandler();
}

/** Whether this device knows better than the servers how far the player is. What is claimed anywhere is claimed. */
function isAhead(quest: QuestConfig, mine: QuestProgressData, theirs: QuestProgressData): boolean {
  const processing = getProcessingType(quest.questType);
  const compare = (index: number) => VexoUtils.safeInt(mine.params[index]) - VexoUtils.safeInt(theirs.params[index]);
  if (processing === 'absoluteProgressionInTime') {
    // Whoever has begun anew was through with the time before, unless they hear only now that it was won elsewhere.
    const { limit } = getTimes(quest);
    const [begin, other] = [mine, theirs].map(({ params }) => VexoUtils.safeInt(params[1]));
    const isNews = mine.status === ACTIVE && theirs.status === COMPLETE && !isPaid(quest, other);
    if (isNextTime(begin, other, limit)) return !isNews;
    if (isNextTime(other, begin, limit)) return false;
    // Both have been paid: the next time begins a whole one after the later beginning.
    if (mine.status === CLAIMED && theirs.status === CLAIMED) return begin > other;
  }
  if (mine.status !== ACTIVE || theirs.status !== ACTIVE) {
    const isDone = theirs.status === CLAIMED || (theirs.status === COMPLETE && mine.status === ACTIVE);
    return mine.status === theirs.status || !isDone;
  }
  switch (processing) {
    case 'absoluteProgressionInTime':
    case 'relativeProgression':
      return compare(0) < 0;
    case 'multiAction':
    case 'multiActionConditional':
      return compare(0) >= 0;
    default:
      return processing !== 'consecutiveDays';
  }
}
