/*
 * All that the game and the native app around it say to each other. How it travels is told in `channels.ts`, and
 * `play/smallApp.ts` is an app in fifty lines: begin with these two.
 *
 * CALLS are what the game asks of the app. Each stands here as a function, with what is sent and what is answered:
 *
 *     launchUrl(args: { url: string }): void     { "method": "launchUrl", "args": { "url": "https://…" } }
 *     qvutil: { getCountry(): string }           { "method": "qvutil", "args": { "a": "getCountry" } }, answered with "ES"
 *
 * An app can leave out what has a question mark. It answers that it doesn't know the call, and the game does without, at
 * once; so a new app begins with the few calls that have none.
 *
 * MESSAGES are what the app tells the game. They stand here as they are sent, and a key with a question mark may be missing.
 * The game waits for a message only where the call before it says so.
 *
 * What begins with "Android" or "iPhone" is for apps there alone. All else is the same for both.
 *
 * The compiler holds the game to this list, and `host/`, which plays the app in a browser. What an app really answers and
 * sends is read as anything from outside: what makes no sense is passed over.
 */

/** "true" or "false" as a text. */
type Flag = `${boolean}`;
/** A record as JSON text. */
type Json<T> = T extends never ? never : string;
type UnixSeconds = number;

/* ————— The app's life ————— */

interface LifeCalls {
  /** The game listens from now on. Say "onStart" and "onResume" then: before, nobody hears it. */
  dartChannelInitialized(): void;
  /** The player has gone back from the first screen: close the game, or put it into the background. */
  'SystemNavigator.pop'(): void;
  /**
   * Opens a page over the game, or outside: a web page, a mail, or a page in the phone's store. Answer with an error when
   * nothing on the phone can open it.
   */
  launchUrl(args: { url: string; isInside: boolean }): void;
  /** Android: the game fills the whole screen, so the system's bars may go. */
  hideSystemBars?(): void;
  /** Shows a text for a moment, as the system does. */
  showNativeToast?(args: { msg: string }): void;
  /**
   * Keeps a text for the app itself, which can read it while the game doesn't run: "ws_native_data.json" says what
   * notifications need to know (`lib/NativeData.ts`), "text_notif_config.json" what they say.
   */
  saveFile?(args: { path: string; text: string }): void;
}

type LifeMessage =
  /** The game comes onto the screen. */
  | { route: 'qvUtil'; action: 'onStart' }
  /** The player can use it: at the start, after a pause, and when whatever the app has shown over it is gone. */
  | { route: 'qvUtil'; action: 'onResume' }
  /** Something covers the game, or the player leaves. The game saves: only end the page once it has received this. */
  | { route: 'qvUtil'; action: 'onPause' }
  /** It is off the screen. `appActive` if only something of the app's own covers it. */
  | { route: 'qvUtil'; action: 'onStop'; appActive?: boolean };

/** Two messages have a channel of their own: { "message": 5, "channel": "back", "text": "" } */
export interface ChannelMessages {
  /** The player wants to go back, by Android's button or by a gesture. How far the web view could go back says nothing. */
  back: '';
  /** What has become of purchases, also of those from an earlier run. Tell of each at every start until it is completed. */
  purchases: Purchase[];
}

/* ————— The phone ————— */

interface PhoneCalls {
  /** Facts about phone and app. All are texts. */
  qvutil: {
    /** The app's build, a whole number. Updates and some offers are for certain builds. */
    versionCode(): string;
    /** Of the phone's region, in two letters. */
    getCountry?(): string;
    /** "14" or "16.4.1". Android: without it, nobody is asked whether the game may notify, as up to 12 nobody needs to be. */
    getOsVersion?(): string;
    getDeviceModel?(): string;
    /** In Hz. */
    getDeviceRefreshRate?(): string;
    /** In pixels of the screen. */
    getDeviceWidth?(): string;
    getDeviceHeight?(): string;
    /** In MB. */
    getTotalMemory?(): string;
    isOnline?(): Flag;
    /** By which advertisers, the maker's other games and the service that counts installs know the phone. */
    getDeviceId?(): string;
    getAdvertiserId?(): string;
    getAdjustId?(): string;
  };
}

type PhoneMessage =
  /** The same as soon as it is known, and whether the player has allowed it. Without it, they count as having refused. */
  {
    route: 'native';
    action: 'blockingCalls';
    advertiserId?: string;
    /** The player wants no adverts by interest. */
    isLimitAdTracking?: boolean;
    deviceId?: string;
  };

/* ————— Purchases ————— */

