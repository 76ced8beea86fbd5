/** What the whole package uses: a room for each kind. */

export * from './time.ts';
export * from './values.ts';
