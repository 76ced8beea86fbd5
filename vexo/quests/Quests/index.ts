/** The quest engine: a room for each concern. All work on `state`. */

export * from './crossGame.ts';
export * from './engine.ts';
