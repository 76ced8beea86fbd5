import { signal } from '@preact/signals';
import type { LeaderboardScreenState } from './LeaderboardScreenState.ts';

/** The leaderboard that is open, if there is one. */
export const leaderboardScreenState = signal<LeaderboardScreenState | undefined>();

/** The player goes by another name or picture. */
export function refreshScreen(): void {
  leaderboardScreenState.peek()?.refresh();
}
