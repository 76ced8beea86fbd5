import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUtil from '../../../game/GameUtil/index.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import { isInTest, rewardCoins } from './state.ts';

/* How the servers tune adverts. What they haven't set stays as it is here. */

/** How many puzzles are solved before the first advert between two of them, and then from one advert to the next. */
export let interstitialUnlockLevel = 25;
export let interstitialPuzzleFrequency = 2;
/** The least time between them, in seconds. */
export let interstitialCooldown = 180;

/** Videos are for players who have come to this level, or have fewer coins. */
export let w2eUnlockPuzzle = 14;
export let w2eWalletBallanceThreshold = 100;
/** In so many minutes there are so many videos. */
export let timeForW2eReset = 60;
export let w2eVideosLimit = 4;

let bannerUnlockLevel = 20;
/** 1 keeps banners from lower levels during the first launch alone. */
let bannerUnlockType = 0;

export function updateRuntimes(): void {
  updateW2eRuntimes();
  updateInterstitialRuntimes();
  updateBannerRuntimes();
}

function updateW2eRuntimes(): void {
  const [level, coins, minutes, videos, reward] = QVRuntime.getFields(isDtBuild() ? 'w2eddt' : 'w2ed');
  if (reward === undefined) return;
  w2eUnlockPuzzle = Util.safeInt(level);
  w2eWalletBallanceThreshold = Util.safeInt(coins);
  timeForW2eReset = Util.safeInt(minutes);
  w2eVideosLimit = Util.safeInt(videos);
  rewardCoins.value = Util.safeInt(reward);
}

/** Also after each puzzle: some values hold from a certain level on. */
export function updateInterstitialRuntimes(): void {
  const name = getInterstitialRuntime();
  const fields = QVRuntime.getFields(name);
  const [unlock, frequency, cooldown, last] = twofold.includes(name) ? pickByLevel(fields) : wholeNumbers(fields, 4);
  if (last === undefined) return;
  interstitialUnlockLevel = Util.safeInt(unlock);
  interstitialPuzzleFrequency = Util.safeInt(frequency);
  interstitialCooldown = Util.safeInt(cooldown);
}

function getInterstitialRuntime(): string {
  if (isDtBuild()) return ExperimentManager.getChosenVariant('taviq_interstitial_dt') === 1 ? 'iddt2' : 'iddt';
  const variant = ExperimentManager.getChosenVariant('taviq_interstitial');
  return variant >= 2 && variant <= 4 ? `idv${variant}` : 'id';
}

/** "10:125:2-3:180-120:0-0" has two values each: for the levels below 125, and for those from there on. */
const twofold = ['idv3', 'idv4', 'iddt2'];

function pickByLevel([unlock = '', cut, ...pairs]: string[]): string[] {
  const side = GameController.puzzleData.currentPuzzle < Util.safeInt(cut) ? 0 : 1;
  return [unlock, ...pairs.map((pair) => pair.split('-')[side] ?? '')];
}

function updateBannerRuntimes(): void {
  const variant = ExperimentManager.getChosenVariant('taviq_banner') === 2 ? 'bdv2' : 'bd';
  const [level, type, last] = wholeNumbers(QVRuntime.getFields(isDtBuild() ? 'bddt' : variant), 3);
  if (last === undefined) return;
  bannerUnlockLevel = Util.safeInt(level);
  bannerUnlockType = Util.safeInt(type);
}

export function mayPlayerSeeBanners(): boolean {
  if (!isInTest('taviq_banner') || NoAdsController.isNoAdsPackageBuyer.peek()) return false;
  const isNew = GameController.getCurrentPuzzleLevel() < bannerUnlockLevel;
  return !isNew || (bannerUnlockType === 1 && !GameUtil.isFirstLaunch);
}

/** The first so many, or none if one of them is damaged: read as 0, it would bring adverts to everybody. */
function wholeNumbers(fields: string[], count: number): string[] {
  const known = fields.slice(0, count);
  return known.every((field) => /^\d+$/.test(field)) ? known : [];
}

const isDtBuild = () => GameController.puzzleData.isInstalledFromDtBuild;
