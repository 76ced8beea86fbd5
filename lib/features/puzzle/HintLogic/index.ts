/** What the three hints do, and what they cost. How it looks is the puzzle screen's affair. */
export * from './actions.ts';
export * from './HintedPuzzle.ts';
export * as hints from './hints.ts';
export * from './mainPuzzle.ts';
export { costOf } from './offers.ts';