interface PurchaseCalls {
  /** The phone's store. Without it, the game sells nothing. */
  purchases?: {
    isAvailable(): boolean;
    /** What the store knows of these; a product that it doesn't sell is left out. */
    products(args: { ids: string[] }): Product[];
    /** Opens the store's sheet. What comes of it is told on the channel "purchases", maybe only in a later run. */
    buy(args: { productId: string }): void;
    /** Android: what was paid for and isn't used up yet. An iPhone's store tells of that by itself. */
    owned(): Purchase[];
    /** Android: the player has what was bought. Uses it up, so that it can be bought again. */
    consume(args: { purchaseId: string }): void;
    /** The player has what was bought: the store may close the order. On Android, it is used up by then. */
    complete(args: { purchaseId: string }): void;
  };
}

export interface Product {
  id: string;
  /** The price as the store writes it in the player's country. */
  price: string;
  rawPrice: number;
  currencySymbol: string;
}

export interface Purchase {
  /** The store's number of the order. */
  purchaseId: string;
  productId: string;
  status: 'pending' | 'purchased' | 'restored' | 'error' | 'canceled';
  error?: { code: string; message: string };
  /** Whether the store still waits to hear that the player has got what was bought: otherwise they have it already. */
  isToBeCompleted: boolean;
  /** Android: proves the purchase to whoever checks it. */
  token?: string;
  developerPayload?: string;
}

/* ————— What the app asks the player ————— */

interface QuestionCalls {
  /** Android: the permission for notifications, which has to be asked for from Android 13 on. */
  QVNotifPermAndroid?: {
    areNotificationsEnabled(): Flag;
    isNotifPermGrantedAndroid(): Flag;
    /** Whether the system wants the player to hear a reason first: then the game doesn't ask. */
    tappedOnDontAllowOnce(): Flag;
    /** Shows the question, if the system lets it. After "true", the game waits for "callBackOnRequestPermissionResult". */
    requestNotifPermissionPopup(): Flag;
  };
  qvutil: {
    /** iPhone: whether the player can be asked if the game may track them across apps. */
    isEligibleForAttFramework?(): Flag;
    /** iPhone: asks that. The game then waits for "attFramework". */
    requestATTPermission?(): void;
    /** iPhone: what the player has answered, as a number. */
    getATTStatus?(): string;
    /**
     * Android: offers an update of the app. After "2" the player can't go on without, and the game waits for
     * "updateInfraResumeGameFlow"; whoever can't update answers nothing.
     */
    forceUpdate?(args: { type: '1' | '2' }): Flag | undefined;
    /** Android: installs an update that was downloaded earlier. */
    checkForPendingInstall?(): void;
  };
  gameSpecific?: {
    /** iPhone: asks whether the game may notify. The game then waits for "notifPermissionResponse". */
    requestNotifPermission?(): void;
    /** Android: reminds the player every day from now on, by what `saveFile` has kept. */
    setupDailyAlarm?(): void;
    /** Android: sends such a reminder at once, for developers. */
    sendTestNotif?(): void;
  };
  /** Asks for a review, in the system's own way. Answers whether it has; otherwise the game opens the store's page. */
  requestReview?(): boolean;
}

type QuestionMessage =
  /** Android: "1" if the game may notify. */
  | { route: 'notifPermission'; action: 'callBackOnRequestPermissionResult'; permStatus: '0' | '1' }
  /** iPhone: whether the game may notify. */
  | { route: 'native'; action: 'notifPermissionResponse'; status: boolean }
  /** iPhone: the system's number for the answer. 3 is yes. */
  | { route: 'native'; action: 'attFramework'; status: number }
  /** Android: the update is done, or has failed. */
  | { route: 'qvUtil'; action: 'updateInfraResumeGameFlow' };

/* ————— Logins ————— */

interface LoginCalls {
  /** Android: the social network. Without it, no login is offered. */
  facebook?: {
    isLoggedIn(): boolean;
    /** Lets the player log in, and tells by "login" what came of it. `p` is what the game wants to know, with commas. */
    login(args: { p: string }): void;
    /** Answer by the message of the same name, and by none when nobody is logged in. */
    refreshToken(): void;
  };
}

type LoginMessage =
  /** Android. 0 is a success: only then the rest is there. */
  | {
      route: 'facebook';
      type: 'login';
      success: 0 | 1;
      id?: string;
      name?: string;
      gender?: string;
      email?: string;
      token_for_business?: string;
    }
  /** Android. The servers ask the network whose token it is. `permissions` stand with commas. */
  | { route: 'facebook'; type: 'refreshToken'; accessToken: string; permissions?: string }
  /** iPhone: the player has signed in with Apple, by a button of the app's. */
  | { route: 'qvlogin'; type: 'apple'; appleid: string; fullName?: string; emailID?: string };

