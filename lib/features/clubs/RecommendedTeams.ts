import { signal } from '@preact/signals';
import * as CreateTeam from './CreateTeam.ts';

/* What the screen shows from which players without a club find one. */

/** 1 has the clubs, 2 the form for a new one. */
export const selectedTab = signal(1);
/** The list has what the last search found, in place of the clubs that may suit the player. */
export const shouldShowSearchSection = signal(false);
/** What stands in the search field, wherever that is shown. */
export const fieldText = signal('');
/** What was last searched for, as it was typed. */
export const searchString = signal('');

export function setSectionInfo(): void {
  if (searchString.peek() === '') shouldShowSearchSection.value = false;
}

/** The player is in another club, or in none any more. */
export function resetInfo(): void {
  selectedTab.value = 1;
  CreateTeam.resetCreateTeamInfo();
}
