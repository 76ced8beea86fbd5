/** What the whole package uses: a room for each kind. */

export * from './calls.ts';
export * from './compression.ts';
export * from './files.ts';
export * from './games.ts';
export * from './ids.ts';
export * from './installers.ts';
export * from './log.ts';
export * from './server.ts';
export * from './time.ts';
export * from './values.ts';
