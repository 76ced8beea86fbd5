// Not built yet.
/** One running competition. */
export interface QVLeaderboardEvents {
  leaderboardData: { leaderboardId: string; userRank: number; dataExpired: boolean };
  /** In unix seconds. */
  getEventEndTimestamp(): number;
  hasEventEnded(): boolean;
  getMyScore(): number;
  updateMyUsername(name: string): void;
  updateMyImage(imageName: string): void;
}
