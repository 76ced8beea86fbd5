/** The stamps that countries give, and the sets that they belong to. */
export * from './album.ts';
export * from './completed.ts';
export * from './occasions.ts';
export * from './overlay.ts';
export * from './pictures.ts';
