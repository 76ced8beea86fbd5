/** Between the game and the core services: a room for each concern. */

export * from './analytics.ts';
export * from './animations.ts';
export * from './config.ts';
export * from './consent.ts';
export * from './install.ts';
export * from './messages.ts';
export * from './milestones.ts';
export * from './player.ts';
