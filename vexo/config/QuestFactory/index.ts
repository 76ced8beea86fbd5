/** Brings quests, progress and all that tunes them from files and servers: a room for each concern. */

export * from './downloads.ts';
export * from './friends.ts';
export * from './processing.ts';
export * from './progress.ts';
export * from './start.ts';
