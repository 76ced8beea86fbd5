/** Between the game and the core services: a room for each concern. */
export * from './milestones.ts';
