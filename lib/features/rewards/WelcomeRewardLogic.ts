import { bool, int, layout, may, type Section } from '../../../platform/record.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as GameEconomy from '../../core/GameEconomy/index.ts';
import * as Log from '../../core/Log.ts';
import * as Util from '../../core/Util/index.ts';
import * as EconomySpecific from '../../game/EconomySpecific.ts';
import * as GameController from '../../game/GameController/index.ts';
import { Rewards } from '../../game/model/Rewards.ts';

/* A new player whose coins run low gets some, once. */

const saved = layout({
  hasUserEverReceivedWelcomeReward: may('herwr', bool),
  /** The popup has shown the gift, and the player hasn't taken it yet. */
  isRewardPending: may('irp', bool),
  /** The level on which the gift was last due; −1 for none. */
  surfacingPuzzle: may('wrsp', int, -1),
  /** A puzzle was solved, and nothing has come over the next one yet. */
  canSurface: may('cswr', bool),
});
let state = saved.empty();

/** The first and the last level on which players get the gift. On the last one, they may have more coins. */
const eligibilityPuzzle = 14;
let maxSurfacingPuzzle = 38;
let lowWalletBalanceLimit = 100;
let highWalletBalanceLimit = 500;
export let rewardCoins = 200;

export function saveData(): Section {
  return saved.write(state);
}

export function loadData(section: Section): void {
  state = saved.read(section);
}

export function updateRuntimes(): void {
  const [lastPuzzle, lowLimit, highLimit, coins] = QVRuntime.getFields('wr');
  if (lastPuzzle !== undefined) maxSurfacingPuzzle = Util.safeInt(lastPuzzle);
  if (lowLimit !== undefined) lowWalletBalanceLimit = Util.safeInt(lowLimit);
  if (highLimit !== undefined) highWalletBalanceLimit = Util.safeInt(highLimit);
  if (coins !== undefined) rewardCoins = Util.safeInt(coins);
}

/** A solved puzzle allows the popup; what has come over the next one ends that. */
export function setCanSurfaceWelcomeRewardPopup(canSurface: boolean): void {
  state.canSurface = canSurface;
  checkAndSetWalletAndPuzzleConditions();
  GameController.saveData();
}

export function shouldShowWelcomeReward(): boolean {
  const isValidExperiment = ExperimentManager.getChosenVariant('welcome_reward') >= 1;
  if (!isValidExperiment || !state.canSurface || state.hasUserEverReceivedWelcomeReward) return false;
  if (state.surfacingPuzzle < maxSurfacingPuzzle) return checkAndSetWalletAndPuzzleConditions();
  // It was due on the last level, and still is later, until the player has earned enough.
  if (GameEconomy.cash.peek() < highWalletBalanceLimit) return true;
  setWelcomeRewardSurfacingPuzzle(-1);
  return false;
}

/** Whether the gift is due on this level, which is noted then. */
function checkAndSetWalletAndPuzzleConditions(): boolean {
  const level = GameController.currentLevelToShow.peek();
  const isDue = !state.hasUserEverReceivedWelcomeReward && GameEconomy.cash.peek() < limitOn(level);
  if (isDue) setWelcomeRewardSurfacingPuzzle(level);
  return isDue;
}

/** Players with fewer coins get the gift. */
function limitOn(level: number): number {
  if (level === maxSurfacingPuzzle) return highWalletBalanceLimit;
  return level >= eligibilityPuzzle && level < maxSurfacingPuzzle ? lowWalletBalanceLimit : 0;
}

function setWelcomeRewardSurfacingPuzzle(level: number): void {
  state.surfacingPuzzle = level;
  Log.d(`welcome: ${level}`);
}

/** The player sees the gift. From now on it is theirs, even if the game ends before they take it. */
export function promise(): void {
  setWelcomeRewardSurfacingPuzzle(-1);
  state.isRewardPending = true;
  GameController.saveData();
}

/** The gift of a player whose game has ended before it was taken. */
export function handlePendingRewardClaim(): void {
  if (state.isRewardPending) grantReward();
}

/** Pays the gift, once. */
export function grantReward(): void {
  if (state.hasUserEverReceivedWelcomeReward) return;
  state.hasUserEverReceivedWelcomeReward = true;
  state.isRewardPending = false;
  EconomySpecific.grantReward(Rewards.parse(`${rewardCoins}`), 'welcome_reward');
  GameController.saveData();
}
