/** What happens in the game, told to the servers in rows of words: a room for each concern. */

export * from './rows.ts';
export * from './words.ts';
