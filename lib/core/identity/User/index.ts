/** Who the player is: the identity record, and the account on the game's servers. */
export * from './account.ts';
export * from './privacy.ts';
export * from './record.ts';
