import * as QuestManagerViewModel from '../../centre/QuestManagerViewModel/index.ts';
import * as QuestFactory from '../../config/QuestFactory/index.ts';
import { CLAIMED, COMPLETE } from '../../records/QuestStatus.ts';
import type { QuestViewData } from '../../records/QuestViewData.ts';
import type { VexoCallbackInfo } from '../../records/VexoCallbackInfo.ts';
import { state } from '../../state.ts';
import * as VexoStrings from '../../VexoStrings.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as DailyQuests from '../DailyQuests/index.ts';
import * as QuestRotation from '../QuestRotation.ts';
import { getSortedQuestList } from './availability.ts';
import { getProcessingType } from './configuration.ts';
import { incrementActionForQuestType } from './counting.ts';
import { handleCrossGameQuestAction } from './crossGame.ts';
import { getMessageOnQuestClick } from './descriptions.ts';
import { getCoinReward, postQuestClaimActions, tryGrantCashReward } from './rewards.ts';
import { updateInGameQuestStatus } from './status.ts';
import { getTrackingString, trackQuest } from './tracking.ts';

/** Those that were tapped, and wait for the servers. */
const waiting = new Set<string>();

export function isAnyWaiting(): boolean {
  return waiting.size > 0;
}

/** The list may not show yet that it was just claimed. */
export function isClaimed({ config, status }: QuestViewData): boolean {
  const progress = config.crossGame ? state.player?.crossGameProgress : state.player?.inGameProgress;
  return status >= CLAIMED || progress?.get(config.questId)?.status === CLAIMED;
}

/** A tap on a quest; true when it has paid. */
export async function handleAllQuestAction(shown: QuestViewData): Promise<boolean> {
  const { config, status } = shown;
  const { questId, questType, crossGame } = config;
  const { player, init } = state;
  if (!player || isClaimed(shown) || waiting.has(questId)) return false;
  VexoUtils.callGame('playSound', { sound: 'tap' });
  if (status === COMPLETE || init.questTypeParams.get(questType)?.online) {
    waiting.add(questId);
    const isOnline = await QuestFactory.lookAtProgress(config).finally(() => waiting.delete(questId));
    if (!isOnline) say(VexoStrings.stringInstance.offlineError);
    // It may be another player's tap by now.
    if (!isOnline || init !== state.init) return false;
    // Another device has claimed it, as the list shows by now.
    if (isClaimed(shown)) return false;
  }
  const detail = `${getCoinReward(config)}_${getTrackingString(questId, shown)}`;
  trackQuest('Xpromo', questId, status === COMPLETE ? 'claim' : 'click', detail);
  if (crossGame) return handleCrossGameQuestAction(shown);
  if (status === COMPLETE) return claimInGameQuestReward(shown);
  QuestRotation.incBucketClickCount(config.bucketType, questId);
  showTheWay(shown);
  return false;
}

function say(text: string): void {
  VexoUtils.showNativeToast('quest_center', text);
}

function claimInGameQuestReward({ config }: QuestViewData): boolean {
  const { questId } = config;
  // A new day may have begun.
  if (state.player?.inGameProgress.get(questId)?.status !== COMPLETE) {
    say(VexoStrings.stringInstance.somethingWrong);
    return false;
  }
  if (!tryGrantCashReward(config)) return false;
  updateInGameQuestStatus(questId, CLAIMED);
  QuestFactory.getInGameProgress();
  postQuestClaimActions(questId);
  return true;
}

/** Leads the player to where a quest is done, or says what to do. */
function showTheWay(shown: QuestViewData): void {
  const { questType, params, dailyQuest } = shown.config;
  if (getProcessingType(questType) === 'singleActionRedirect') {
    VexoUtils.launchAppUrl(VexoUtils.decodeUri(params) ?? params, 'quest_center', questType);
    incrementActionForQuestType(questType, 1);
  } else if (!handleQuestActionCallback(questType)) {
    say(getMessageOnQuestClick(shown));
  } else if (dailyQuest && QuestManagerViewModel.toShowDescriptionAsToastMsg(questType)) {
    say(DailyQuests.makeAppropriateDescription(shown.config, shown.reqProgress));
  }
}

/** The game takes the player there itself, if it can. */
function handleQuestActionCallback(questType: string): boolean {
  const action = state.init.questTypeParams.get(questType)?.questActionCallback;
  if (!action) return false;
  if (action.exit) VexoUtils.closeActivity('quest_center');
  VexoUtils.makeNativeCall(action);
  return true;
}

/** The game acts for the player on a quest that is still to be done. */
export function handleQuestClickAction(questId: string): void {
  const shown = getSortedQuestList().find(({ config, status }) => config.questId === questId && status < COMPLETE);
  if (shown) handleAllQuestAction(shown);
}

/** Claims what can be claimed of these, and tells the game which quests stand in their places now. */
export async function claimListOfQuests(questIds: ReadonlySet<string>, callback?: VexoCallbackInfo): Promise<void> {
  const ready = getSortedQuestList().filter(
    ({ config, status }) => questIds.has(config.questId) && status === COMPLETE,
  );
  const results = await Promise.all(ready.map(handleAllQuestAction));
  const claimed = ready.filter((_, i) => results[i]);
  if (!callback) return;
  const successors = new Map(getSortedQuestList().map((shown) => [shown.config.bucketId, shown]));
  const updated = claimed.flatMap(({ config }) => successors.get(config.bucketId)?.getCondensedQuestViewData() ?? []);
  VexoUtils.makeNativeCall(callback, { updatedQuests: JSON.stringify(updated) });
}

/** The player leaves the quest centre. */
export function handleQuestCenterExit(): void {
  trackQuest('Xpromo', 'close', '', '');
  VexoUtils.callGame('exitQuestCenter');
  VexoUtils.closeActivity('quest_center');
}
