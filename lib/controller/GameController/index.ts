/** The running game: a room for each concern. */
export * from './puzzle.ts';
export * from './state.ts';
