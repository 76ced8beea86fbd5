import { bool, int, layout, may, must, type Of, text } from '../platform/record.ts';

/** What the app around the game reads to word its notifications and to set up its adverts. */
export const NativeData = layout({
  /** Spreads the players' notifications over an hour. */
  notifRandomMin: must('nrm', int),
  lastLogin: must('ll', int),
  consecutiveLogin: must('cl', int),
  qvId: must('pi', text),
  syncId: must('sid', text),
  trackingRefId: must('tr', text),
  isInDailyRewardsVariant: may('drv', bool),
  nextDailyRewardDay: may('drndr', int),
  nextDailyRewardTimestamp: may('drndt', int),
  isMilestoneRewardDay: may('drmrd', bool),
  shouldShowDailyQuestNotif: may('ssdqn', bool),
  isDailyQuestCompleted: may('idqc', bool),
  shouldShowDailyChallengeNotifForCUsers: may('sdcnc', bool),
  shouldShowDailyChallengeNotifForLUsers: may('sdcnl', bool),
  shouldUseRV2: may('surv2', bool),
  isInstalledFromDtBuild: may('dt', bool),
  isInNotifOptsVariant: may('nov', bool),
  isInWisdomTournamentVariant: may('wtv', bool),
  isWisdomTournamentStartNotifEligible: may('wtsne', bool),
  isWisdomTournamentStartedForUser: may('wtsu', bool),
  wisdomTournamentEndTime: may('wtet', int),
  useLocalFileForTextNotifConfig: may('uln', bool, true),
  /** What the notifications say: for each variant, by occasion, titles with their texts to choose from. */
  filePathForTextNotifConfig: may('fpn', text),
  textNotifVariant: may('tnv', int),
  gameEnv: may('gameEnv', text),
  apsBNEligibleVariants: may('aapsev_bn', text),
  apsITEligibleVariants: may('aapsev_it', text),
  apsRVEligibleVariants: may('aapsev_rv', text),
  apsBNEligibleVariantsIOS: may('aapsev_bn_ios', text),
  apsITEligibleVariantsIOS: may('aapsev_it_ios', text),
  apsRVEligibleVariantsIOS: may('aapsev_rv_ios', text),
  shouldSendMorningNotifTodayForIOS: may('smn', bool),
  rv1Switch: may('rv1_switch', int),
  dcStreak: may('dcs', int),
  dcShieldDay: may('sd', int),
  isValidDCStreakExperiment: may('vds', bool),
});
export type NativeData = Of<typeof NativeData>;