/* ————— Counting and fault reports, for services whose kits the app has ————— */

interface CountingCalls {
  /** Counts what players do. */
  firebaseAnalytics?: {
    setUserId?(args: { id: string }): void;
    setUserProperty?(args: { name: string; value: string }): void;
    setCurrentScreen?(args: { screen: string }): void;
    logEvent?(args: { event: string }): void;
  };
  /** Collects faults. */
  crashlytics?: {
    recordError?(args: { error: string; stack: string; reason: string }): void;
    setUserIdentifier?(args: { id: string }): void;
    setCustomKey?(args: { key: string; value: string }): void;
    /** Goes down, for developers who want to see such a report. */
    crash?(): void;
  };
  /** Finds out where players come from. */
  adjust?: {
    trackEvent(args: { eventToken: string; revenue?: number; currency?: 'USD' }): void;
  };
  gameSpecific?: {
    /** The same service, which hears here who has come, what they have reached, and for how many seconds they have played. */
    adjustCustomInstall?(args: { refid: string; syncId: string; eventName: string }): void;
    adjustEvent?(args: { refid: string; eventToken: string; eventName: string; duration: string }): void;
    /** Android: has a purchase verified, and tells what came of it by the message of the same name. */
    adjustPurchaseVerification?(args: { sku: string; purchaseToken: string; developerPayload: string }): void;
  };
}

type CountingMessage =
  /** Android: "Passed", "Failed", "Unknown" or "Not verified". */
  | { route: 'native'; action: 'adjustPurchaseVerification'; status: string }
  /** The player's id in the service that counts. */
  | { route: 'qvUtil'; action: 'firebaseAppInstanceId'; data: string }
  /** The app's own row for the game's statistics: seven words, a count, and an empty text, joined by ":". */
  | { route: 'qvUtil'; action: 'tracking'; data: string };

/* ————— Adverts ————— */

/** Places for adverts: "BANNER", "INTERSTITIAL", "VIDEO_1", … Several are joined by ":", the best one first. */
type Placement = string;
/** Amounts are dollars for a thousand views. */
type Amount = string;

interface BannerRequest {
  placementName: Placement;
  screen: string;
  puzzleInfo: string;
}

/** What an advert may earn. The app passes on the units' names as the servers gave them. */
interface InterstitialPrices {
  interstitialCPMCeil: Amount;
  interstitialCPMFloor: Amount;
  interstitialAdUnit: string | null;
  timeLimitForAdReload: string;
  reloadCapPerImpression: string;
  updateAdUnit: Flag;
}

interface AdvertCalls {
  /** The advertisers' kit. Without it there are no adverts, and no videos that pay. */
  mediation?: {
    /** The game knows its settings. Answer with "nativeInitDone" when the kit runs. */
    configLoaded(): void;
    /** Which unit to load for each placement: a JSON record by placement. Load them, and tell of each when it is there. */
    unitsComputed(args: { adUnits: string }): void;
    /** The same on a new day. */
    forceComputedUnits?(args: { adUnits: string }): void;
    isAnyPlacementAvailable(args: { colonSeparatedPlacementNames: Placement }): boolean;
    /** Shows a video that pays. What comes of it is told by "grantVideoReward" and its kind. */
    showAnyRVPlacementAvailable(args: { placementNames: Placement; rvCachingEnabled?: boolean }): boolean;
    /** Shows one between puzzles. */
    showAnyITPlacementAvailable(args: {
      placementNames: Placement;
      itCachingEnabled?: boolean;
      rvMultiplierValue?: unknown;
      rvbMultiplierValue?: unknown;
    }): boolean;
    /** The banner along the lower edge. */
    showPlacement(args: BannerRequest): boolean;
    hidePlacement(args: BannerRequest): boolean;

    /** The player lets adverts be chosen by interest, or doesn't any more. */
    grantAllConsents?(): void;
    revokeAllConsents?(): void;
    updateMediationConsentStatus?(args: { optedOut: Flag; optReason: string }): void;

    /** What a kit can tune its adverts by: the player's groups, prices, and how they play. */
    sessionData?(
      args: Partial<InterstitialPrices> & {
        bannerVariant?: number;
        interstitialVariant?: number;
        videoVariant?: number;
        bannerCPMCeil?: Amount;
        bannerAdUnit?: string | null;
        userISSegment?: number;
      },
    ): void;
    setInterstitialCPMCeil?(args: InterstitialPrices): void;
    setBannerCPMCeil?(args: { cpmCeil: Amount; cpmFloor: Amount; adUnit: string | null }): void;
    newCPMCeilAfterBannerImpression?(args: { cpmCeil: Amount; cpmFloor: Amount }): void;
    updatedBannerUnitWithCPMCeil?(args: { cpmCeil: Amount; cpmFloor: Amount; adUnits: string }): void;
    setCPMBucket?(args: { pcBucket: string }): void;
    itImpsDauImprovement?(args: { toShowImpression: Flag; minTime: string }): void;
    setTimeForNextInterstitial?(args: { timeInSeconds: string }): void;
    sendITAvailableTracking?(args: { placementName: Placement; puzzleType: string; userInCooldown: number }): void;
    /** Give it back by "onPuzzleClear": prices follow from it. */
    onPuzzleClearSendData?(args: { puzzleType: string; puzzleClearTime: string }): void;
    /** Shows developers what the kit knows. */
    showMediationDebugger?(): void;
  };
}

