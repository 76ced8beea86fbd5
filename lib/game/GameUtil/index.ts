/** Between the game and the core services: a room for each concern. */

export * from '../../callbacks.ts';
export * from '../../days.ts';
export * from '../../help.ts';
export * from '../../lifecycle.ts';
export * from '../../screens.ts';
export * from '../../tick.ts';
export * from './analytics.ts';
export * from './animations.ts';
export * from './consent.ts';
export * from './install.ts';
export * from './messages.ts';
export * from './milestones.ts';
export * from './player.ts';
