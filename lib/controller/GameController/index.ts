/** The running game: a room for each concern. */
export * from './state.ts';