/** `mediationType` names the advertisers' kit. */
type AdvertMessage =
  | ({ route: 'mediation'; action: 'flutterNativeCall' } & AdvertEvent)
  /** An advert was seen, and has earned so many dollars. */
  | {
      route: 'mediation';
      action: 'onImpressionReceived';
      mediationType: string;
      impressionInfo: Json<{ placementType: Placement; revenue: number }>;
    }
  /** What "onPuzzleClearSendData" has told. */
  | {
      route: 'mediation';
      action: 'onPuzzleClear';
      mediationType: string;
      puzzleClearedType: string;
      puzzleClearTime: string;
    }
  /** Another day begins while the game is open. Say both, in this order. */
  | ({ route: 'mediation'; action: 'forceUpdateSessionInfo' | 'updateSessionInfo' } & AdvertSession)
  /** What the player has answered to the kit's own question about adverts by interest. */
  | { route: 'mediation'; action: 'updateConsentStatus'; status: Flag }
  /** The app is about to show a video of its own accord, and the game is to pay for it. */
  | { route: 'mediation'; action: 'flutterGameCall'; method: 'setQVRewardedPlayStarted'; val: boolean };

export type AdvertEvent = { mediationType?: string } & (
  | { method: 'nativeInitDone' }
  | { method: 'updatePlacementLoadStatus'; success: Flag; adUnitName: Placement }
  | { method: 'afterView' | 'afterClick'; adUnit: { trackP: string } }
  /** How a video has ended: watched, closed too early, or not shown at all. */
  | { method: 'grantVideoReward' | 'rewardedVideoClosed' | 'rewardedVideoViewFail' }
  /** The same for an advert between puzzles. */
  | { method: 'interstitialAdDismiss' | 'interstitialAdViewFail' }
);

interface AdvertSession {
  mediationType: string;
  /** As "sessionData" has told them. */
  maxVariants: { bv: unknown; itv: unknown; rvv: unknown };
  /** Whether it is the day's first. */
  isFirstSession: boolean;
  /** Days since the game was installed. */
  calendarDay: number;
  buildNum: number;
  historicClientInfo?: Json<{ initHistoric: boolean }>;
}

/* ————— The maker's other games ————— */

interface OtherGamesCalls {
  /** Which of these games are on the phone, by their ids. Both lists stand with commas, in the same order. */
  getInstalledApps?(args: { bundleIds: string; gameIds: string }): (number | string)[];
  /** The same for other apps, joined by "^": whether there is any. */
  areAnyOfTheAppsAvailable?(args: { listOfApps: string }): boolean;
  launchAnotherApp?(args: { bundleId: string }): void;
  /** What the games on one phone tell each other. Answer by "processSharedData". */
  gettingSharedData?(args: { iosGameIds?: string; androidBundleIds?: string; androidGameIds?: string }): void;
  shareDataBetweenGames?(args: { crossGameProgress: string; allGamesData: string }): void;
  /** When the app may remind the player of the day's quests, from when on in unix seconds. */
  updateQuestNotifs?(args: {
    dailyQuestUnlockTime: UnixSeconds;
    shouldShowDailyQuestNotif: boolean;
    isDailyQuestCompleted: boolean;
  }): void;
  /**
   * iPhone: shows a game's page in the App Store over the game, with the signature that says who has led there. It is only
   * asked for by servers that give such signatures.
   */
  redirectForSKAds?(args: {
    version: string;
    target: string;
    adn: string;
    camp: string;
    ts: string;
    sign: string;
    source: string;
    nonce: string;
    flutter: true;
    fidelity: string;
  }): void;

  /** The films about them, which the game can show where advertisers have none. `args` is a JSON record, percent-encoded. */
  QVXpromoAds?(args: { method: 'initComplete' | 'grantVideoReward' | 'closeRewardedVideo'; args: string }): void;
  /** The game is about to show one, and waits for the answer: the app may have to make room. */
  initializeCustomView?(): void;
}

