/** Days in a row: what is saved of them, what becomes of them, and what players are told. */
export * from './overlays.ts';
export { hasStreakEverStarted, loadData, saveData, shieldDay, streak } from './record.ts';
export * from './streak.ts';
export * from './words.ts';
