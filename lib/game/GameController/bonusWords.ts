import { batch } from '@preact/signals';
import { saveData } from './save.ts';
import * as state from './state.ts';

/* Bonus words fill a meter with their letters, level by level. */

export function getBwCurrentThreshold(): number {
  return atLevel(state.bwThreshold.value);
}

export function getBwPreviousThreshold(): number {
  return atLevel(state.bwThreshold.value, Math.max(0, state.currentBwThreshold.value - 1));
}

/** Coins for a full meter. */
export function getBwGrant(): number {
  return atLevel(state.bwThresholdReward.value);
}

/** The last entry counts for all further levels, also when the servers have shortened the list. */
function atLevel(list: readonly number[], level = state.currentBwThreshold.value): number {
  return list[level] ?? list.at(-1) ?? 0;
}

export function getBwProgressRatio(progress: number): number {
  return progress / getBwCurrentThreshold();
}

export function isBwLevelComplete(): boolean {
  return state.bwCurrentProgress.value >= getBwCurrentThreshold();
}

export function checkAndSetShouldShowBonusWordDotNotif(): void {
  state.shouldShowBonusWordDotNotif.value = isBwLevelComplete();
}

/** The letters of a word count as soon as it is found, though they are still flying to the meter. */
export function updateBwCurrentProgress(letters: number): void {
  batch(() => {
    state.bwPreviousProgress.value = state.bwCurrentProgress.peek();
    state.bwCurrentProgress.value += letters;
  });
  saveData();
}

/** The player has claimed a full meter: what was too much for it begins the next level. */
export function carryForwardCurrentProgress(): void {
  batch(() => {
    state.bwCurrentProgress.value -= getBwCurrentThreshold();
    const last = state.bwThreshold.peek().length - 1;
    if (state.currentBwThreshold.peek() < last) state.currentBwThreshold.value++;
  });
  saveData();
}