type OtherGamesMessage =
  | {
      route: 'vexo';
      controller: 'quests';
      action: 'processSharedData';
      params: Json<{ allGamesData: string; crossGameProgress: string }>;
    }
  /** Has the game fetch films. It tells by "initComplete" whether there are any, as `creativesAvailable`. */
  | {
      route: 'QVXpromoAds';
      action: 'init';
      /** 0 on Android, 1 on an iPhone. */
      platform: number;
      hostGameId: string;
      isTablet?: boolean;
      isStaging?: boolean;
      isLAT?: boolean;
      adId?: string;
    }
  /** Shows one. `phylumString` says on which occasion, for the statistics. */
  | { route: 'QVXpromoAds'; action: 'showPlacement'; phylumString?: string }
  /** The player may have installed another game. */
  | { route: 'QVXpromoAds'; action: 'onAppResume' };

/* ————— Support and privacy ————— */

interface HelpCalls {
  /** What the player has told the support. */
  updateNameEmail?(args: { email: string; name: string }): void;
  acceptPrivacyPolicy?(): void;
  /** How far the player's requests about their own data are: the whole record of `lib/features/help/MyDataApp.ts`. */
  data_privacy?(args: Json<object>): void;
}

type HelpMessage =
  /** The player wants to keep their account after all. */
  | { route: 'data_privacy'; action: 'sendCancelDeletionRequest' }
  /** The same by logging in to it. */
  | { route: 'data_privacy'; action: 'checkAndSendCancelDeletionRequestOnLogin'; refId: string; gid: string }
  /** Asks the servers at once how far the requests are. */
  | { route: 'data_privacy'; action: 'updateDataRequestStatus' }
  /** Open the help centre, one of its answers, a conversation with the support, or the privacy policy. */
  | ({ route: 'helpCenter' | 'helpBot' | 'privacy' } & Identity)
  | ({ route: 'helpCenterSuggestion'; issue: string } & Identity);

/** Who plays which game, for all that an app opens in the game's place. What is missing stays as it was. */
interface Identity {
  /** The player's id, and the one for statistics. */
  r?: string;
  tr?: string;
  /** The game's number, and the phone: "0" is Android, "1" an iPhone. */
  g?: string;
  c?: string;
  theme?: string;
  /** What the servers know the player by, in an app that only shows parts of the game. */
  pi?: string;
  gi?: string;
  email?: string;
  createdAt?: string;
}

/*
 * ————— What the app opens by itself —————
 *
 * Clubs, a letter hunt and small games, which the game draws in its own place, and a store. Each is the app's to offer:
 * without a message, none of them is ever seen. `host/apps/` plays the app's part of all of them.
 */

type InventoryMessage =
  /**
   * Gives the player something, or takes it where the number is below 0. The same `id` counts once: say it again until the
   * saved game has noted it (`host/inventory.ts`).
   */
  {
    route: 'native';
    action: 'changeInventory';
    id: string;
    coins?: number;
    normalHints?: number;
    burstHints?: number;
    windHints?: number;
  };

interface StoreCalls {
  /** What the player taps in the app's own store. */
  startPurchase?(args: { name: string; type: string; puzzle: string }): void;
  showVideo?(): void;
  showOfferwall?(): void;
}

type StoreMessage =
  | { route: 'store'; action: 'initStore'; storeConfig: Json<StoreLook> }
  /** Opens it: packs by number or name, in their order. With `ftue` "0" it explains itself. */
  | {
      route: 'store';
      action: 'showStoreScreen';
      data: Json<Record<string, StorePack>>;
      coin: string;
      ftue?: string;
      trackKingdom?: string;
    }
  /** The player's coins have changed while it is open. */
  | { route: 'store'; action: 'coinUpdate'; updateCoin: string; coinEarned: string };

/** Texts, and pictures below the base address and the game's number. */
export interface StoreLook {
  heading?: string;
  earnText?: string;
  offerText?: string;
  textFont?: string;
  offerBtn?: string;
  earnBtn?: string;
  packageBtn?: string;
  imageUrlBase?: string;
  coinImageUrl?: string;
  gradientImageUrl?: string;
  ftueImageUrl?: string;
  ftueContent?: string;
  bestValueImageUrl?: string;
  bestValueText?: string;
}

export interface StorePack {
  name: string;
  type: string;
  /** A whole address. */
  imageUrl: string;
  qty: string;
  price: string;
  packDescription?: string;
  /** "1" for the best value. */
  purchaseTag?: string;
}

