import {
  anything,
  bool,
  int,
  type Kind,
  layout,
  listOf,
  may,
  named,
  type Of,
  optional,
  section,
  startingAs,
  tableOf,
  text,
} from '../../platform/record.ts';

/*
 * What the promotions keep for the game, which alone knows what most of it means. Moments are seconds since 1970, "InDay" is
 * counted since the last new day, and lists have an entry for each place or for each day, today's at their end.
 */

const ints = listOf(int);
const none = startingAs(int, () => -1);
const once = startingAs(int, () => 1);

const XpromoCoolDowns = layout(named({ viewCount: int, clickCount: int }));
const cooldowns = tableOf(XpromoCoolDowns);
const XpromoClicks = layout(named({ ts: int, questId: text, reward: int }));
const XplayClicks = layout(named({ ts: int, target: int, rewards: int }));

// For a watched video.

export const W2EFeatureData = layout({
  videosForSufacing: may('videosWatchedForXpromoSurfacing', int),
  videosForMore: may('videosWatchedForXpromoMoreVideos', int),
  multipliedCoins: may('multipliedLastCoinsAdded', int),
  xpromoGameId: may('xpromoGameId', none),
  dauDaysSincePopupView: may('dauDaysSinceXpromoW2ePopupViewed', int),
  videosSincePopupView: may('videosWatchedSinceXpromoW2ePopupViewed', int),
  popupClicks: may('xpromoW2ePopupClicks', int),
  gameCounter: may('xpromoW2eGameCounter', int),
  popupViews: may('xpromoW2ePopupViews', int),
  lastPlayedDay: may('lastDayOfUser', int),
  lastSurfaced: may('xpromoLastSurfacedTimestamp', int),
  lastClicked: may('xpromoSurfacingButtonLastClicked', int),
  popupSeenInDay: may('xpromoPopupSeenInDay', int),
  w2eActiveQuest: may('xpromoW2eQuestActive', text),
  popupSeenLifetime: may('popupSeenLifetime', int),
  dauDayOfXpromoPopupSeen: may('dauDayOfXpromoPopupSeen', int),
});

export const RewardBasedClickBehaviourW2EData = layout(
  named({
    popupViewCounter: int,
    alteredRewardSeenTime: int,
    alteredRewardSeenDuration: int,
    alteredRewardActualDuration: int,
    alteredRewardType: int,
    alteredRewardValue: int,
    achievementQuestIdToBeShown: text,
  }),
);

export const W2EIconReplacementData = layout(
  named({
    replacementIconLastShown: int,
    replacementIconShownDuration: int,
    xpromoClicks: tableOf(XpromoClicks),
    xpromoCooldowns: cooldowns,
    popupSeenToday: bool,
  }),
);

export const W2EUIRefreshData = layout(named({ creativeIndex: int, creativeIndexViews: int, creativeOrder: ints }));

/** Tells a new player how one is sent to another game. */
export const VexoRedirectFtueData = layout(named({ lastShown: int, xplayClicks: tableOf(XplayClicks) }));
export const VexoRedirectFtueW2eData = layout(named({ popupLastSeen: int, xplayClicks: tableOf(XplayClicks) }));

// Bubbles that float over the puzzle: in five places, and later in six.

const bubbleClick = { ts: int, questId: text, bubbleName: text, rewards: tableOf(int) };
const BubbleXpromoClick = layout(named(bubbleClick));
const BubblePopXpromoWordClick = layout(named({ ...bubbleClick, levelToCompleteAtView: int }));

export const BubblePopData = layout(
  named({
    lastCheck: int,
    lastShown: ints,
    bubblesShownInDay: int,
    bubbleSkippedTimes: ints,
    daysSinceVideoWatched: int,
    lastUpdateTime: int,
    w2ePopupDisabledForBubblePop: bool,
    xpromoClicks: tableOf(BubbleXpromoClick),
    xpromoCooldowns: cooldowns,
    xpromoBpPopupsSeenInDay: int,
  }),
);

const days = (today: number) => startingAs(ints, () => [today]);

export const BubblePopNewData = layout(
  named({
    lastCheck: int,
    lastShown: ints,
    lastShownInSession: ints,
    bubblesShownInDay: int,
    bubbleSkippedTimes: ints,
    daysSinceVideoWatched: int,
    lastUpdateTime: int,
    xpromoClicks: tableOf(BubbleXpromoClick),
    xpromoCooldowns: cooldowns,
    xpromoWordClicks: tableOf(BubblePopXpromoWordClick),
    xpromoWordCooldowns: cooldowns,
    w2ePopupDisabledForBubblePop: bool,
    initTime: int,
    /** 1 for a day on which the player was here. */
    dauDays: days(1),
    puzzlesHistory: days(0),
    videoHistory: days(0),
    bubblesShownInDayIndividual: ints,
    iapPackageToShow: text,
    iapPackageShownTimes: int,
    iapQuantity: none,
    xpromoBpV2PopupsSeenInDay: int,
  }),
);

