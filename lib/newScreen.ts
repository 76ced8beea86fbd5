import * as steps from './core/steps.ts';
import { beginNextDay, checkDay } from './days.ts';
import * as GameAds from './features/adverts/GameAds/index.ts';
import { isPlayerBusy } from './features/attention.ts';
import * as CollectionScreen from './features/collection/CollectionScreen.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as DailyChallengeLandingScreen from './features/dailyChallenge/landing/DailyChallengeLandingScreen.ts';
import * as arrival from './features/journey/landing/arrival.ts';
import * as WisdomTournament from './features/leaderboard/WisdomTournament.ts';
import * as RiverRace from './features/riverRace/RiverRace.ts';
import * as DealsLogic from './features/store/DealsLogic/index.ts';
import * as NoAdsController from './features/store/NoAdsController.ts';
import * as AutoSurfacingController from './features/tutorials/AutoSurfacingController.ts';
import * as FtueController from './features/tutorials/FtueController.ts';
import * as FtueV2Logic from './features/tutorials/FtueV2Logic.ts';
import * as CustomRouteObserver from './game/CustomRouteObserver.ts';
import * as GameController from './game/GameController/index.ts';
import * as GameUIController from './game/GameUIController.ts';
import * as GameUtil from './game/GameUtil/index.ts';
import * as SoundController from './game/SoundController.ts';
import type { Screen } from './game/screens.ts';
import { sendScreenViewTrackings } from './trackedScreens.ts';
import * as CustomToasterController from './widgets/CustomToasterController.ts';
import * as BasePopup from './widgets/popups/BasePopup.ts';
import * as SpamTapHandler from './widgets/SpamTapHandler.ts';

/** A page has come: it was opened, has taken another's place, or was uncovered. */
export function handleNewScreen(name: Screen | '', duration: number): void {
  // The features that come later look at what the earlier ones have cleared away.
  steps.run(
    () => sendScreenViewTrackings(CustomRouteObserver.lastScreenName.peek(), name),
    FtueController.handleRouteChange,
    CustomToasterController.handleRouteChange,
    WisdomTournament.checkAndExpireEvent,
    RiverRace.checkAndExpireEvent,
    BasePopup.resetOpenPopups,
    () => GameAds.checkToShowBannerAds(name, duration),
    () => GameUtil.setCurrentScreenForFirebase(name),
    () => name && SpamTapHandler.handleSpamTap(name),
    FtueV2Logic.resetConditions,
    DealsLogic.handleRouteChange,
  );
  const own = name && arrivals[name];
  if (own) steps.run(...own(), GameUIController.switchPuzzleScreens, () => SoundController.playMusic(name));
}

/** An application has come into the game's place, or has left it. */
export function handleAppChange(): void {
  GameAds.checkToShowBannerAds(CustomRouteObserver.screenName.peek());
  // A day that has waited for it begins at once: whatever lies below, the player has turned away from it before.
  if (!isPlayerBusy()) beginNextDay();
}

/** What only some screens bring. */
const arrivals: Partial<Record<Screen, () => (() => void)[]>> = {
  // A day that has waited for the player begins here, with a page of its own.
  '/LandingPageRevamp': () => [checkDay, arrival.checkAndShowPopups],
  '/GameScreen': () => [
    () => NoAdsController.checkAndSetSurfacingOfNoAdsPopup('/GameScreen'),
    GameController.setLastGameActionTime,
    () => AutoSurfacingController.checkAndAutoSurface(),
  ],
  '/DailyChallengeScreen': () => [DailyChallengeController.checkAndShowPopups],
  '/CollectionScreen': () => [
    DailyChallengeController.screenChangeToCollections,
    CollectionScreen.screenChangeToCollection,
  ],
  '/DailyPuzzleLandingScreen': () => [DailyChallengeLandingScreen.checkAndShowPopups],
};
