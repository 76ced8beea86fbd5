// Not built yet.

import { signal } from '@preact/signals';
import { keepSection } from '../../../../platform/keepSection.ts';

export const { loadData, saveData } = keepSection();

/** The player's coins. */
export const cash = signal(0);

export async function init(_config: object): Promise<void> {}
export function addCash(_amount: number, _source: string): void {}
export function useCash(_amount: number, _source: string): void {}
/** 0 is a normal hint, 1 wind, 2 burst. */
export function addSpecialHints(_kind: number, _count: number, _source: string): void {}
export function useSpecialHints(_kind: number, _source: string): void {}
export function checkAndResetSpecialHintTimer(): void {}
export function checkAndResetBoostHintTimer(): void {}
