import * as navigation from '../../../../platform/navigation/index.ts';
import * as GameConstants from '../../../game/GameConstants.ts';
import { countGreeting } from '../../attention.ts';
import { LeaderboardUser } from '../../leaderboard/events/LeaderboardData.ts';
import * as ScreenTransition from '../../ScreenTransition.ts';
import { riverRaceEventObj } from './event.ts';
import { canForceShowRiverRaceScreen } from './results.ts';
import { state } from './state.ts';

/* What the race's screen asks, and how it comes. */

/** After a solved puzzle, when there are results to see. */
export function checkAndForceShowRiverRaceScreen(isLastOfCountry: boolean): void {
  if (!canForceShowRiverRaceScreen(isLastOfCountry)) return;
  countGreeting();
  navigation.replaceAll(ScreenTransition.riverRaceScreenRoute(true));
}

/** All boats lie at the start: nobody has looked at the race before. */
export function shouldShowRaceStartUI(): boolean {
  return state.isFirstView && riverRaceEventObj.getMyScore() === 0 && !riverRaceEventObj.hasEventEnded();
}

export function hasUserScoreChangedSinceLastView(): boolean {
  return state.lastViewedScore < riverRaceEventObj.getMyScore();
}

export function updateLastViewedScore(): void {
  state.lastViewedScore = riverRaceEventObj.getMyScore();
}

/** Whoever is in a lane for which the room has no player. */
export function getDummyLbUserData(): LeaderboardUser {
  return { ...LeaderboardUser.empty(), refid: 'dummy', username: 'Guest...', image: GameConstants.profileImages[0] };
}
