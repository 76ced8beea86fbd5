/** The player's wallet: a room for what he has, and one for what he has for a time. */
export * from './hintTimers.ts';
export * from './wallet.ts';
