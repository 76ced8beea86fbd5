import { change, state } from './state.ts';

/* What a race on the river pays for its frames. */

/** The wheels that earn tokens, and how many there are then: a race ends with the last of them. */
export const tokenCheckpoints = [25, 50, 75];
const tokenValuesAtCheckpoints = [10, 20, 30];

export function updateTokensCollectedUsingWheels(wheels: number): void {
  const reached = tokenCheckpoints.findLastIndex((checkpoint) => checkpoint <= wheels);
  change({ tokensInCurrentRiverRace: tokenValuesAtCheckpoints[reached] ?? 0 });
}

export function resetCurrentRiverRaceTokens(): void {
  change({ tokensInCurrentRiverRace: 0 });
}

export function addToCurrentSeasonTokens(tokens: number): void {
  change({ currentSeasonFrameTokensCollected: state.currentSeasonFrameTokensCollected + tokens });
}
