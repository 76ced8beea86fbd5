import { signal } from '@preact/signals';
import { int, layout, may, type Section } from '../../../platform/record.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as Log from '../../core/Log.ts';
import * as Util from '../../core/Util/index.ts';
import * as EconomySpecific from '../../game/EconomySpecific.ts';
import * as GameController from '../../game/GameController/index.ts';
import { Rewards } from '../../game/model/Rewards.ts';
import * as GameAds from './GameAds/index.ts';

/* The outro offers a reward for watching a video: to whom, how often, and what. */

const saved = layout({
  /** The puzzle with the last offer; −1 is none. */
  lastW2eOutroPuzzle: may('lwp', int, -1),
});
/** As it is saved. */
export const record = saved.empty();

// The servers may set these.
let unlockPuzzleForW2eOutro = 10;
/** The first day of each group of players, counted from when their account was created. */
let cohort: readonly number[] = [0, 8, 15, 31, 60, 121];
/** How many puzzles each group solves from one offer to the next. */
let gapForW2eOutro: readonly number[] = [4, 4, 4, 4, 4, 4];
/** 0 boosts normal hints, 1 brings wind hints, and 2 pays coins. */
export let rewardType = 0;
/** In minutes. */
export let w2eOutroRewardDuration = 15;
/** Whether these videos count for the daily quests, and towards the limit for all videos: 0 or 1. */
export let dqFlagForW2e = 1;
export let w2eOutroAdsCooldownFlag = 1;

let isAdAvailable = false;
/** The puzzle that opens without an advert, as the player has watched a video; −1 is none. */
export const interstitialPuzzleNumberForW2eOutro = signal(-1);

export function saveData(): Section {
  return saved.write(record);
}

export function loadData(section: Section): void {
  Object.assign(record, saved.read(section));
}

function getVariant(): number {
  return ExperimentManager.getChosenVariant('w2e_outro');
}

/** These players also have hints' prices and a country's reward of their own. */
export function w2eOutroRuntime(): void {
  const variant = getVariant();
  if (variant !== 1 && variant !== 2) return;
  const [level, days, gaps, type, minutes, country, normal, wind, quests, limit, burst] = QVRuntime.getFields(
    `w2eo${variant}`,
  );
  unlockPuzzleForW2eOutro = number(level) ?? unlockPuzzleForW2eOutro;
  cohort = numbers(days) ?? cohort;
  gapForW2eOutro = numbers(gaps) ?? gapForW2eOutro;
  rewardType = number(type) ?? rewardType;
  w2eOutroRewardDuration = number(minutes) ?? w2eOutroRewardDuration;
  dqFlagForW2e = number(quests) ?? dqFlagForW2e;
  w2eOutroAdsCooldownFlag = number(limit) ?? w2eOutroAdsCooldownFlag;
  const { countryCompleteReward, normalHintCost, windHintCost, burstHintCost } = GameController;
  countryCompleteReward.value = number(country) ?? countryCompleteReward.peek();
  normalHintCost.value = number(normal) ?? normalHintCost.peek();
  windHintCost.value = number(wind) ?? windHintCost.peek();
  burstHintCost.value = number(burst) ?? burstHintCost.peek();
}

function number(field?: string): number | undefined {
  return field === undefined ? undefined : Util.safeInt(field);
}

/** "0-8-15"; nothing, when it is damaged. */
function numbers(field = ''): number[] | undefined {
  return /^\d+(-\d+)*$/.test(field) ? field.split('-').map(Number) : undefined;
}

/** The last answer is found: there is time to ask until the outro comes. */
export async function isAdsAvailable(): Promise<void> {
  isAdAvailable = false;
  isAdAvailable = await GameAds.isVideoAvailable();
}

/** Asked once for each solved puzzle, while it is still the current one. */
export function shouldShowW2eOutro(): boolean {
  if (getVariant() < 1) return false;
  const obstacle = findObstacle();
  if (obstacle) Log.d(`w2e_outro: ${obstacle}`);
  else record.lastW2eOutroPuzzle = GameController.getCurrentPuzzleLevel();
  return obstacle === undefined;
}

function findObstacle(): string | undefined {
  const level = GameController.getCurrentPuzzleLevel();
  const last = record.lastW2eOutroPuzzle;
  if (!isAdAvailable) return 'video ad is not available';
  if (level < unlockPuzzleForW2eOutro) return `unlock puzzle not reached ${level - 1}`;
  if (GameController.isLastOfCountry()) return 'country complete animation';
  if (!Util.isOnline()) return 'not showing w2e_outro because offline';
  if (last !== -1 && level - last < getGap()) return `frequency not met ${level - last}`;
  if (w2eOutroAdsCooldownFlag !== 0 && GameAds.getIsW2eLimitReached()) return 'video limit reached';
}

function getGap(): number {
  const days = Util.getDOfUser();
  return gapForW2eOutro[cohort.findLastIndex((first) => first <= days)] ?? gapForW2eOutro.at(-1) ?? 0;
}

/** The video was watched to its end. */
export function grantW2eOutroReward(): void {
  const rewards = new Rewards();
  if (rewardType === 2) rewards.addReward('coins', GameAds.rewardCoins.peek());
  else rewards.addReward(rewardType === 1 ? 'autoWindHint' : 'boostedNormalHint', w2eOutroRewardDuration);
  EconomySpecific.grantReward(rewards, 'w2e');
}
