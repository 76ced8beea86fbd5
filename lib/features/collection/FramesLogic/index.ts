/**
 * The frames that players win by racing on the river: each race pays tokens, and a season's tokens reach one of its
 * frames after the other.
 */
export * from './frames.ts';
export * from './pictures.ts';
export * from './restore.ts';
export * from './seasons.ts';
export { loadDataAndInit, saveData, state } from './state.ts';
export * from './tokens.ts';
