import type { QuestConfig } from '../../records/QuestConfig.ts';
import { ACTIVE, CLAIMED, COMPLETE, FRESH, SETTLED } from '../../records/QuestStatus.ts';
import { QuestViewData } from '../../records/QuestViewData.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as DailyQuests from '../DailyQuests/index.ts';
import * as QuestGameProgress from '../QuestGameProgress.ts';
import * as QuestRotation from '../QuestRotation.ts';
import { byPlace, getProcessingType, getSortedConfigs, isConfigLoaded, isMeantForDevice } from './configuration.ts';
import { getAvailableCrossGameQuests, getCrossGameCompletes } from './crossGame.ts';
import { offers } from './offers.ts';
import { filterByPayerStatus } from './payers.ts';
import { getRecord } from './rounds.ts';
import { checkMilestonesReached, markInGameChange, newRecord } from './status.ts';
import { getQuestTargetForQuestConfig } from './targets.ts';
import { trackProcessingFailure } from './tracking.ts';

/**
 * One walk over the quests. Some are completed on the way, and whoever hears of it walks again at once: so each walk has
 * books of its own, and others see them only when it has come to its end.
 */
interface Walk {
  readonly now: number;
  /** By bucket, what it could show; the first is the one that it does, unless buckets rotate. */
  readonly buckets: Map<number, QuestViewData[]>;
  /** By bucket, how many can be claimed. */
  readonly completes: Map<number, number>;
  /** By quest, whether one for those who pay may take its place. */
  readonly replaceable: Map<string, boolean>;
}

/** Of the last walk. */
let inGameCompletes: ReadonlyMap<number, number> = new Map();

/** They get a record only when the player does them. */
const unrecorded = [
  'fbConnect',
  'inviteFriends',
  'inviteImessageAppPersistent',
  'enableIDFASetting',
  'enableAllAppsTrack',
];

/** Makes records and completes quests, and gives those that the player sees. Read it once, and don't keep it. */
export function getSortedQuestList(): QuestViewData[] {
  const { player, game } = state;
  if (!game || !player?.lastInGameFetch || !player.lastCrossGameFetch) return [];
  const quests = [...getAvailableInGameQuests(), ...getAvailableCrossGameQuests()];
  quests.sort((a, b) => byPlace(a.config, b.config));
  DailyQuests.sortDailyQuestsForUI(quests);
  return quests;
}

export function getSortedQuestListByBucket(bucketId: number): QuestViewData | undefined {
  return getSortedQuestList().find(({ config }) => config.bucketId === bucketId);
}

/** How many of a bucket can be claimed. */
export function getQuestCompletesInBucket(bucketId: number): number {
  return (inGameCompletes.get(bucketId) ?? 0) + (getCrossGameCompletes().get(bucketId) ?? 0);
}

export function isInGameQuestsAvailable(): boolean {
  return Boolean(state.game?.isInGameQuestsUnlocked);
}

/** Begins and completes quests as it is due, and gives those of this game that the player sees: one of each bucket. */
export function getAvailableInGameQuests(): QuestViewData[] {
  if (!state.player || !isConfigLoaded() || !isInGameQuestsAvailable()) return [];
  const now = VexoUtils.getCurrentTimestamp();
  DailyQuests.shouldResetDailyQuests(now);

  const walk: Walk = { now, buckets: new Map(), completes: new Map(), replaceable: new Map() };
  for (const quest of getSortedConfigs()) {
    const isOpen = isPlayedHere(quest) && QuestGameProgress.isQuestTypeUnlocked(quest.questType);
    if (isOpen && !isDone(quest)) consider(quest, walk);
  }
  const candidates = QuestRotation.getCandidateForBucket(walk.buckets);
  for (const shown of getUnclaimedOfFormerConfigs()) {
    candidates.set(shown.config.bucketId, shown);
    countComplete(shown, walk);
  }
  filterByPayerStatus(candidates, walk.replaceable);
  inGameCompletes = walk.completes;
  return [...candidates.values()].filter((shown) => assign(shown, now));
}

/** Played in this game, and meant for this device. */
function isPlayedHere(quest: QuestConfig): boolean {
  return !quest.crossGame && quest.gameHosted === state.init.gameId && isMeantForDevice(quest);
}

/** Daily quests and those of a second way stay to be seen. */
function isDone({ questId, questType, dailyQuest }: QuestConfig): boolean {
  const status = getRecord(questId)?.status ?? FRESH;
  return (status === CLAIMED || status === SETTLED) && !dailyQuest && !questType.startsWith('secondaryQuestLevel');
}

function consider(quest: QuestConfig, walk: Walk): void {
  const { questId, questType, bucketId } = quest;
  const offer = offers.get(getProcessingType(questType));
  if (!offer) {
    // Before the servers' rules are there, that is to be expected.
    if (state.isProcessingLoaded) trackProcessingFailure('quest_processing_undefined', questType);
    return;
  }
  const target = getQuestTargetForQuestConfig(quest);
  if (target === -1) return;
  const others = walk.buckets.get(bucketId) ?? [];
  const record = getRecord(questId);
  const found = offer({ quest, target, record, rival: others[0], now: walk.now });
  if (!found) return;

  const shown = new QuestViewData(quest);
  // Looking at it may have completed it.
  shown.status = getRecord(questId)?.status ?? ACTIVE;
  shown.curProgress = found.progress;
  shown.reqProgress = found.target;
  shown.timeLimit = found.timeLimit ?? 0;
  shown.params = found.params;
  if (found.place !== 'none') walk.buckets.set(bucketId, found.place === 'first' ? [shown] : [...others, shown]);
  if (found.isReplaceable !== undefined) walk.replaceable.set(questId, found.isReplaceable);
  countComplete(shown, walk);
}

function countComplete({ status, config }: QuestViewData, { completes }: Walk): void {
  if (status === COMPLETE) completes.set(config.bucketId, (completes.get(config.bucketId) ?? 0) + 1);
}

/** Completed before the servers took them out: they can still be claimed. */
function getUnclaimedOfFormerConfigs(): QuestViewData[] {
  const { player, allQuests, currentQuests } = state;
  return [...(player?.inGameProgress ?? [])].flatMap(([questId, record]) => {
    const quest = currentQuests.has(questId) ? undefined : allQuests.get(questId);
    if (record.status !== COMPLETE || !quest || quest.bucketId === -1 || !isPlayedHere(quest)) return [];
    const shown = new QuestViewData(quest);
    shown.status = COMPLETE;
    shown.params = record.params;
    return [shown];
  });
}

/** What the player sees for the first time gets its record. Some quests wait until the player has been here for days. */
function assign({ config, status, curProgress, reqProgress, params }: QuestViewData, now: number): boolean {
  const { questId, questType, eligibleAfter } = config;
  if (!getRecord(questId) && !unrecorded.includes(questType)) {
    // Below 0 on a new player's phone whose clock is behind the servers'.
    const age = now - (state.game?.userCreatedTimestamp ?? 0);
    if (eligibleAfter > 0 && age < eligibleAfter * VexoUtils.DAY) return false;
    newRecord(questId, ACTIVE, params);
    markInGameChange();
  }
  checkMilestonesReached(config, curProgress, reqProgress, status);
  return true;
}
