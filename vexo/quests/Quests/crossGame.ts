import * as QuestFactory from '../../config/QuestFactory/index.ts';
import * as XpromoNotifs from '../../promotion/XpromoNotifs.ts';
import type { QuestConfig } from '../../records/QuestConfig.ts';
import type { QuestProgressData } from '../../records/QuestProgressData.ts';
import { ACTIVE, CLAIMED, COMPLETE, FRESH, SETTLED } from '../../records/QuestStatus.ts';
import { QuestViewData } from '../../records/QuestViewData.ts';
import { state } from '../../state.ts';
import * as VexoStrings from '../../VexoStrings.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as QuestRotation from '../QuestRotation.ts';
import * as SocialQuests from '../SocialQuests.ts';
import { getOptimizedAdvertiserId } from './advertiser.ts';
import { getSortedQuestList } from './availability.ts';
import {
  getProcessingType,
  getSortedConfigs,
  isConfigLoaded,
  isMeantForDevice,
  isQuestShownInGame,
} from './configuration.ts';
import { updateCrossGameProgress } from './crossGameSync.ts';
import { getMessageOnQuestClick } from './descriptions.ts';
import { updateDailyQuestsNotif } from './newDay.ts';
import { isPayerNonPayerRequirementMet } from './payers.ts';
import { RESERVED_BUCKETS, updateRelatedQuests } from './related.ts';
import { postQuestClaimActions, tryGrantCashReward } from './rewards.ts';
import { isDataShared, shareDataBetweenGames } from './sharedData.ts';
import { tryShowQuestAnimation } from './status.ts';
import { updateQuestStatusCounts } from './statusCounts.ts';
import { redirectToStore } from './store.ts';
import { getQuestTargetForQuestConfig } from './targets.ts';
import { getTrackingString, trackQuest } from './tracking.ts';

/*
 * Quests whose goal lies in another of the maker's games: to install and open it. One game offers such a quest, and the
 * other completes it when it runs.
 */

/** By bucket, how many could be claimed when the quests were last looked through. */
let completes: ReadonlyMap<number, number> = new Map();

export function getCrossGameCompletes(): ReadonlyMap<number, number> {
  return completes;
}

export function isInstallQuest({ questType }: QuestConfig): boolean {
  return questType === 'installGame' || questType === 'installXGame';
}

/** The quests of other games that the player sees: one of each bucket. */
export function getAvailableCrossGameQuests(): QuestViewData[] {
  const { player, game } = state;
  if (!player || !game || !isConfigLoaded() || !getOptimizedAdvertiserId()) return [];
  const buckets = new Map<number, QuestViewData[]>();
  const counts = new Map<number, number>();
  for (const quest of getSortedConfigs()) {
    if (!quest.crossGame || !isForPlayer(quest)) continue;
    const record = player.crossGameProgress.get(quest.questId);
    const shown = look(quest, record);
    if (shown.status === COMPLETE) counts.set(quest.bucketId, (counts.get(quest.bucketId) ?? 0) + 1);
    if (!isOffered(shown)) continue;
    if (isQuestShownInGame(quest)) buckets.set(quest.bucketId, [...(buckets.get(quest.bucketId) ?? []), shown]);
    else if (record) noteStoreId(record, shown);
  }
  const chosen = [...QuestRotation.getCandidateForBucket(buckets)]
    .filter(([bucketId]) => !RESERVED_BUCKETS.includes(bucketId))
    .map(([, shown]) => shown);
  // One of them names a friend.
  chosen.some(SocialQuests.tryAddSocialInfo);
  completes = counts;
  return chosen;
}

function isForPlayer(quest: QuestConfig): boolean {
  const isHere = isQuestShownInGame(quest) || quest.gameHosted === state.init.gameId;
  if (!isHere || !isMeantForDevice(quest) || !isPayerNonPayerRequirementMet(quest)) return false;
  const age = VexoUtils.getCurrentTimestamp() - (state.game?.userCreatedTimestamp ?? 0);
  const isOldEnough = quest.eligibleAfter === 0 || age > quest.eligibleAfter * VexoUtils.DAY;
  return isOldEnough && getProcessingType(quest.questType) === 'installGame';
}

function look(quest: QuestConfig, record: QuestProgressData | undefined): QuestViewData {
  const shown = new QuestViewData(quest);
  shown.status = record?.status ?? FRESH;
  const storeId = quest.params.split(':')[3];
  shown.params = storeId ? [storeId] : [];
  return shown;
}

