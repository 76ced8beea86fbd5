/** What the game and the network package say to each other: a room for each concern. */
export * from './requests.ts';
export * from './screens.ts';
export * from './start.ts';
