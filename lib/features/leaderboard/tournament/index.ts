/** The rules of the tournament, in which players of a room compete with the words that they find in a week. */
export * from './outro.ts';
export * from './owner.ts';
export * from './popups.ts';
export * from './results.ts';
export * from './scores.ts';
export * from './start.ts';
export * from './state.ts';
