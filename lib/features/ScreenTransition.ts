import type { Page, ViewName } from '../../platform/navigation/index.ts';
import * as CustomRouteObserver from '../game/CustomRouteObserver.ts';
import * as GameController from '../game/GameController/index.ts';
import { pageOf } from '../game/screens.ts';
import * as OutroScreen from './journey/outro/OutroScreen.ts';
import * as RiverRace from './riverRace/RiverRace.ts';
import * as StoreLogic from './store/StoreLogic.ts';

export const homeScreenRoute = () => pageOf('/HomeScreen');
export const llpScreenRoute = () => pageOf('/LandingPageRevamp');
export const progressionViewScreenRoute = () => pageOf('/ProgressionView');
export const mainPuzzleLoadingScreen = () => pageOf('/MainPuzzleLoadingScreen');
/** By way of the loading screen while the puzzle itself isn't there. */
export const gameScreenRoute = () =>
  GameController.isPuzzleThere() ? pageOf('/GameScreen') : mainPuzzleLoadingScreen();
export const leaderboardScreenRoute = () => pageOf('/LeaderboardScreen');
export const collectionScreenRoute = () => pageOf('/CollectionScreen');
export const dailyChallengeLandingScreenRoute = () => pageOf('/DailyPuzzleLandingScreen');
export const dailyChallengeLoadingScreenRoute = () => pageOf('/DailyChallengeLoadingScreen');
export const dailyChallengeScreenRoute = () => pageOf('/DailyChallengeScreen');

/** It is there at once, since it begins as the puzzle. */
export function outroScreenRoute(parameters: OutroScreen.Parameters): Page {
  return { ...pageOf('/OutroScreen', parameters), transition: 'none' };
}

/** Back to the outro from a screen that was opened there; to the landing page when the player has already gone on. */
export function outroScreenRouteWithOldParams(): Page {
  const parameters = OutroScreen.outroScreenRouteParameters;
  return parameters ? pageOf('/OutroScreen', parameters) : llpScreenRoute();
}

/** From an event's screen to where the player came from. */
export function lastScreenRoute(): Page {
  const name = CustomRouteObserver.lastScreenName.peek();
  if (name === '/LandingPageRevamp') return llpScreenRoute();
  return name === '/OutroScreen' ? outroScreenRouteWithOldParams() : gameScreenRoute();
}

export function storeScreenRoute(source: string, useDCDialog = false): Page {
  return pageOf('/StoreScreen', { trackGenus: StoreLogic.getUpdatedTrackGenus(source), useDCDialog });
}

export function riverRaceScreenRoute(isAutoOpened = false): Page {
  RiverRace.setIsAutoOpened(isAutoOpened);
  return pageOf('/RiverRaceScreen');
}

/** For the screens of the network package, which says what they look like. */
export function questScreenRoute(name: '/QuestCenter' | '/Adwall', view: ViewName): Page {
  return { ...pageOf(name), view, transition: 'linear', duration: 250, reverseDuration: 250 };
}
