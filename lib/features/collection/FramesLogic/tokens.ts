import { change, state } from './state.ts';

/* What a race on the river pays for its frames. */

/** The wheels that earn tokens: a race ends with the last of them. */
export const tokenCheckpoints = [25, 50, 75];
/** How many tokens a player has who has come to a checkpoint, counted from 0; none before the first, at −1. */
export const tokensAt = (checkpoint: number) => 10 * (checkpoint + 1);

export function updateTokensCollectedUsingWheels(wheels: number): void {
  const reached = tokenCheckpoints.findLastIndex((checkpoint) => checkpoint <= wheels);
  change({ tokensInCurrentRiverRace: tokensAt(reached) });
}

export function addToCurrentSeasonTokens(tokens: number): void {
  change({ currentSeasonFrameTokensCollected: state.currentSeasonFrameTokensCollected + tokens });
}
