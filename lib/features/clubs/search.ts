import * as frame from '../../../platform/frame.ts';
import * as Util from '../../core/Util/index.ts';
import * as ScreenLoader from '../../widgets/ScreenLoader.ts';
import * as RecommendedTeams from './RecommendedTeams.ts';
import * as TeamController from './TeamController/index.ts';

/* What the player does to find a club by its name. */

/** A text with fewer letters would find half of all clubs. */
export const SHORTEST = 3;

export function start(): void {
  frame.hideKeyboard();
  const text = RecommendedTeams.fieldText.peek();
  if (text.length < SHORTEST) {
    Util.showToastMiddle('Minimum 3 characters required to search!');
  } else if (text !== RecommendedTeams.searchString.peek()) {
    if (!TeamController.searchTeam({ search: Util.getSearchString(text) })) return;
    RecommendedTeams.searchString.value = text;
    ScreenLoader.showLoading();
  }
}

/** Back to the clubs that may suit the player. */
export function clear(): void {
  frame.hideKeyboard();
  RecommendedTeams.fieldText.value = '';
  RecommendedTeams.searchString.value = '';
  TeamController.resetSearchData();
}

export function view(id: string): void {
  frame.hideKeyboard();
  if (TeamController.viewTeam({ viewTeamId: id })) ScreenLoader.showLoading();
}
