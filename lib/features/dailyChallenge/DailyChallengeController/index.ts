/** The challenge of the day: what is saved of it, what becomes of it, and how its puzzle is played. */
export { currentDCState, dcPuzzleData, loadData, saveData } from '../DailyChallengePuzzleData.ts';
export * from './challenge.ts';
export * from './collection.ts';
export * from './day.ts';
export * from './milestones.ts';
export * from './opening.ts';
export * from './puzzle.ts';
export * from './screen.ts';
export * from './tutorials.ts';
