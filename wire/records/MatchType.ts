import { int, listOf, message, type Of, text } from '../protobuf.ts';

/** One candidate: of the clubs, one that may suit the player. */
export const Match = message({
  matchId: [1, text],
  /** The group in which the candidate is listed. */
  matchmakingKey: [2, text],
  /** Fields between colons; which, the kind of match decides. */
  matchInfo: [3, text],
});
export type Match = Of<typeof Match>;

export const MatchList = message({
  lastRefreshAt: [1, int],
  matches: [2, listOf(Match)],
});
export type MatchList = Of<typeof MatchList>;

/** The candidates for each kind of match, as kept on the device in "Matchmaking.pb". */
export const MatchType = message({
  lastFetchAt: [1, int],
  /** By the number of the kind. */
  matchLists: [2, listOf(MatchList)],
});
export type MatchType = Of<typeof MatchType>;
