import * as data from '../records/featureData.ts';
import { CommonPromotionData } from '../records/friendData.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import { Feature } from './Feature.ts';

const now = () => VexoUtils.getCurrentTimestamp();
const zeros = (count: number): number[] => Array(count).fill(0);
const daysSince = (moment: number) => VexoUtils.getDaysDiffBetweenTimestamps(now(), moment);

/** A history by days goes on, and forgets what lies too far back. */
const goOn = (history: readonly number[], days: number, most: number) =>
  [...history, ...zeros(Math.min(days, most))].slice(-most);

/** Some of them take no notice of what can't be read. */
const ignore = () => {};

/**
 * All promotions, in the order in which the game hears of them. This one has none: they are there for an app that starts the
 * package itself, and asks for them.
 */
export function makeFeatures() {
  const w2e = new Feature({
    key: 'w2eFeatureData',
    record: data.W2EFeatureData,
    isFlatInOldFiles: true,
    saveKey: 'w2eFeatureData',
    callback: 'w2EFeature',
    onNewDay(record) {
      record.dauDaysSincePopupView += 1;
    },
    inSession: { videosForMore: 0, videosForSufacing: 0, popupSeenInDay: 0 },
  });

  const xpromoNotifs = new Feature({
    key: 'xpromoNotifs',
    record: data.XpromoNotifsData,
    saveKey: 'xpromoNotifsData',
    callback: 'xpromoNotifs',
    onDamage(reason) {
      VexoUtils.sendTracking('debug', 'XpromoNotifDataFailure', reason.slice(0, 200), 'quest_center', '', '');
    },
  });

  const features: Feature<unknown>[] = [
    new Feature({ key: 'commonPromotionData', record: CommonPromotionData, isFlatInOldFiles: true }),
    w2e,
    new Feature({
      key: 'bubblePop',
      record: data.BubblePopData,
      saveKey: 'bubblePopData',
      callback: 'bubblePop',
      fill: () => ({ bubbleSkippedTimes: zeros(5), lastShown: zeros(5), lastUpdateTime: now() }),
      inDay: { bubblesShownInDay: 0, xpromoBpPopupsSeenInDay: 0 },
      onNewDay(record) {
        record.daysSinceVideoWatched += daysSince(record.lastUpdateTime);
        record.lastUpdateTime = now();
        record.bubbleSkippedTimes = zeros(5);
      },
    }),
    new Feature({
      key: 'rewardBehaviourW2E',
      record: data.RewardBasedClickBehaviourW2EData,
      saveKey: 'rewardBasedClickBehaviourW2EData',
      callback: 'rewardBasedClickBehaviourW2E',
    }),
    new Feature({
      key: 'rewardBehaviourBubblePop',
      record: data.RewardBasedClickBehaviourBubblePopData,
      saveKey: 'rewardBasedClickBehaviourBubblePopData',
      callback: 'rewardBasedClickBehaviourBubblePop',
    }),
    new Feature({
      key: 'w2eIconReplacement',
      record: data.W2EIconReplacementData,
      saveKey: 'w2eIconReplacement',
      callback: 'w2eIconReplacement',
      inSession: { popupSeenToday: false, replacementIconShownDuration: 0 },
      tellsFields: true,
    }),
    new Feature({
      key: 'vexoRedirectFtue',
      record: data.VexoRedirectFtueData,
      saveKey: 'vexoRedirectFtue',
      callback: 'vexoRedirectFtue',
      onDamage: ignore,
    }),
    new Feature({
      key: 'vexoRedirectFtueW2E',
      record: data.VexoRedirectFtueW2eData,
      saveKey: 'vexoRedirectFtueW2E',
      callback: 'vexoRedirectFtueW2e',
      onDamage: ignore,
    }),
    new Feature({
      key: 'xpromoOutro',
      record: data.XpromoOutroData,
      saveKey: 'xpromoOutroData',
      callback: 'xpromoOutro',
      onDamage: ignore,
      inSession: { buttonSeenCount: 0 },
      tellsFields: true,
    }),
    new Feature({
      key: 'vexoActionHistory',
      record: data.VexoActionHistoryData,
      saveKey: 'vexoActionHistory',
      callback: 'vexoActionHistory',
      onDamage: ignore,
      onLoad(record) {
        record.lastUpdateTime ||= now();
      },
      onNewDay(record) {
        const days = daysSince(record.lastUpdateTime);
        const histories = [
          ...(['dauDays', 'puzzleClears', 'w2eVideos', 'qcViews', 'interstitialsViewed'] as const),
          ...(['xpromoFeatureViews', 'timeSpentOnPuzzle'] as const),
        ];
        for (const name of histories) record[name] = goOn(record[name], days, 31);
        record.lastUpdateTime = now();
        record.currentDauDay += 1;
      },
    }),
    new Feature({
      key: 'vexoGiftBox',
      record: data.GiftBoxData,
      saveKey: 'giftBoxData',
      callback: 'giftbox',
      onDamage: ignore,
      inDay: { xpromoGiftboxPopupsSeenInDay: 0 },
    }),
    new Feature({
      key: 'xpromoDailyPuzzle',
      record: data.DailyPuzzleXpromoData,
      saveKey: 'dailyPuzzleXpromo',
      callback: 'dailyPuzzleXpromo',
    }),
    new Feature({
      key: 'bubblePopV2',
      record: data.BubblePopNewData,
      saveKey: 'bubblePopNewData',
      callback: 'bubblePopV2',
      fill: () => ({
        bubbleSkippedTimes: zeros(6),
        lastShown: zeros(6),
        lastShownInSession: zeros(6),
        bubblesShownInDayIndividual: zeros(6),
        lastUpdateTime: now(),
        initTime: now(),
      }),
      inDay: { bubblesShownInDay: 0, xpromoBpV2PopupsSeenInDay: 0 },
      onNewDay(record) {
        const days = daysSince(record.lastUpdateTime);
        for (const name of ['dauDays', 'puzzlesHistory', 'videoHistory'] as const) {
          record[name] = goOn(record[name], days, 11);
        }
        if (record.dauDays.length > 0) record.dauDays.splice(-1, 1, 1);
        record.daysSinceVideoWatched += days;
        record.lastUpdateTime = now();
        record.bubblesShownInDayIndividual = zeros(6);
        record.lastShownInSession = zeros(6);
      },
    }),
    new Feature({
      key: 'dailyQuestReplacementData',
      record: data.DailyQuestsReplacementData,
      isFlatInOldFiles: true,
      saveKey: 'dailyQuestsReplacement',
      callback: 'dailyQuestsReplacement',
      onDamage: ignore,
    }),
    new Feature({
      key: 'qcHighlightAnimation',
      record: data.QCHighlightAnimationData,
      saveKey: 'qcHighlightAnimationData',
      callback: 'qcHighlightAnimation',
      inSession: { qcViewsToday: 0, qcAnimationsCompletedToday: 0 },
      tellsFields: true,
    }),
    new Feature({
      key: 'adwallInterstitial',
      record: data.AdwallInterstitialData,
      saveKey: 'adwallInterstitialData',
      callback: 'adwallInterstitial',
      inSession: { adwallInterstitialViews: 0 },
      tellsFields: true,
    }),
    new Feature({
      key: 'qvXpromoAds',
      record: data.QVXpromoAdsDeviceData,
      saveKey: 'qvXpromoAdsData',
      callback: 'qvXpromoAds',
      inSession: { qvXpromoAdsWatchedToday: 0 },
      tellsFields: true,
    }),
    // One of its counts is that of the videos, whichever of the two has changed last.
    new Feature({
      key: 'vexoDelayedCross',
      record: data.VexoDelayedCrossData,
      saveKey: 'vexoDelayedCross',
      callback: 'vexoDelayedCross',
      onLoad(record) {
        record.vexoW2EDelayedCross = w2e.record?.popupSeenLifetime ?? record.vexoW2EDelayedCross;
      },
      onSaveRequest({ vexoW2EDelayedCross }) {
        if (w2e.record) w2e.record.popupSeenLifetime = vexoW2EDelayedCross;
      },
      tellsFields: true,
    }),
    new Feature({
      key: 'moreGamesV2',
      record: data.MoreGamesV2Data,
      saveKey: 'moreGamesV2',
      callback: 'moreGamesV2',
      onDamage: ignore,
      inSession: { hsViews: 0 },
      isQuiet: true,
    }),
    xpromoNotifs,
    new Feature({
      key: 'adwallJewelNotif',
      record: data.AdwallJewelNotifData,
      saveKey: 'adwallJewelNotifData',
      callback: 'adwallJewelNotif',
      inSession: {
        llpNotifClicks: 0,
        settingsNotifClicks: 0,
        settingNotifViews: 0,
        llpViewsInSession: 0,
      },
      tellsFields: true,
    }),
    new Feature({
      key: 'w2eUiRefresh',
      record: data.W2EUIRefreshData,
      saveKey: 'w2eUiRefresh',
      callback: 'w2eUiRefresh',
    }),
    new Feature({
      key: 'backupXpromoSurfacing',
      record: data.BackupXpromoSurfacingData,
      saveKey: 'backupXpromoData',
      callback: 'backupXpromoSurfacing',
      inDay: {
        oovTriggeredInDay: 0,
        backupXpromoDailyViews: 0,
        adwallViewsInADay: 0,
        oocFlowTriggeredSinceLastSurfacing: 0,
      },
      inSession: { sessionTimeSpent: 0 },
      tellsFields: true,
    }),
    new Feature({
      key: 'xpromoDelayedGrant',
      record: data.XpromoDelayedGrantData,
      saveKey: 'xpromoDelayedGrant',
      callback: 'xpromoDelayedGrant',
      tellsFields: true,
    }),
  ];
  return { features, xpromoNotifs };
}
