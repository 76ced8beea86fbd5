import type { Page } from '../../platform/navigation/index.ts';
import * as OutroScreen from '../features/journey/outro/OutroScreen.ts';
import * as RiverRace from '../features/riverRace/RiverRace.ts';
import * as StoreLogic from '../features/store/StoreLogic.ts';

/** The game's pages. Each fades in over the one below; only the outro is there at once, since it begins as the puzzle. */
function page(name: string, view: string, props?: object): Page {
  return { name, view, props, transition: 'fade' };
}

export const homeScreenRoute = () => page('/HomeScreen', 'HomeScreen');
export const llpScreenRoute = () => page('/LandingPageRevamp', 'LandingPageRevamp');
export const progressionViewScreenRoute = () => page('/ProgressionView', 'ProgressionViewScreen');
export const mainPuzzleLoadingScreen = () => page('/MainPuzzleLoadingScreen', 'MainPuzzleLoadingScreen');
export const gameScreenRoute = () => page('/GameScreen', 'GameScreen');
export const leaderboardScreenRoute = () => page('/LeaderboardScreen', 'LeaderboardScreen');
export const collectionScreenRoute = () => page('/CollectionScreen', 'CollectionScreen');
export const dailyChallengeLandingScreenRoute = () => page('/DailyPuzzleLandingScreen', 'DailyChallengeLandingScreen');
export const dailyChallengeLoadingScreenRoute = () =>
  page('/DailyChallengeLoadingScreen', 'DailyChallengeLoadingScreen');
export const dailyChallengeScreenRoute = () => page('/DailyChallengeScreen', 'DailyChallengeScreen');

export function outroScreenRoute(parameters: OutroScreen.Parameters): Page {
  return { ...page('/OutroScreen', 'OutroScreen', parameters), transition: 'none' };
}

/** Back to the outro from a screen that was opened there; to the landing page when the player has already gone on. */
export function outroScreenRouteWithOldParams(): Page {
  const parameters = OutroScreen.outroScreenRouteParameters;
  return parameters ? page('/OutroScreen', 'OutroScreen', parameters) : llpScreenRoute();
}

export function storeScreenRoute(source: string, useDCDialog = false): Page {
  return page('/StoreScreen', 'StoreScreen', { trackGenus: StoreLogic.getUpdatedTrackGenus(source), useDCDialog });
}

export function riverRaceScreenRoute(isAutoOpened = false): Page {
  RiverRace.setIsAutoOpened(isAutoOpened);
  return page('/RiverRaceScreen', 'RiverRaceScreen');
}

/** For the screens of the network package. */
export function questScreenRoute(name: string, view: string, props?: object): Page {
  return { ...page(name, view, props), transition: 'linear', duration: 250, reverseDuration: 250 };
}
