/** The running game: a room for each concern. */

export * from './bonusWords.ts';
export * from './buttons.ts';
export * from './country.ts';
export * from './lineColors.ts';
export * from './load.ts';
export * from './player.ts';
export * from './puzzle.ts';
export * from './rewards.ts';
export * from './runtimes.ts';
export * from './save.ts';
export * from './solvedBy.ts';
export * from './state.ts';
export * from './words.ts';
