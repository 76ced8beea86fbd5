import { signal } from '@preact/signals';
import * as CreateTeam from './CreateTeam.ts';
import * as TeamController from './TeamController/index.ts';

/* What the screen shows from which players without a club find one. */

/** The clubs, and the form for a new one. */
export const tabs = { clubs: 1, create: 2 } as const;
export const selectedTab = signal<number>(tabs.clubs);
/** What stands in the search field, wherever that is shown. */
export const fieldText = signal('');
/** What was last searched for, as it was typed. */
export const searchString = signal('');

/**
 * The list has what the last search found, in place of the clubs that may suit the player. Members aren't looking for one
 * that does.
 */
export function shouldShowSearchSection(): boolean {
  return TeamController.searchedTeams.value !== undefined || TeamController.isUserInTeam();
}

/** The player is in another club, or in none any more. */
export function resetInfo(): void {
  selectedTab.value = tabs.clubs;
  CreateTeam.resetCreateTeamInfo();
}
