export * as dau_mapping from './dauMapping.ts';
export * as game from './game.ts';
export * as ip from './ip.ts';
export * as leagues from './leagues.ts';
export * as quests from './quests.ts';
export * as track from './track.ts';
export * as uea from './uea.ts';
export * as user from './user.ts';
