/** What the game knows of the journey and of the landing page: a room for each concern. */
export * from '../../features/journey/landing/arrival.ts';
export * from './countries.ts';
export * from './pictures.ts';
