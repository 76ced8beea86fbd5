/** Tells the servers what happens in the game: kept on the device until they have it, and never told twice. */
export * from './ids.ts';
export * from './immediate.ts';
export * from './queue.ts';
export * from './rows.ts';
export * from './upload.ts';
