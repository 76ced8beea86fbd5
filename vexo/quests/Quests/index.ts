/** The quest engine: a room for each concern. All work on `state`. */

export * from './actions.ts';
export * from './advertiser.ts';
export * from './availability.ts';
export * from './configuration.ts';
export * from './counting.ts';
export * from './crossGame.ts';
export * from './crossGameSync.ts';
export * from './days.ts';
export * from './descriptions.ts';
export * from './icons.ts';
export * from './inGameSync.ts';
export * from './otherGames.ts';
export * from './payers.ts';
export * from './player.ts';
export * from './progressText.ts';
export * from './related.ts';
export * from './rewards.ts';
export * from './status.ts';
export * from './statusCounts.ts';
export * from './store.ts';
export * from './targets.ts';
export * from './tracking.ts';
export * from './views.ts';
