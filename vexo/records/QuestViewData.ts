import type { Section } from '../../platform/record.ts';
import * as Quests from '../quests/Quests/index.ts';
import * as VexoConstants from '../VexoConstants.ts';
import { safeInt } from '../VexoUtils/values.ts';
import type { QuestConfig } from './QuestConfig.ts';

/** A quest as the quest centre shows it: made anew for each list, and never saved. */
export class QuestViewData {
  /** As in `QuestProgressData`. */
  status = 0;
  curProgress = 0;
  reqProgress = 0;
  /** In seconds; below 1, there is none. */
  timeLimit = 0;
  /** For a quest in a time, the second is when it began. */
  params: unknown[] = [];
  iconUrl: string;
  /** A friend plays it, too. */
  socialQuest = false;
  socialDescription: string;
  socialIcon: string;
  /** It has just taken another's place in the list. */
  replace = false;

  constructor(readonly config: QuestConfig) {
    this.iconUrl = Quests.getQuestIcon(config);
    this.socialDescription = config.description;
    this.socialIcon = this.iconUrl;
  }

  getQuestDescription(): string {
    const { questId, bucketId } = this.config;
    const text = this.socialQuest ? this.socialDescription : Quests.getAppropriateDescription(this.config);
    // For testers.
    return VexoConstants.ENV === 'staging' ? `${text} ${questId} ${bucketId}` : text;
  }

  /** In seconds since 1970; 0 without a time. */
  getEndTime(): number {
    return this.timeLimit < 1 ? 0 : Math.max(0, safeInt(this.params[1]) + this.timeLimit);
  }

  /** As the game gets it. */
  getCondensedQuestViewData(): Section {
    const { config, status, reqProgress } = this;
    const current = status === 2 || status === 3 ? reqProgress : Math.min(this.curProgress, reqProgress);
    return {
      questId: config.questId,
      description: this.getQuestDescription(),
      iconUrl: this.iconUrl,
      status,
      bucket: config.bucketId,
      reqProgress,
      curProgress: Math.max(0, current),
      coinReward: Quests.getCoinReward(config),
      questType: config.questType,
      custom: config.custom,
      expiry: this.getEndTime(),
      isDailyQuest: config.dailyQuest,
      isXpromoQuest: config.crossGame !== 0,
      gameHosted: config.gameHosted,
      section: Quests.getTrackingString(config.questId),
    };
  }
}
