import {
  anything,
  bool,
  int,
  type Kind,
  later,
  layout,
  listOf,
  may,
  type Of,
  optional,
  tableOf,
  text,
} from '../../platform/record.ts';
import { DailyQuestsData, QuestRotationData, QuestRuntimesData, SocialQuestsData } from './engineData.ts';
import { CrossGameProgressData, QuestLocalProgressData, QuestProgressData } from './QuestProgressData.ts';

/**
 * What a promotion keeps. Its owner reads it when it gets it: a damaged one costs no more than it holds, and one that
 * nobody has taken goes back as it came.
 */
const kept = (key: string) => may(key, anything);

/** Some files name quests without saying anything of them. */
const progressOf = (record: () => Kind<QuestProgressData>): Kind<Map<string, QuestProgressData>> => ({
  ...tableOf(later(record)),
  read(value) {
    const table = tableOf(optional(later(record))).read(value);
    return new Map([...table].flatMap(([questId, record]) => (record ? [[questId, record]] : [])));
  },
});

/** All that the package saves of the player. Moments are seconds since 1970, and 0 is never. */
export const QuestGeneralData = layout({
  curQuestsVersion: may('curQuestsVersion', text),
  allQuestsVersion: may('allQuestsVersion', text),
  /** Coins for a dollar. */
  dollarValue: may('dollarValue', int),
  lastUIUpdatedVersion: may('lastUIUpdatedVersion', int),
  /** By quest, here and in the maker's other games. */
  inGameProgress: may(
    'inGameProgress',
    progressOf(() => QuestProgressData),
  ),
  /** 1 while the servers have to take the progress of this device, 2 once they have. */
  progressRetentionState: may('progressRetentionState', int),
  crossGameProgress: may(
    'crossGameProgress',
    progressOf(() => CrossGameProgressData),
  ),
  localProgress: may('localProgress', tableOf(later(() => QuestLocalProgressData))),
  lastVersionFetch: may('lastVersionFetch', int),
  lastDollarFetch: may('lastDollarFetch', int),
  lastInGameFetch: may('lastInGameFetch', int),
  lastInGameUpdate: may('lastInGameUpdate', int),
  lastInGameLocalUpdate: may('inGameLastLocalUpdate', int),
  lastCrossGameFetch: may('lastCrossGameFetch', int),
  /** What the servers have, as it was sent. */
  lastInGameProgress: may('lastInGameProgressString', text),
  lastCrossGameUpdate: may('lastCrossGameUpdate', int),
  lastCrossGameProgress: may('lastCrossGameProgressString', text),
  lastCrossGameLocalUpdate: may('crossGameLastLocalUpdate', int),
  /** The servers' own stamps of what was last merged. */
  lastInGameMerge: may('inGameLastUpdate', int),
  lastCrossGameMerge: may('crossGameLastUpdate', int),
  firstSyncHasHappened: may('firstSyncHasHappened', int),
  crossGameRelatedQuests: may('crossGameRelatedQuests', tableOf(listOf(text))),
  lastRuntimeFetch: may('lastRuntimeFetch', int),
  lastRuntimeUpdate: may('lastRuntimeUpdate', int),
  lastDailyDataUpdate: may('lastDailyDataUpdate', int),
  /** By game, what the maker's games on this device tell each other. */
  allGamesDataMap: may('allGamesDataMap', tableOf(listOf(anything))),
  /** What was told to the attribution service today. */
  adjustTrackStatus: may('fireTrackingForEachQuestMap', tableOf(bool)),
  optimizeAdIdForLimitAdTracking: may('optimizeAdIdForLimitAdTracking', bool),
  optimizedAdIdDataSharing: may('optimizedAdIdDataSharing', text),
  questCenterSeen: may('questCenterSeen', bool),
  questVariant: may('questVariant', text),
  questRuntimesData: may('questRuntimesData', optional(later(() => QuestRuntimesData))),
  dailyQuestsData: may('dailyQuestsData', optional(later(() => DailyQuestsData))),
  socialQuestsData: may('socialQuestsData', optional(later(() => SocialQuestsData))),
  questRotationData: may('questRotationData', optional(later(() => QuestRotationData))),
  commonPromotionData: kept('commonPromotionData'),
  w2eFeatureData: kept('w2eFeatureData'),
  bubblePop: kept('bubblePop'),
  rewardBehaviourW2E: kept('rewardBehaviourW2E'),
  rewardBehaviourBubblePop: kept('rewardBehaviourBubblePop'),
  w2eIconReplacement: kept('w2eIconReplacement'),
  vexoRedirectFtue: kept('vexoRedirectFtue'),
  vexoRedirectFtueW2E: kept('vexoRedirectFtueW2E'),
  xpromoOutro: kept('xpromoOutro'),
  vexoActionHistory: kept('vexoActionHistory'),
  vexoGiftBox: kept('vexoGiftBox'),
  xpromoDailyPuzzle: kept('xpromoDailyPuzzle'),
  bubblePopV2: kept('bubblePopV2'),
  dailyQuestReplacementData: kept('dailyQuestReplacementData'),
  xpromoNotifs: kept('xpromoNotifs'),
  qcHighlightAnimation: kept('qcHighlightAnimation'),
  adwallInterstitial: kept('adwallInterstitial'),
  qvXpromoAds: kept('qvXpromoAds'),
  vexoDelayedCross: kept('vexoDelayedCross'),
  adwallJewelNotif: kept('adwallJewelNotif'),
  w2eUiRefresh: kept('w2eUiRefresh'),
  xpromoDelayedGrant: kept('xpromoDelayedGrant'),
  backupXpromoSurfacing: kept('backupXpromoSurfacing'),
  moreGamesV2: kept('moreGamesV2'),
});
export type QuestGeneralData = Of<typeof QuestGeneralData>;
