import type { QuestViewData } from '../../records/QuestViewData.ts';
import type { VexoCallbackInfo } from '../../records/VexoCallbackInfo.ts';
import * as VexoUtils from '../../VexoUtils/index.ts';
import * as QuestRotation from '../QuestRotation.ts';
import * as SocialQuests from '../SocialQuests.ts';
import { trackAdjustForXpromo } from './advertiser.ts';
import { getSortedQuestList } from './availability.ts';
import { prepareRedirect } from './store.ts';
import { getTrackingString, trackQuest } from './tracking.ts';

/** The player has opened the quest centre. */
export function trackQuestViews(): void {
  trackViews(getSortedQuestList(), 'quest_center');
  VexoUtils.callGame('incrementQCViews');
}

/** The game has shown some quests itself. */
export function handleQuestsViewAction(questIds: ReadonlySet<string>, source: string): void {
  trackViews(
    getSortedQuestList().filter(({ config }) => questIds.has(config.questId)),
    source,
  );
}

function trackViews(quests: readonly QuestViewData[], source: string): void {
  for (const shown of quests) {
    const { config, status, curProgress, reqProgress } = shown;
    const detail = `${status}_${curProgress}-${reqProgress}_${getTrackingString(config.questId, shown)}`;
    trackQuest('Xpromo', config.questId, 'view', detail, source);
    QuestRotation.incBucketViewCount(config.bucketType);
  }
  const promoted = quests.filter(({ config }) => config.crossGame);
  const games = promoted.map(({ config }) => config.gameHosted);
  for (const [index, { config, socialQuest }] of promoted.entries()) {
    const place = index + 1;
    const label = socialQuest ? SocialQuests.getTrackingIdInfo(place) : `quest_${place}`;
    trackAdjustForXpromo(config.gameHosted, source, label);
  }
  prepareRedirect(games, 'quest_center');
}

export function getCondensedQuestsViewData(callback: VexoCallbackInfo): void {
  const quests = getSortedQuestList().map((shown) => shown.getCondensedQuestViewData());
  VexoUtils.makeNativeCall(callback, { condensedQuestsViewData: JSON.stringify(quests) });
}

/** A new day's targets. */
export function sendDailyQuestsTargetTracking(): void {
  const [today] = VexoUtils.getLocalDateAndTime(VexoUtils.getCurrentTimestamp());
  for (const { config, reqProgress } of getSortedQuestList()) {
    if (config.dailyQuest) VexoUtils.sendTracking('DQ', 'assign', config.questId, `${reqProgress}`, '', today);
  }
}
