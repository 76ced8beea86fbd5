import type { Section } from '../../../../platform/record.ts';
import { breathe } from '../../../../platform/stillness.ts';
import * as Vexo from '../../../../vexo/Vexo.ts';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as User from '../../../core/identity/User/index.ts';
import * as Log from '../../../core/Log.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as Settings from '../../../core/Settings.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPCountryData from '../../../game/model/LLPCountryData.ts';
import * as VexoFeatures from '../VexoFeatures.ts';
import { getCallbacks } from './callbacks.ts';
import { getBaseParams, getProgressParams } from './params.ts';
import { getQuestTypeParams } from './questTypes.ts';

/* Starts the network package, and starts it again when another account takes the player's place. */

const GAME_ID = 27;

/** Gives the package what it needs of the game, before anybody else speaks to it. */
export function startPackage(): void {
  Vexo.init({ settings: Settings.get(), showToast: Util.showToast, save: GameController.saveData });
}

let isInitCalled = false;
/** The package has answered. */
let isInitSuccess = false;

/** Called whenever something arrives that it needs; once all is there, it starts. */
export async function init(): Promise<void> {
  const isReady =
    GameController.initDone.peek() && LLPCountryData.isDataLoaded && QVRuntime.localDataAvailable && User.getSyncId();
  if (isInitCalled || !isReady) return;
  isInitCalled = true;
  updateExperiments();
  // The answer to a login brings enough without it. But the wall of games comes before the first screen, or not at all.
  if (!VexoFeatures.record.isAdwallDue) await breathe();
  const [init, initAdwall] = await Promise.all([getInitParams(), getAdwallParams()]);
  const params = { ...getBaseParams(Util.isOnlineFlutter()), init, ...getProgressParams(), initAdwall };
  // The values stay out of the log: some prove who the player is.
  Log.d(`vexo init params ${Object.keys({ ...params, ...init })}`);
  Vexo.route({ controller: 'quests', action: 'initialize', ...params });
}

export function acknowledgeInit({ initComplete }: Section): void {
  if (initComplete !== 1) return;
  isInitSuccess = true;
  // The package has its files in the step after this one.
  queueMicrotask(() => early.splice(0).forEach(onceStarted));
}

/** What the package must hear, and wouldn't yet. */
const early: (() => void)[] = [];

export function onceStarted(tell: () => void): void {
  if (isStarted()) tell();
  else early.push(tell);
}

/** Whether the package runs. */
export function isStarted(): boolean {
  return isInitCalled && isInitSuccess;
}

/** The package hears of no other experiments. */
export function updateExperiments(): void {
  if (!isInitCalled) return;
  const names = ['adwall', 'vexoSingleTapInstallV2'];
  const experimentsInfo = Object.fromEntries(names.map((name) => [name, ExperimentManager.getChosenVariant(name)]));
  Vexo.route({ controller: 'experiments', action: 'update', experimentsInfo });
}

/** Begins anew for another account, with the progress of this device or with the servers'. */
export function resetInGameQuestsData(isProgressKept: boolean): void {
  onceStarted(() => {
    const { record } = VexoFeatures;
    // The servers may have answered twice since.
    if (!record.shouldCallResetInGameQuestData) return;
    record.shouldCallResetInGameQuestData = false;
    if (!isProgressKept) record.claims = '';
    Vexo.route({ controller: 'quests', action: 'resetQuestData', progressRetentionState: isProgressKept ? 1 : 0 });
    isInitCalled = false;
    isInitSuccess = false;
    GameController.saveData();
    init();
  });
}

async function getInitParams(): Promise<Section> {
  const [country, osVersion, deviceId, build] = await Promise.all([
    Util.getCountry(),
    Util.getOsVersion(),
    Util.getDeviceId(),
    Util.getBuildVersion(),
  ]);
  // A player of whom nobody knows better doesn't want to be tracked.
  const isLimited = GameController.puzzleData.limitAdTracking ?? true;
  const adjustId = User.getAdjustId();
  const adId = isLimited ? adjustId : User.getAdvertiserId();
  const variant = ExperimentManager.getChosenVariant('qc_ab');
  return {
    gameId: GAME_ID,
    clientId: Number(Util.getPlatformID()),
    refId: User.getSyncId(),
    isLat: isLimited && adjustId === '',
    isLatWithoutAdjust: isLimited,
    adId,
    nativeAdId: adId,
    xpromoId: (isLimited ? adjustId : ownId(deviceId)) ?? '',
    isAttEligible: Util.isIOS() && Util.safeInt(osVersion.split('.')[0]) >= 14,
    iosVersion: multiDecimalDoubleParse(osVersion),
    skAdsEnabled: true,
    skAdsViewThrough: true,
    country,
    build: Util.safeInt(build),
    maxCoins: 99_999,
    baseFile: 'word_velk_search_quests.json',
    isTablet: Util.isTablet(),
    questVersion: Object.fromEntries(
      ['vexo_qc_ab_0', 'vexo_qc_ab_1', 'vexo_qc_ab_2'].map((name) => [
        name,
        Util.safeInt(QVRuntime.getRawRuntime(name)),
      ]),
    ),
    questAllocation: variant === 0 ? 'control' : `var${variant}`,
    /** The quest centre looks as the servers want it. */
    vexoCustomisableQCVariant: 1,
    gameUserHashInfoParams: User.getGameUserInfoHashParams({}),
    gameSpecificAppBarHeight: getTopAppBarHeight(),
    callbacks: getCallbacks(),
    questTypeParams: getQuestTypeParams(),
    genericMetric: -1,
    claims: VexoFeatures.record.claims,
  };
}

/** By which the maker's games know each other's players on one device. */
function ownId(deviceId: string): string | undefined {
  return Util.isAndroid() ? GameController.puzzleData.advertiserId : deviceId;
}

/** "16.4.1" is 16.4. */
function multiDecimalDoubleParse(version: string): string {
  return version.split('.').slice(0, 2).join('.');
}

/** In the quest centre's own units: a screen is 1920 of them high. */
function getTopAppBarHeight(): number {
  const height = Positioning.height.peek();
  if (!height) return 0;
  const padding = Positioning.getTopPadding() - Math.max(0, Positioning.paddingNotch.peek());
  return Math.trunc(((2 * padding + Positioning.getValueInPixel(130)) * 1920) / height);
}

async function getAdwallParams(): Promise<Section> {
  const [country, build] = await Promise.all([Util.getCountry(), Util.getBuildVersion()]);
  return {
    gameId: GAME_ID,
    gameName: 'Word Search',
    clientId: Number(Util.getPlatformID()),
    isTablet: Util.isTablet(),
    country,
    isPayer: GameController.puzzleData.isPayer,
    installTime: Util.safeInt(User.getCreated()),
    enableAutoTrigger: true,
    viewEnabled: true,
    build: Util.safeInt(build),
    relayAdwallStateInfo: false,
  };
}
