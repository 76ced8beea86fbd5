/*
 * How far the player is with a quest, as files, servers and the game write it. Of a quest that asks for another game,
 * "active" says that the player was sent to the store, and "complete" that the other game has run since.
 */

export const FRESH = 0;
export const ACTIVE = 1;
/** It waits to be claimed. */
export const COMPLETE = 2;
export const CLAIMED = 3;
/** There is nothing to claim: it was done before it was offered, or isn't offered here. Some games also write 5. */
export const SETTLED = 4;
