import { batch } from '@preact/signals';
import { getBwCurrentThreshold } from './meter.ts';
import { saveData } from './save.ts';
import * as state from './state.ts';

/** The meter that bonus words fill with their letters, as the puzzle shows it. */

export function getBwPreviousThreshold(): number {
  const level = Math.max(0, state.currentBwThreshold.value - 1);
  return state.bwThreshold.value[level] ?? getBwCurrentThreshold();
}

export function getBwProgressRatio(progress: number): number {
  return progress / getBwCurrentThreshold();
}

/** Words on their way to the meter count already. */
export function isBwLevelComplete(): boolean {
  return Math.max(state.bwCurrentProgress.value, state.bwUpdatedProgress.value) >= getBwCurrentThreshold();
}

export function checkAndSetShouldShowBonusWordDotNotif(): void {
  state.shouldShowBonusWordDotNotif.value = isBwLevelComplete();
}

/** The words have arrived. */
export function updateBwCurrentProgress(): void {
  batch(() => {
    state.bwPreviousProgress.value = state.bwCurrentProgress.peek();
    state.bwCurrentProgress.value = state.bwUpdatedProgress.peek();
  });
  saveData();
}
