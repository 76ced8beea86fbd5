import * as QuestFactory from '../../config/QuestFactory/index.ts';
import * as features from '../../promotion/features.ts';
import * as SingleTapInstallV2 from '../../promotion/SingleTapInstallV2.ts';
import { CLAIMED } from '../../records/QuestStatus.ts';
import { state } from '../../state.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as DailyQuests from '../DailyQuests/index.ts';
import { trackIDFV } from './advertiser.ts';
import { isConfigLoaded } from './configuration.ts';
import { getDay } from './rounds.ts';
import { markInGameChange } from './status.ts';
import { getQuestTargetForQuestConfig } from './targets.ts';

/** Looks whether a new day has begun. */
export function tryResetFeaturesDailyData(): void {
  const { player, init } = state;
  const now = VexoUtils.getCurrentTimestamp();
  if (player && VexoUtils.getDaysDiffBetweenTimestamps(now, player.lastDailyDataUpdate) >= 1) {
    player.adjustTrackStatus.clear();
    player.lastDailyDataUpdate = now;
  }
  DailyQuests.shouldResetDailyQuests();
  if (init.updateDailyData !== 1) return;
  updateAllDailyData();
  init.updateDailyData = 0;
}

export function updateAllDailyData(): void {
  features.updateDailyData();
}

export function updateInSessionData(): void {
  features.inSessionResetData();
  SingleTapInstallV2.inSessionResetData();
  trackIDFV();
}

/** Those of yesterday are gone, whatever became of them. */
export function resetDailyQuestsProgress(): void {
  const { player, currentQuests } = state;
  if (!player) return;
  const today = DailyQuests.getQuestDay();
  const daily = [...player.inGameProgress.values()].filter(
    (record) => currentQuests.get(record.questId)?.dailyQuest && getDay(record) !== today,
  );
  for (const { questId, status, params } of daily) {
    const quest = currentQuests.get(questId);
    if (quest && status !== CLAIMED) {
      const detail = `${status}_${params[0] ?? 0}-${getQuestTargetForQuestConfig(quest)}`;
      DailyQuests.trackDailyQuestState(quest, 'expire', detail);
    }
    player.inGameProgress.delete(questId);
  }
  if (daily.length === 0) return;
  // Another device may have claimed some of today's already, which an upload without a look would undo.
  markInGameChange();
  QuestFactory.getInGameProgress();
}

/** Tells app and game whether to remind the player of today's quests. */
export function updateDailyQuestsNotif(): void {
  const { player, game, currentQuests } = state;
  if (!player || !isConfigLoaded()) return;
  const offered = [...DailyQuests.questsEligibleToBeShown].filter((questId) => {
    const quest = currentQuests.get(questId);
    return quest && DailyQuests.isForPlayer(quest);
  });
  const came = game?.userCreatedTimestamp ?? 0;
  const isNew = VexoUtils.getCurrentTimestamp() - came <= VexoUtils.DAY;
  const message = {
    dailyQuestUnlockTime: came + 2 * VexoUtils.DAY,
    shouldShowDailyQuestNotif: !isNew,
    isDailyQuestCompleted: !isNew && offered.every((questId) => player.inGameProgress.get(questId)?.status === CLAIMED),
  };
  VexoUtils.makePlatformCall('updateQuestNotifs', message);
  VexoUtils.callGame('updateQuestNotifs', message);
}
