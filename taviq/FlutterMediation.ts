import type { ArgsOf } from '../platform/contractTypes.ts';
import type { Section } from '../platform/record.ts';
import * as Mediation from './Mediation.ts';
import * as MediationConsent from './MediationConsent.ts';
import * as Runtime from './Runtime.ts';
import * as Util from './Util.ts';

/* Speaks with the game: hands its wishes to the app's adverts, and tells it what became of them. */

/** What the game starts its adverts with. */
export interface AdsConfig {
  updatePlacementLoadStatus(isLoaded: boolean, placement: string): void;
  /** The player has watched a video to its end. */
  grantVideoReward(): void;
  rewardedVideoClosed(): void;
  rewardedVideoViewFail(): void;
  interstitialAdDismiss(): void;
  interstitialAdViewFail(): void;
  /** Answers by "grantConsent" or "revokeConsent". */
  checkAndGrantMediationConsent(): void;
  afterViewCallback(adUnit: Section): void;
  afterClickCallback(adUnit: Section): void;
  calendarDayNum: number;
  buildNum: number;
  /**
   * What is switched on, and how it is tuned: {"initPCB": true, "pcbRuntimes": "…"}. PCB and PCFIT are ceilings for the prices
   * of banners and interstitials; DT and EC are for players of the DT build, and for those who are new.
   */
  maxPCBObj: Section;
  maxDTObj: Section;
  maxECObj: Section;
  maxPCFITObj: Section;
  historicClientInfo: Section;
}

type Request = ArgsOf<'mediation'>;

let game: Partial<AdsConfig> | undefined;
let isSdkThere = false;
/** The player's variants: banners, interstitials, videos. */
let maxVariantsInfo: unknown = {};
/** Whether a video that plays, or has just ended, was started by the game. */
let isRewardedPlayStarted = false;

export function isGameThere(): boolean {
  return game !== undefined;
}

const gameCalls: Record<string, (request: Section) => unknown> = {
  init({ config }) {
    if (game) return;
    game = config as Partial<AdsConfig>;
    startSession();
  },
  updateMediationSessionInfo({ maxExpInfo }) {
    maxVariantsInfo = maxExpInfo ?? maxVariantsInfo;
  },
  checkMediationConsent: () => game?.checkAndGrantMediationConsent?.(),
  grantConsent: () => MediationConsent.tell(true),
  revokeConsent: () => MediationConsent.tell(false),
  isAnyPlacementAvailable: ({ placementNames }) =>
    isDone('isAnyPlacementAvailable', { colonSeparatedPlacementNames: placementNames }),
  showAnyRVPlacementAvailable: (request) => isDone('showAnyRVPlacementAvailable', request),
  showAnyITPlacementAvailable: (request) => isDone('showAnyITPlacementAvailable', request),
  showPlacement: (request) => passOn('showPlacement', request),
  hidePlacement: (request) => passOn('hidePlacement', request),
  setQVRewardedPlayStarted({ val }) {
    isRewardedPlayStarted = val === true;
  },
  getQVRewardedPlayStarted: () => isRewardedPlayStarted,
  showMediationDebugger: () => Util.makeNativeCall({ a: 'showMediationDebugger' }),
  sendITAvailableTracking: (request) => passOn('sendITAvailableTracking', request),
  setTimeForNextInterstitial: ({ timeInSeconds }) =>
    Util.makeNativeCall({ a: 'setTimeForNextInterstitial', timeInSeconds: `${timeInSeconds}` }),
  onPuzzleClearSendData: ({ puzzleType, puzzleClearTime }) =>
    Util.makeNativeCall({
      a: 'onPuzzleClearSendData',
      puzzleType: `${puzzleType}`,
      puzzleClearTime: `${puzzleClearTime}`,
    }),
};

/** What the game says is what the app wants to hear. */
function passOn(a: Request['a'], request: Section): Promise<unknown> {
  return Util.makeNativeCall({ a, ...request } as Request);
}

async function isDone(a: Request['a'], request: Section): Promise<boolean> {
  return (await passOn(a, request)) === true;
}

export function handleFlutterGameCall({ action, method, ...request }: Section): unknown {
  return gameCalls[`${method}`]?.(request);
}

const nativeEvents: Record<string, (message: Section) => void> = {
  nativeInitDone() {
    isSdkThere = true;
    startSession();
  },
  updatePlacementLoadStatus: ({ success, adUnitName }) =>
    game?.updatePlacementLoadStatus?.(`${success}`.toLowerCase() === 'true', `${adUnitName}`),
  afterView: ({ adUnit }) => game?.afterViewCallback?.((adUnit ?? {}) as Section),
  afterClick: ({ adUnit }) => game?.afterClickCallback?.((adUnit ?? {}) as Section),
  grantVideoReward: () => game?.grantVideoReward?.(),
  rewardedVideoClosed: () => game?.rewardedVideoClosed?.(),
  rewardedVideoViewFail: () => game?.rewardedVideoViewFail?.(),
  interstitialAdDismiss: () => game?.interstitialAdDismiss?.(),
  interstitialAdViewFail: () => game?.interstitialAdViewFail?.(),
};

export function handleFlutterNativeCall(message: Section): void {
  nativeEvents[`${message.method}`]?.(message);
}

/** When both the game and the app's adverts are ready. Later sessions are the app's to begin. */
async function startSession(): Promise<void> {
  if (!game || !isSdkThere) return;
  // Without the servers' word, the app would get no adverts to load.
  await Runtime.isKnown;
  Mediation.updateSessionInfo({
    mediationType: 'max',
    maxVariants: maxVariantsInfo,
    isFirstSession: Mediation.isFirstToday(),
    calendarDay: game.calendarDayNum,
    buildNum: game.buildNum,
    pcbInfo: game.maxPCBObj,
    dtInfo: game.maxDTObj,
    ecInfo: game.maxECObj,
    pcfitInfo: game.maxPCFITObj,
    historicClientInfo: game.historicClientInfo,
  });
}
