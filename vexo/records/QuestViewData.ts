import type { Section } from '../../platform/record.ts';
import * as QuestManagerViewModel from '../centre/QuestManagerViewModel/index.ts';
import * as Quests from '../quests/Quests/index.ts';
import * as VexoConstants from '../VexoConstants.ts';
import { getCurrentTimestamp, safeInt, wasOnline } from '../VexoUtils/index.ts';
import type { QuestConfig } from './QuestConfig.ts';

/** They ask players to let advertisers know them, for which stores allow no reward. */
const unpaid = ['enableIDFASetting', 'enableAllAppsTrack'];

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

  isXpromoQuest(): boolean {
    return this.config.crossGame !== 0;
  }

  /** The face of its button: 2 for a reward that waits, 1 for what leads elsewhere, 3 where daily quests have their own. */
  getButtonType(): 0 | 1 | 2 | 3 {
    const { dailyQuest, questType } = this.config;
    if (this.status === 2) return 2;
    if (dailyQuest && QuestManagerViewModel.gameConfig?.dqNormalButtonResource) return 3;
    return dailyQuest || Quests.getRedirectionQuestTypes().includes(questType) ? 1 : 0;
  }

  /** A single step that can be done at any time needs none. */
  shouldShowProgressBar(): boolean {
    return this.status !== 3 && (this.reqProgress > 1 || this.config.dailyQuest || this.timeLimit >= 1);
  }

  /** Pictures of friends aren't kept on the device. */
  canShowAdditionalIcon(): boolean {
    return this.socialQuest && wasOnline();
  }

  getMainIcon(): string {
    return this.canShowAdditionalIcon() ? this.socialIcon : this.iconUrl;
  }

  shouldShowCoinIcon(): boolean {
    return !unpaid.includes(this.config.questType) && Quests.getCoinReward(this.config) >= 1;
  }

  getCoinDisplayReward(): string {
    return `${Quests.getCoinReward(this.config)}`;
  }

  getRewardButtonDisplayText(): string {
    return this.shouldShowCoinIcon() ? this.getCoinDisplayReward() : 'Ok';
  }

  /** In seconds; 0 without a time, or when it is over. */
  getSecondsToEnd(): number {
    return Math.max(0, this.getEndTime() - getCurrentTimestamp());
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
      isXpromoQuest: this.isXpromoQuest(),
      gameHosted: config.gameHosted,
      section: Quests.getTrackingString(config.questId),
    };
  }
}
