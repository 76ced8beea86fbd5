import { signal } from '@preact/signals';
import type { Team } from '../../../wire/records/Team.ts';
import * as TeamController from './TeamController/index.ts';

/* What the screen of a club shows. */

/** A club that the player looks at from outside; without one, it is their own. */
export const visitedTeam = signal<Team | undefined>();
/** On the player's own club: 1 is the club, 2 its chat, 3 the search. */
export const selectedTab = signal(1);
/** The members' order: 1 by all time, 2 by the week. */
export const selectedLeaderboard = signal(2);

export function showMyTeam(tab: number): void {
  visitedTeam.value = undefined;
  selectedTab.value = tab;
  selectedLeaderboard.value = 2;
}

export function showVisitedTeam(team: Team): void {
  visitedTeam.value = team;
  selectedTab.value = 1;
  selectedLeaderboard.value = 2;
}

/** The club that the screen shows. */
export function getTeam(): Team {
  // A record changes in its place.
  TeamController.changes.value;
  return visitedTeam.value ?? TeamController.team;
}
