import type { Signal } from '@preact/signals';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as state from './state.ts';

/** The meter, prices and rewards, which an experiment may set in another way. */
export function updateExpRelatedRuntimes(): void {
  const isVariant = ExperimentManager.getChosenVariant('economy') === 1;
  updateMeter(isVariant ? 'bw_var' : 'bw');
  take(
    isVariant ? 'eco_var' : 'eco_con',
    state.countryCompleteReward,
    state.normalHintCost,
    state.windHintCost,
    state.burstHintCost,
    state.fbConnectReward,
  );
}

/** How often a puzzle is praised. */
export function updateGratificationRuntime(): void {
  take('pgc', state.totalGratificationPerPuzzle, state.pgMinPuzzle);
}

/** "10-20:5-5" fills the meter with 10 letters, then with 20, for 5 coins each. */
function updateMeter(name: string): void {
  const lists = QVRuntime.getFields(name).map((list) => list.split('-').map(toInt));
  const [thresholds = [], rewards = []] = lists;
  if (lists.length !== 2 || thresholds.length !== rewards.length) return;
  if (!thresholds.every(Boolean) || rewards.includes(undefined)) return;
  state.bwThreshold.value = thresholds as number[];
  state.bwThresholdReward.value = rewards as number[];
}

/** Gives each field of a runtime value to the next setting. What is missing or no whole number changes nothing. */
function take(name: string, ...settings: Signal<number>[]): void {
  const fields = QVRuntime.getFields(name);
  settings.forEach((setting, i) => {
    setting.value = toInt(fields[i]) ?? setting.peek();
  });
}

function toInt(text = ''): number | undefined {
  return /^\d+$/.test(text) ? Number(text) : undefined;
}
