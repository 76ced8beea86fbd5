import { bool, int, layout, may, type Of, section, tableOf, text } from '../../platform/record.ts';

/* What parts of the quest engine keep. In old files their fields stand among the others, so each reads the whole file. */

export const QuestRotationBucketData = layout({
  views: may('views', int),
  clicks: may('clicks', int),
  limitsReachedTime: may('limitsReachedTime', int),
  questIndex: may('questIndex', int),
  numQuests: may('numQuests', int),
  resetTs: may('resetTs', int),
});
export type QuestRotationBucketData = Of<typeof QuestRotationBucketData>;

export const QuestRotationData = layout({
  bucketInfo: may('bucketInfo', tableOf(QuestRotationBucketData)),
  /** 1 while a clicked quest is still its bucket's. */
  lastQuestClicked: may('lastQuestClicked', tableOf(int)),
  /** 1 for quests that were taken out, so that no merge brings them back. */
  nonMergingQuestList: may('nonMergingQuestList', tableOf(int)),
});
export type QuestRotationData = Of<typeof QuestRotationData>;

export const SocialQuestsFriendData = layout({
  refId: may('refId', text),
  fbId: may('fbId', text),
  name: may('name', text),
  timeSeen: may('timeSeen', int),
});
export type SocialQuestsFriendData = Of<typeof SocialQuestsFriendData>;

export const SocialQuestsData = layout({
  /** Under "friend". */
  questInviteCurrentFriend: may('questInviteCurrentFriend', tableOf(SocialQuestsFriendData)),
  /** 1 for each who was shown. */
  questInviteFriend: may('questInviteFriend', tableOf(int)),
  socialQuestBotShown: may('socialQuestBotShown', bool),
  socialQuestBotShownTs: may('socialQuestBotShownTs', int),
  socialQuestToasterLastShownTS: may('socialQuestToasterLastShownTS', int),
});
export type SocialQuestsData = Of<typeof SocialQuestsData>;

export const DailyQuestsData = layout({
  /** 2 for those who pay. */
  payerStatus: may('payerStatusForDailyQuests', int),
  shouldReset: may('dailyQuestsShouldBeReset', int),
  dailyExperiments: may('experimentsToChangeOnDailyBasis', tableOf(int)),
  /** The day of the last reset: 20270101. */
  lastDateAppOpened: may('lastDateAppOpened', int),
  dailyQuestUnlockTime: may('dailyQuestUnlockTime', int),
});
export type DailyQuestsData = Of<typeof DailyQuestsData>;

export const QuestRuntimesData = layout({
  questRuntimes: may('questRuntimes', section),
  lastRuntimeResetTimestamp: may('lastRuntimeResetTimestamp', int),
  oldQuestRuntimes: may('oldQuestRuntimes', section),
});
export type QuestRuntimesData = Of<typeof QuestRuntimesData>;