export const RewardBasedClickBehaviourBubblePopData = layout(named({ popupViewCounter: int }));

// In other places of the game.

const DailyPuzzleXpromoClicks = layout(
  named({ ts: int, questId: text, multiplierGranted: once, multiplierDuration: int }),
);

export const DailyPuzzleXpromoData = layout(
  named({
    xpromoClicks: tableOf(DailyPuzzleXpromoClicks),
    xpromoCooldowns: cooldowns,
    offerShowStart: none,
    offerShowEnd: int,
    userRewardMultiplier: once,
    multiplierLastActivated: int,
    daysOfActiveMultiplier: int,
    interactedWithFeature: int,
    popupLastShown: int,
    consecutivePopupsSeen: int,
  }),
);

export const XpromoOutroData = layout(
  named({
    buttonSeenTime: int,
    buttonSeenPuzzle: int,
    buttonSeenCount: int,
    xpromoClicks: tableOf(XpromoClicks),
    xpromoCooldowns: cooldowns,
  }),
);

export const GiftBoxData = layout(
  named({
    lastCheck: int,
    xpromoClicks: tableOf(BubbleXpromoClick),
    xpromoCooldowns: cooldowns,
    noAdsGrantedEndTS: int,
    xpromoGiftboxPopupsSeenInDay: int,
  }),
);

const XpromoRewardHistoryData = layout(named({ updateTS: int, source: text }));

export const VexoActionHistoryData = layout(
  named({
    dauDays: days(1),
    puzzleClears: days(0),
    w2eVideos: days(0),
    qcViews: days(0),
    interstitialsViewed: days(0),
    lastUpdateTime: int,
    xpromoRewardHistory: tableOf(XpromoRewardHistoryData),
    popupSeenLifetime: tableOf(int),
    /** On how many days the player was here. */
    currentDauDay: int,
    xpromoFeatureViews: days(0),
    timeSpentOnPuzzle: days(0),
  }),
);

const BackupXpromoClickData = layout(named({ ts: int, questId: text, rewards: int }));

export const BackupXpromoSurfacingData = layout(
  named({
    xpromoViewTs: int,
    backupXpromoDailyViews: int,
    xpromoClicks: tableOf(BackupXpromoClickData),
    xpromoCooldowns: cooldowns,
    oovTriggeredInDay: int,
    sessionTimeSpent: int,
    adwallViewsInADay: int,
    oocFlowTriggeredSinceLastSurfacing: int,
  }),
);

export const MoreGamesV2Data = layout(
  named({
    indexOfGamesToBeShown: int,
    indexOfDauDaysToBeUsed: int,
    viewDauDays: int,
    viewDauDaysSetTS: int,
    viewDauDaysWhenCurrentPairSet: int,
    viewDauDaysWhenLastMoveUp: int,
    hsViews: int,
    priorityArrWhenReset: ints,
    xpromoClicks: tableOf(XpromoClicks),
  }),
);

export const VexoDelayedCrossData = layout(named({ vexoW2EDelayedCross: int, vexoBPDelayedCross: int }));

export const AdwallInterstitialData = layout(named({ adwallInterstitialViews: int, adwallInterstitialTS: int }));

export const AdwallJewelNotifData = layout(
  named({
    lastSeenLLP: none,
    llpNotifClicks: int,
    settingsNotifClicks: int,
    settingNotifViews: int,
    llpViewsInSession: int,
  }),
);

export const QCHighlightAnimationData = layout(
  named({ qcAnimationsCompletedToday: int, lastQcAnimationTS: int, qcViewsToday: int }),
);

export const QVXpromoAdsDeviceData = layout(
  named({ qvXpromoAdsWatchedToday: int, rewardedVideosWatchedToday: int, lastChecked: int }),
);

export const XpromoDelayedGrantData = layout(named({ rewardData: section }));

/** Which daily quest an install takes the place of, and since which midnight. */
export const DailyQuestsReplacementData = layout(
  named({
    dailyQuestLastReplacedMidnight: optional(int),
    dailyQuestToBeReplaced: optional(text),
    installQuestToReplaceDailyQuest: optional(text),
  }),
);

// Notifications about a game that the player was sent to.

const AlarmInfo = layout(
  named({ notifType: text, gameToBeInstalled: anything, daysFromXpromoClick: int, timeSlots: int }),
);

/** Old files have 0 and 1, some of them as texts. */
const flag: Kind<boolean> = {
  ...bool,
  read: (value) => (['0', '1'].includes(`${value}`) ? `${value}` === '1' : bool.read(value)),
};

export const XpromoNotifsData = layout(
  named({
    xpromoNotfInformation: listOf(AlarmInfo),
    xpromoNotifCap: int,
    /** The quest that pays more, as a notification has promised. */
    questForRedirection: optional(text),
    globalNotifCap: flag,
    shouldSetXpromoAlarm: bool,
    notifString: listOf(text),
    notifRewards: ints,
    notifRewardType: ints,
  }),
);
export type XpromoNotifsData = Of<typeof XpromoNotifsData>;
