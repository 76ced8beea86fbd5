import type { Section } from '../../platform/record.ts';
import * as QuestManagerViewModel from '../centre/QuestManagerViewModel/index.ts';
import * as QuestIconsLoader from '../config/QuestIconsLoader.ts';
import * as Quests from '../quests/Quests/index.ts';
import * as VexoConstants from '../VexoConstants.ts';
import { getCurrentTimestamp, safeInt, wasOnline } from '../VexoUtils/index.ts';
import { QuestCenterViewConfig } from './QuestCenterViewConfig.ts';
import type { QuestConfig } from './QuestConfig.ts';
import { CLAIMED, COMPLETE, FRESH } from './QuestStatus.ts';

/** They ask players to let advertisers know them, for which stores allow no reward. */
const unpaid = ['enableIDFASetting', 'enableAllAppsTrack'];

const WHITE = [255, 255, 255, 1];
const BLACK = [0, 0, 0, 1];

const getLook = () => QuestManagerViewModel.gameConfig ?? QuestCenterViewConfig.empty();

/** What a tap on a quest's button does: claims its reward, leads elsewhere, or says what to do. */
export type ButtonType = 'ready' | 'leading' | 'plain';

/** A quest as the quest centre shows it: made anew for each list, and never saved. */
export class QuestViewData {
  status = FRESH;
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

  getButtonType(): ButtonType {
    const { dailyQuest, questType } = this.config;
    if (this.status === COMPLETE) return 'ready';
    return dailyQuest || Quests.getRedirectionQuestTypes().includes(questType) ? 'leading' : 'plain';
  }

  /** On that button, where the look is built in; likewise the next two. */
  getButtonLabelColor(): readonly number[] {
    const type = this.getButtonType();
    if (type === 'plain') return BLACK;
    const own = type === 'ready' || this.config.dailyQuest ? [] : getLook().redirectionQuestTextColor;
    return own.length > 0 ? own : WHITE;
  }

  getBackgroundColor(): readonly number[] {
    const look = getLook();
    if (this.isXpromoQuest()) return look.splQuestWidgetBackground;
    const own = unpaid.includes(this.config.questType) ? look.trackingQuestsBackgroundColor : [];
    return own.length > 0 ? own : look.regularQuestWidgetBackground;
  }

  /** Stands in for the main icon until that is on the device. */
  getFallbackImage(): string | undefined {
    const icon = QuestManagerViewModel.getPackagedImage(getLook().gameIcon);
    if (!this.canShowAdditionalIcon()) return icon;
    const anybody = `${VexoConstants.questsBaseUrl()}images/creative/fb_fallback.jpg`;
    QuestIconsLoader.downloadIcon(anybody);
    return QuestIconsLoader.getIcon(anybody) ?? icon;
  }

  /** A single step that can be done at any time needs none. */
  shouldShowProgressBar(): boolean {
    return this.status !== CLAIMED && (this.reqProgress > 1 || this.config.dailyQuest || this.timeLimit >= 1);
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

  /** Of what is required, neither more nor less than can be done of it. */
  getShownProgress(): number {
    const isDone = this.status === COMPLETE || this.status === CLAIMED;
    return Math.max(0, isDone ? this.reqProgress : Math.min(this.curProgress, this.reqProgress));
  }

  /** As the game gets it. */
  getCondensedQuestViewData(): Section {
    const { config, status, reqProgress } = this;
    return {
      questId: config.questId,
      description: this.getQuestDescription(),
      iconUrl: this.iconUrl,
      status,
      bucket: config.bucketId,
      reqProgress,
      curProgress: this.getShownProgress(),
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
