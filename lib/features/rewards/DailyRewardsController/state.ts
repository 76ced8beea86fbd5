import { bool, int, type Kind, layout, listOf, may, type Section, text } from '../../../../platform/record.ts';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { Rewards } from '../../../game/model/Rewards.ts';
import { refreshLLPScreen } from '../../journey/landing/arrival.ts';

export const giftBoxes = ['left', 'center', 'right'] as const;
export type GiftBox = (typeof giftBoxes)[number];

/** A name that files hold as its number in a list; −1 stands for none. */
const numbered = <const Name extends string>(names: readonly Name[]): Kind<Name | undefined> => ({
  empty: () => undefined,
  read: (value) => names[int.read(value)],
  write: (name) => names.indexOf(name as Name),
});

const saved = layout({
  /** The days of a streak that pay more, the interval after them, and what they pay: one reward more than days. */
  milestoneSeries: may('milestoneSeries', listOf(int), [7, 15, 30, 50, 75, 100]),
  milestoneInterval: may('milestoneInterval', int, 25),
  milestoneRewards: may(
    'milestoneRewards',
    text,
    '15-1-0-0-0-0-20:15-1-0-0-0-0-20:15-0-0-0-0-20-20:15-0-0-0-0-20-20:15-0-0-0-0-20-20:15-0-0-0-0-20-20:15-0-0-0-0-20-20',
  ),
  /** What the gift boxes hold, day by day, whatever becomes of the streak. After the last one, the first comes again. */
  dailyRewards: may(
    'dailyRewards',
    text,
    '10-0-0-0-0-0-0:20-0-0-0-0-0-0:0-1-0-0-0-0-0:10-0-0-0-0-0-0:20-0-0-0-0-0-0:10-0-0-0-0-0-0:10-0-0-0-0-0-0:20-0-0-0-0-0-0:0-0-1-0-0-0-0:10-0-0-0-0-0-0:20-0-0-0-0-0-0:10-0-0-0-0-0-0:10-0-0-0-0-0-0:20-0-0-0-0-0-0',
  ),
  dailyRewardIndexToUse: may('dailyRewardIndexToUse', int),
  /** The day of the streak that the next claim will be. */
  nextDailyBonusRewardDay: may('nextDailyBonusRewardDay', int, 1),
  /** The midnight from which it can be made, in unix seconds; 0 before the first start has set it. */
  nextDailyBonusClaimTimestamp: may('nextDailyBonusClaimTimestamp', int),
  /** When the player was last here, in unix seconds. */
  lastAppPauseDate: may('lastAppPauseDate', int),
  dailyRewardsState: may('dailyRewardsState', numbered(['idle', 'claimable', 'claimed']), 'idle'),
  lastClaimedGiftBox: may('lastClaimedGiftBox', numbered(giftBoxes)),
  surfaceDailyRewardsUI: may('surfaceDailyRewardsUI', bool),
  /** The last days that have counted, each as its number since 2020. */
  countedDays: may('countedDays', listOf(int)),
  lastGrantedDailyReward: may('lastGrantedDailyReward', text),
});

/** Other modules read it, and set when the player was last here. */
export let state = saved.empty();

export function saveData(): Section {
  return saved.write(state);
}

export function loadData(section: Section): void {
  // Older games may have saved an empty list.
  state = saved.read(Object.fromEntries(Object.entries(section).filter(([, value]) => value !== '')));
}

export function change(changes: Partial<typeof state>): void {
  state = { ...state, ...changes };
  GameController.saveData();
  refreshLLPScreen();
}

function getVariant(): number {
  return ExperimentManager.getChosenVariant('daily_reward');
}

export function isValidExperiment(): boolean {
  return getVariant() >= 1;
}

/** Takes up what the servers have set. A damaged text changes nothing. */
export function updateRuntimes(): void {
  const suffix = getVariant() === 2 ? '2' : '';
  const dailyRewards = rewardsOf(QVRuntime.getFields(`dr${suffix}`));
  if (dailyRewards) change({ dailyRewards });

  const [series = '', interval, ...rewards] = QVRuntime.getFields(`drm${suffix}`);
  const milestoneSeries = series.split('-').map(Util.safeInt);
  const milestoneInterval = Util.safeInt(interval);
  const milestoneRewards = rewardsOf(rewards);
  const isRising = milestoneSeries.every((day, i) => day > (milestoneSeries[i - 1] ?? 0));
  if (isRising && milestoneInterval > 0 && milestoneRewards && rewards.length >= milestoneSeries.length) {
    change({ milestoneSeries, milestoneInterval, milestoneRewards });
  }
}

/** As they are saved; nothing, if there are none or one of them is damaged. */
function rewardsOf(texts: readonly string[]): string | undefined {
  const rewards = texts.map(Rewards.parse);
  const areWhole = rewards.length > 0 && rewards.every((one) => one.rewards.length > 0);
  return areWhole ? rewards.join(':') : undefined;
}