interface ClubCalls {
  /** What becomes of the player's club. `rank` is 1 for the leader, 10 for a member. */
  team?: {
    createTeam(args: ClubMembership & { id: string; creationPrice: string }): void;
    joinTeam(args: ClubMembership & { id: string }): void;
    syncTeam?(args: ClubMembership): void;
    updateTeam?(args: { name: string; badge: string }): void;
    leaveTeam(): void;
    /** The player wants more coins. */
    openStore(): void;
    /** The player has asked their club for hints, and may do so again then. */
    giftRequest(args: { nextRequestAt: UnixSeconds }): void;
    /** The player takes the hints that others have given for their request with this end: give them by "changeInventory". */
    giftClaim(args: { gift: string; count: number; expiry: UnixSeconds }): void;
  };
  /** Carries the chat between its server and the game. */
  chat?: {
    /** Comes into a group. Deliver what was said after this moment, or after this number. */
    connect(args: {
      userId: string;
      server: string;
      password: string | null;
      roomName: string;
      lastGroupMessageAt: string;
      lastGroupMessage: string;
    }): void;
    presenceUnavailable(): void;
    /** Comes back by "mucMessageReceived" like all others: only then the game shows it. */
    sendMessageToGroup(args: { message: string }): void;
  };
  /** The player's friends from linked networks, by the numbers of the fields in `wire/records/ContactList.ts`. */
  contacts?(args: Json<object>): void;
}

interface ClubMembership {
  name: string;
  badge: string;
  joinedAt: UnixSeconds;
  rank: number;
}

/** Addresses in the chat are "room@service/player", or "player@service". */
type ClubMessage =
  /** First of all: who plays. */
  | ({ route: 'config' } & Identity)
  | ({ route: 'team'; action: 'sui' } & PlayerInfo)
  /** The player's club; empty without one. */
  | { route: 'team'; action: 'sti'; teamId: string }
  /** Opens the clubs. */
  | { route: 'team'; action: 'sst'; teamConfig: Json<ClubRules> }
  /** Opens all conversations. */
  | { route: 'chat'; action: 'open' }
  /** With the number of the last message. Where the game has a higher one, the servers went back to older records. */
  | { route: 'chat'; action: 'mucRoomJoined'; number?: number }
  /** Somebody has come into the group ("true") or has left it. */
  | { route: 'chat'; action: 'mucPresence'; from: string; body: string }
  /** With a number from 1 on, a message may be delivered again. */
  | { route: 'chat'; action: 'mucMessageReceived'; from: string; body: string; number?: number }
  | { route: 'chat'; action: 'messageReceived'; from: string; body: string }
  | { route: 'chat'; action: 'messageSent'; to: string; body: string }
  /** Asks or gives for the player. */
  | { route: 'gift'; action: 'ask'; category: string; gift: string; expiry: UnixSeconds; numGifts: number }
  | { route: 'gift'; action: 'give'; category: string; gift: string; from: string; expiry: UnixSeconds }
  /**
   * What is open in the player's club, for whoever knows more than a phone's chat: requests that they can help with, and
   * their own until they have taken what they got; and when they may ask again.
   */
  | { route: 'gift'; action: 'requests'; requests: HintRequest[]; nextRequestAt: UnixSeconds }
  /** How clubs are found that may suit the player. */
  | { route: 'matchmaking'; action: 'smi'; numMatchmaking: string; matchmakingConfig: Json<Matchmaking[]> }
  | { route: 'contacts'; action: 'setUserConfig'; userInfo: Json<PlayerInfo> }
  /** Asks the servers for friends, once a day at most. */
  | { route: 'contacts'; action: 's' }
  /** Under which name the servers reach this phone, for news from the club. */
  | { route: 'push_notif'; action: 'updateFirebaseId'; firebaseId: string; syncId: string }
  | {
      route: 'push_notif';
      action: 'sendPushNotif';
      syncId: string;
      message: string;
      sender: string;
      notifType: string;
    };

/** What is missing stays as it was; null clears it. */
export interface PlayerInfo {
  refId?: string | null;
  flutterGameShortName?: string | null;
  trackingId?: string | null;
  theme?: string | null;
  infoHash?: string | null;
  createdAt?: string | null;
  email?: string | null;
  name?: string | null;
  userName?: string | null;
  country?: string | null;
  picId?: string | null;
  chatPassword?: string | null;
  fbId?: string | null;
  fbAccessToken?: string | null;
  fbPermissions?: string | null;
  /** The player's accounts in linked networks, and these networks: two lists with commas, in the same order. */
  connectQvIds?: string | null;
  connectNetworks?: string | null;
  gid?: number | null;
  trackingClient?: number | null;
  network?: number | null;
  score?: number | null;
}

