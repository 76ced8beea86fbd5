/*
 * The quest engine. All its rooms work on `state`:
 *
 *   configuration, availability, offers, targets, payers, related   which quests there are, and which the player sees
 *   counting, status, newDay, crossGame                             how they move on
 *   actions, rewards, rounds, store                                 what a tap on one does
 *   descriptions, icons                                             what players read and see of them
 *   player, progressText, Upload, inGameSync, crossGameSync         what is saved, here and by the servers
 *   sharedData, statusCounts, views, tracking, advertiser           what games, the app and advertisers hear
 */

export * from './actions.ts';
export * from './advertiser.ts';
export * from './availability.ts';
export * from './configuration.ts';
export * from './counting.ts';
export * from './crossGame.ts';
export * from './crossGameSync.ts';
export * from './descriptions.ts';
export * from './icons.ts';
export * from './inGameSync.ts';
export * from './newDay.ts';
export * from './payers.ts';
export * from './player.ts';
export * from './progressText.ts';
export * from './related.ts';
export * from './rewards.ts';
export * from './rounds.ts';
export * from './sharedData.ts';
export * from './status.ts';
export * from './statusCounts.ts';
export * from './store.ts';
export * from './targets.ts';
export * from './tracking.ts';
export * from './views.ts';
