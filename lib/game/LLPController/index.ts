/** What the game knows of the journey and of the landing page: a room for each concern. */
export * from './countries.ts';
export * from './pictures.ts';