/** All of it is texts. Lists are joined by ":", lengths are seconds. */
export interface ClubRules {
  /** The player's coins, and what a new club costs. */
  cash: string;
  creationPrice?: string;
  /** What a club may ask of those who join, and what these scores are called. */
  minScores: string;
  scoreText?: string;
  maxMembers: string;
  matchmakingId: string;
  /** The emblems on offer. */
  teamBadges: string;
  defaultTeamBadge?: string;
  /** The background, by its name on the content server. */
  bg?: string;
  /** Stands in for whoever has left the club. */
  defaultPic?: string;
  defaultPicNetwork: string;
  /** Members give each other hints: which, how many, how often, and how many the player has. No limit below 1. */
  giftType?: string;
  numGiftsPerRequest: string;
  giftRequestExpiry: string;
  giftRequestCoolDown: string;
  nextGiftRequestAt: string;
  giftCurInventory: string;
  giftInventoryLimit: string;
  /** "true" when the player knows the clubs. */
  isTeamPopupFtueShown?: string;
  /** Empty: the club opens on its chat. */
  openSource?: string;
}

/** Somebody asks their club for hints. */
export interface HintRequest {
  /** The player who asks. With its end, this names the request. */
  from: string;
  expiry: UnixSeconds;
  /** What they ask for, and how many. */
  gift: string;
  count: number;
  /** Who has given one, in their order. */
  givers: string[];
}

export interface Matchmaking {
  /** The groups; and where to look when there are still too few. */
  keys?: string[];
  fallbackKeysSequence?: string[];
  /** How much of the list comes from each group, 1 being all of it. */
  keysDist?: Record<string, number>;
  /** Bounds and weights by which a candidate gets its group. */
  scoresRange?: number[];
  scoresMultiplier?: number[];
  maxMatches?: number;
  minMatches?: number;
  addMatchFunc?: 'ADD_TEAM_IN_MATCH';
  matchDetailsFunc?: 'GET_TEAM_MATCH_DETAILS';
}

/** A game has all that it needs, and can be opened. */
type InitComplete = (args: { gameName: string }) => void;

interface TimedGameCalls {
  initComplete: InitComplete;
  /** A round is over. Answer by "lbLite" and "update_data". */
  handleMiniGamesData(args: {
    eventType: string;
    ticketsLeft: number;
    score: number;
    wordsSolved: number;
    longestWordFound: number;
    invalidWordsCount: number;
  }): void;
  /** There is time for an advert. */
  playInterstitial(args: { gameName: string }): void;
  /** A video pays for the next round: show one, and say "onreward_complete". */
  startRewardedVideo(): void;
  /** Takes a ticket or the coins for the next round, unless a video was started for it. */
  onPlayAnotherAction(): void;
  /** Letter Rush only: what the servers have answered to "fetchRequest" and "refreshRequest". */
  respHandler?(args: { eventType: string; resp: Json<object> }): void;
}

interface SmallGamesCalls {
  /** What "init" has asked for is on the phone, or can't be had. */
  QVContent?: { updateQVContentCheckAndDownloadStatus(): void };
  WordSearch?: TimedGameCalls;
  LetterRush?: TimedGameCalls;
  Boggle?: TimedGameCalls;
  VirezOdaruv?: {
    initComplete: InitComplete;
    /** The player has come to the top of the ladder. They see it two seconds later. */
    ladderComplete(): void;
  };
  GuessTheBlank?: { initComplete: InitComplete };
  LetterHunt?: {
    initComplete: InitComplete;
    assetsDownloaded(): void;
    /** The player has painted an object of the scene. It is counted from 0. */
    objectRevealed(args: {
      objectIndex: number;
      objectsRevealedInStageCount: number;
      objectsRevealedInSceneCount: number;
    }): void;
  };
  /** The map of all countries, opened by "llp". */
  LLP?: { initComplete: InitComplete };
}

export type TimedGame = 'WordSearch' | 'LetterRush' | 'Boggle';
export type Quiz = 'VirezOdaruv' | 'GuessTheBlank';