/** A game that was there before the quest can't be installed for it. */
function isOffered({ config, status }: QuestViewData): boolean {
  if (getQuestTargetForQuestConfig(config) === -1) return false;
  return state.installedApps.includes(config.gameHosted) ? status === ACTIVE || status === COMPLETE : status < CLAIMED;
}

/** For the games that offer a quest of this one. */
function noteStoreId(record: QuestProgressData, { config, params }: QuestViewData): void {
  if (RESERVED_BUCKETS.includes(config.bucketId) || `${record.params}` === `${params}`) return;
  record.params = params;
  markCrossGameChange();
}

/** As in the game's own quests. */
function markCrossGameChange(): void {
  const { player } = state;
  if (player) player.lastCrossGameLocalUpdate = Math.max(VexoUtils.getCurrentTimestamp(), player.lastCrossGameUpdate);
}

/** This game runs: what others have promised for that is done. */
export function updateAllCrossGameQuests(): void {
  const { player, init, crossGameProgressFetched } = state;
  // Before anybody has told what was started, everything would count as settled.
  if (!player || !isConfigLoaded() || !(crossGameProgressFetched || isDataShared())) return;
  for (const quest of getSortedConfigs()) {
    if (!quest.crossGame || quest.gameHosted !== init.gameId || !isInstallQuest(quest)) continue;
    const record = player.crossGameProgress.get(quest.questId);
    if (!record) updateCrossGameQuestStatus(quest.questId, SETTLED);
    else if (record.status === ACTIVE) updateCrossGameQuestStatus(quest.questId, COMPLETE);
  }
  updateCrossGameProgress();
}

/** The one way in which such a quest moves on, so that whoever shows or counts it hears of it. */
export function updateCrossGameQuestStatus(questId: string, status: number): void {
  const { player, allQuests, currentQuests, init } = state;
  if (!player) return;
  const known = player.crossGameProgress.get(questId);
  if (known?.status === status) return;
  const record = { questId, params: [], ...known, status };
  player.crossGameProgress.set(questId, record);
  const quest = allQuests.get(questId);
  if (!quest) return;
  markCrossGameChange();
  if (!isQuestShownInGame(quest)) return;
  const shown = getSortedQuestList().find(({ config }) => config.questId === questId);
  if (!shown && status !== CLAIMED) return;
  updateRelatedQuests(questId, status);
  if (!currentQuests.has(questId)) return;
  if (isInstallQuest(quest)) record.params = [init.gameId, ...record.params.slice(1)];
  if (status === COMPLETE) {
    tryShowQuestAnimation(questId, status);
    updateDailyQuestsNotif();
    trackQuest('Xpromo', questId, 'complete', getTrackingString(questId, shown));
  }
  updateCrossGameProgress();
  updateQuestStatusCounts();
}

/** A tap on a quest; true when it has paid. */
export function handleCrossGameQuestAction(shown: QuestViewData): boolean {
  const { questId, questType, bucketType, gameHosted } = shown.config;
  if (shown.status === COMPLETE) return claimCrossGameQuestReward(shown);
  // The other game has run meanwhile: to start it anew would undo that.
  if ((state.player?.crossGameProgress.get(questId)?.status ?? FRESH) >= COMPLETE) return false;
  QuestRotation.incBucketClickCount(bucketType, questId);
  if (questType === 'installGame') {
    updateCrossGameQuestStatus(questId, ACTIVE);
    XpromoNotifs.checkAndSetXpromoComeBackNotif(questId, gameHosted);
    shareDataBetweenGames();
    redirectToStore(questId);
  } else {
    VexoUtils.showNativeToast('quest_center', getMessageOnQuestClick(shown));
  }
  return false;
}

function claimCrossGameQuestReward({ config, socialQuest }: QuestViewData): boolean {
  const { questId } = config;
  // Another device has claimed it.
  if (state.player?.crossGameProgress.get(questId)?.status !== COMPLETE) {
    VexoUtils.showNativeToast('quest_center', VexoStrings.stringInstance.somethingWrong);
    return false;
  }
  if (!tryGrantCashReward(config)) return false;
  updateCrossGameQuestStatus(questId, CLAIMED);
  QuestFactory.getCrossGameProgress();
  if (socialQuest) SocialQuests.resetQuestInviteFriend();
  postQuestClaimActions(questId);
  return true;
}
