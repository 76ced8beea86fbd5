import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import { riverRaceEventObj } from './event.ts';
import { state } from './state.ts';

/** The finish. */
export const totalWheelsToCollect = 75;
export const totalUsersInRiverRace = 5;

/** The first puzzle for which players get a race. */
export let unlockPuzzle = 60;
/** In coins, from the first place on. */
export let rewardValues: readonly number[] = [150, 100, 50];

/**
 * The first puzzle; how many puzzles a day make a slow, a fair and a keen player, from and to, where −1 has no end; for
 * each of them how many wheels for how many puzzles; the coins. Without the servers' values this holds.
 */
const defaultRuntimeString = '60:0_10^11_20^21_-1:4^15-3^5_3^15-2^15_2^35-1^5:150_100_50';

export function isTargetReached(wheels: number): boolean {
  return wheels >= totalWheelsToCollect;
}

function getVariant(): number {
  return ExperimentManager.getChosenVariant('river_race');
}

export function isValidRiverRaceExp(): boolean {
  return getVariant() >= 1;
}

/** The race is also for the season's frames. */
export function isValidRiverRaceV2Exp(): boolean {
  return state.riverRaceV2Variant >= 1;
}

/** The race is for nothing else, or has paid its coins on another device of the player's. */
export function isIneligibleForRiverRaceTreasureChest(): boolean {
  return state.riverRaceV2Variant === 2 || riverRaceEventObj.isRewardClaimedElsewhere();
}

/** The race begins before its room is full. */
export function isValidRiverRaceFunnelExp(): boolean {
  return state.riverRaceFunnelExpVariant >= 1;
}

/** The player joins: whatever becomes of the experiments, this race stays as it is. */
export function settleVariants(): void {
  state.riverRaceV2Variant = ExperimentManager.getChosenVariant('river_race_v2');
  state.riverRaceFunnelExpVariant = ExperimentManager.getChosenVariant('rr_funnel');
}

/** Players who race for different things don't share a room. */
export function getGroupId(): string {
  return isValidRiverRaceV2Exp() ? `rr${state.riverRaceV2Variant}` : 'rr';
}

function getRemoteFields(): string[] {
  const key = getVariant() === 2 ? 'rrr2' : 'rrr';
  Log.d(`rrdb: using river race runtime ${key}`);
  return QVRuntime.getFields(key);
}

/** What is missing changes nothing. */
export function updateRuntimes(): void {
  const [first, , , coins] = getRemoteFields();
  if (Util.safeInt(first) > 0) unlockPuzzle = Util.safeInt(first);
  if (coins) rewardValues = coins.split('_').map(Util.safeInt);
}

/** How keen players are told apart, and the schedules for them. */
export function getCategoryFields(): { ranges: string; schedules: string } {
  const remote = getRemoteFields();
  const fields = remote.some(Boolean) ? remote : defaultRuntimeString.split(':');
  const [, ranges = '', schedules = ''] = fields;
  return { ranges, schedules };
}
