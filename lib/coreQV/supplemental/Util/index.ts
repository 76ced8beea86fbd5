/** What every feature needs now and then, a room for each concern. */
export * from './callbacks.ts';
export * from './files.ts';
export * from './geometry.ts';
export * from './native.ts';
export * from './style.ts';
export * from './time.ts';
