// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

/** The answers that pulse: the only one left, and the one that a waiting player is shown. */
export const lastWord = signal('');
export const wordNudgeLastWord = signal('');
/** Wrong swipes since the last good one. */
export const wrongWordCounter = signal(0);
export const isValidExperiment = false as boolean;
export const ctaNudgeFlag = false as boolean;

export function handleTimerTick(): void {}
export function updateDailyInfo(): void {}
export function puzzleComplete(): void {}
/** Hears in which cell a wrong swipe has begun. */
export function checkAndPlayWrongWordNudge(_cell: number): void {}