/** Each game: first its puzzles ("QVContent"), then "init", "config", "open". */
type SmallGamesMessage =
  /** Fetches the puzzles of the games that are named: 1 behind each. */
  | {
      route: 'QVContent';
      action: 'init';
      word_search?: 1;
      anagram?: 1;
      boggle?: 1;
      guess_right_word?: 1;
      guess_the_clue?: 1;
      sudoku?: 1;
    }
  | { route: TimedGame | Quiz; action: 'init' }
  | {
      route: TimedGame;
      action: 'config';
      ticketsRequiredToPlay?: number;
      coinsRequiredToPlay?: number;
      /** In seconds: how long a round takes, and after how long a hand shows a new player a word. */
      eventTime?: number;
      ftuePlayDelay?: number;
      tournamentName?: string;
      fontFamily?: string;
    }
  | {
      route: TimedGame;
      action: 'open';
      currentTickets: number;
      /** Of the event. */
      endTimeStamp: UnixSeconds;
      miniEventId: string;
      puzzleTheme: string;
    }
  /** What another round costs: nothing on offer is 0, a ticket 1, coins 2, a video 3. */
  | { route: TimedGame; action: 'update_data'; icon?: number; curCoins?: number; enablePlayAnother?: boolean }
  | { route: TimedGame; action: 'onreward_complete' }
  /** The player has won a ticket. */
  | { route: TimedGame; action: 'showToaster'; data: Json<{ showToaster: boolean }> }
  | { route: TimedGame; action: 'lbLite'; data: Json<Standing> }
  /** Asks the servers for the event's leaderboard. Without `data`, it is the last one's. */
  | { route: 'LetterRush'; action: 'fetchRequest' | 'refreshRequest'; data?: Json<object>; refreshEndPoint?: string }
  | { route: Quiz; action: 'config'; eventTime?: number; tournamentName?: string; fontFamily?: string }
  | { route: Quiz; action: 'open' }
  | { route: 'LetterHunt'; action: 'init'; config: Json<Hunt> }
  | ({ route: 'LetterHunt'; action: 'config' } & Hunt)
  | { route: 'LetterHunt'; action: 'download_assets' }
  | { route: 'LetterHunt'; action: 'open'; info: Json<HuntOpening> }
  /** Gifts for the stage that begins. */
  | { route: 'LetterHunt'; action: 'update_data'; autoRevealData: HuntLetter[] }
  /** The hunt is over. */
  | { route: 'LetterHunt'; action: 'expire' }
  | ({ route: 'llp' } & Identity);

/** How the player stands after a round. */
export interface Standing {
  /** Whether there is anything to show. */
  state?: boolean;
  isEligibleForRankChangeAnimation?: boolean;
  prevRank?: number;
  currRank?: number;
  prevScore?: number;
  currScore?: number;
  /** Without it, the game promises rewards to the first three: the app pays them when the event is over. */
  lBLiteFootertext?: string;
  userName?: string;
  /** The best first. The player's own row is only a place. */
  leaderBoardData?: { Username: string; Score: number }[];
}

export interface Hunt {
  wordsPerStage?: number[];
  /** The words, in the order of the scene's objects. */
  objectOrder?: string[];
  /** Two animations, which the app has put on the device itself. */
  filePathForMainScene?: string;
  filePathForSceneComplete?: string;
  /** −1 for none. */
  eventEndTimestamp?: UnixSeconds;
  /** What the gift box has pictures of, and what is in it: {"c": "150"} for coins, "nhi", "bhi" and "phi" for hints. */
  possibleRewardTypes?: string[];
  rewards?: Record<string, string>;
}

/** One letter of one word, both counted from 0. */
interface HuntLetter {
  wordIndex: number;
  letterIndex: number;
}

export interface HuntOpening {
  trackingPhylum?: string;
  trackingClass?: string;
  /** Gifts, and what the player has won since the last time. */
  autoRevealData?: HuntLetter[];
  lettersCollected?: HuntLetter[];
  shouldPlaySounds?: boolean;
}

/* ————— For an app that only shows parts of the game, as modules of its own ————— */

interface ModuleCalls {
  /** A row for the statistics: seven words, from the general to the special, and a count. */
  sendTrackingFlutter?(args: Record<'k' | 'p' | 'c' | 'o' | 'f' | 'g' | 's' | 'co' | 'app', string>): void;
  vexoCloseFlutter?(args: { src: string }): void;
  /** Calls one of the app's functions by its name. `args` is a JSON record, percent-encoded. */
  onVexoModuleInteracted?(args: { method: string; args: string }): void;
}

export type Calls = LifeCalls &
  PhoneCalls &
  PurchaseCalls &
  QuestionCalls &
  LoginCalls &
  CountingCalls &
  AdvertCalls &
  OtherGamesCalls &
  HelpCalls &
  StoreCalls &
  ClubCalls &
  SmallGamesCalls &
  ModuleCalls;

export type Message =
  | LifeMessage
  | PhoneMessage
  | QuestionMessage
  | LoginMessage
  | CountingMessage
  | AdvertMessage
  | OtherGamesMessage
  | HelpMessage
  | InventoryMessage
  | StoreMessage
  | ClubMessage
  | SmallGamesMessage;
