/** The player's wallet: a room for what lasts, and one for what runs out. */
export * from './hintTimers.ts';
export * from './wallet.ts';
