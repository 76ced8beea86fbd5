/** The reward for each day, and for days in a row: what is saved, what a day brings, and what a streak pays. */
export * from './days.ts';
export * from './milestones.ts';
export { type GiftBox, giftBoxes, isValidExperiment, loadData, saveData, state, updateRuntimes } from './state.ts';
