// Not built yet.

import type { Section } from '../../platform/record.ts';

/** The player's file is read: each promotion takes what is its own. */
export function initialize(_saved: Section): void {}
/** Hands the game's changes to the promotions that they belong to. */
export function handleSaveRequest(_request: Section): void {}
/** A new day. */
export function updateDailyData(): void {}
export function inSessionResetData(): void {}
