import { signal } from '@preact/signals';
import type { Team } from '../../../wire/records/Team.ts';
import * as TeamController from './TeamController/index.ts';

/* What the screen of a club shows. */

/** A club that the player looks at from outside; without one, it is their own. */
export const visitedTeam = signal<Team | undefined>();
/** Those of the player's own club. */
export const tabs = { club: 1, chat: 2, search: 3 } as const;
export const selectedTab = signal<number>(tabs.club);
/** The members stand by what they have scored in all, or in the week. */
export const orders = { allTime: 1, weekly: 2 } as const;
export const selectedLeaderboard = signal<number>(orders.weekly);

export function showMyTeam(tab: number): void {
  show(undefined, tab);
}

export function showVisitedTeam(team: Team): void {
  show(team, tabs.club);
}

function show(visited: Team | undefined, tab: number): void {
  visitedTeam.value = visited;
  selectedTab.value = tab;
  selectedLeaderboard.value = orders.weekly;
}

/** The club that the screen shows. */
export function getTeam(): Team {
  // A record changes in its place.
  TeamController.changes.value;
  return visitedTeam.value ?? TeamController.team;
}
