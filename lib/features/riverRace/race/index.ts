/**
 * The river race: players in a room of five collect wheels, and the first three at the finish win. What it keeps and how
 * it is set, how it starts, goes on and ends, and what it pays.
 */
export { showEndPopup, showStartPopup } from '../racePopups.ts';
export * from './event.ts';
export * from './expiry.ts';
export * from './overlays.ts';
export * from './progress.ts';
export * from './results.ts';
export * from './rewards.ts';
export * from './schedule.ts';
export * from './screen.ts';
export * from './seasons.ts';
export * from './settings.ts';
export * from './start.ts';
export { areResultsComing, areResultsThere, state } from './state.ts';
export * from './toasts.ts';
export * from './wheels.ts';
