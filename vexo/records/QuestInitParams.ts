import {
  bool,
  int,
  later,
  layout,
  listOf,
  lowerText,
  may,
  type Of,
  optional,
  real,
  tableOf,
  text,
} from '../../platform/record.ts';
import { VexoCallbackInfo } from './VexoCallbackInfo.ts';

const callback = later(() => VexoCallbackInfo);

/** How quests of one type are counted, shown and acted on. */
export const QuestTypeParams = layout({
  questActionCallback: may('questActionCallback', optional(callback)),
  /** Under which the game reports how far the player is. */
  progressKey: may('progressKey', text),
  icon: may('icon', text),
  /** Its icon where the servers style the quest centre. */
  iconV2: may('customisableQcIcon', text),
  /** A tap leads to another place. */
  redirect: may('redirect', bool),
  /** They can only be acted on with a network. */
  online: may('online', bool),
  /** The first is replaced by the last in the description when one is enough: "puzzles", "puzzle". */
  dqList: may('dqList', listOf(text)),
  questColor: may('questColor', listOf(real)),
  questColorGradient: may('questColorGradient', listOf(real)),
  /** The way of counting: "dailyQuest", "multiAction", … The servers' rules may replace it. */
  processingType: may('processingType', text),
  /** What stands for "%name%" in the description: the coins for "reward", nothing for all else. */
  descSubstitutes: may('descSubstitutes', tableOf(text)),
});
export type QuestTypeParams = Of<typeof QuestTypeParams>;

/** How the game starts the package. */
export const QuestInitParams = layout({
  gameId: may('gameId', int, -1),
  /** The quest centre's looks: 0 is the built-in one, any other comes from the servers. */
  vexoCustomisableQCVariant: may('vexoCustomisableQCVariant', int),
  /** 0 and 2 are Android, 1 is iOS. */
  clientId: may('clientId', int, -1),
  refId: may('refId', text),
  /** No reward may bring the player above it. */
  maxCoins: may('maxCoins', int, 25_000),
  adId: may('adId', text),
  isTablet: may('isTablet', bool),
  isLat: may('isLat', bool),
  isLatWithoutAdjust: may('isLatWithoutAdjust', bool),
  nativeAdId: may('nativeAdId', text),
  xpromoId: may('xpromoId', text),
  isAttEligible: may('isAttEligible', bool),
  iosVersion: may('iosVersion', text),
  skAdsEnabled: may('skAdsEnabled', bool),
  skAdsViewThrough: may('skAdsViewThrough', bool),
  country: may('country', lowerText),
  build: may('build', int),
  /** The file with all that is saved. */
  baseFile: may('baseFile', text),
  /** Which quests the servers shall send, by "vexo_qc_ab_" and the client. */
  questVersion: may('questVersion', tableOf(int)),
  questAllocation: may('questAllocation', text, 'control'),
  minPayout: may('minPayout', int, 5),
  payoutRoundOff: may('payoutRoundOff', int, 5),
  /** Pays a promoted quest better, once. */
  xpromoNotifMultiplier: may('xpromoNotifsMultiplier', real, 1),
  /** 1 asks for the promotions' daily update, once; -1 leaves it to the first new day. */
  updateDailyData: may('updateDailyData', int, -1),
  genericMetric: may('genericMetric', int, -1),
  gameSpecificAppBarHeight: may('gameSpecificAppBarHeight', int),
  callbacks: may('callbacks', tableOf(callback)),
  /** By promotion, then by name. */
  featureCallbacks: may('featureCallbacks', tableOf(tableOf(callback))),
  questTypeParams: may('questTypeParams', tableOf(QuestTypeParams)),
  /** In percent of a quest's target. */
  milestones: may('milestones', listOf(real)),
  milestoneMinThreshold: may('milestoneMinThreshold', int),
  /** What the game has paid last, as `wire/claims.ts` writes it. */
  claims: may('claims', text),
  language: may('language', text, 'en'),
});
export type QuestInitParams = Of<typeof QuestInitParams>;
