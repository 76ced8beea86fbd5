import { signal } from '@preact/signals';
import * as navigation from '../platform/navigation/index.ts';
import * as AutoSurfacingController from './controller/AutoSurfacingController.ts';
import * as CustomToasterController from './controller/CustomToasterController.ts';
import * as DailyChallengeController from './controller/DailyChallengeController.ts';
import * as DealsLogic from './controller/DealsLogic.ts';
import * as FtueController from './controller/FtueController.ts';
import * as FtueV2Logic from './controller/FtueV2Logic.ts';
import * as GameController from './controller/GameController/index.ts';
import * as GameUIController from './controller/GameUIController.ts';
import * as NoAdsController from './controller/NoAdsController.ts';
import * as SoundController from './controller/SoundController.ts';
import * as SpamTapHandler from './controller/SpamTapHandler.ts';
import * as LLPController from './coreQV/llp/LLPController/index.ts';
import * as Log from './coreQV/supplemental/Log.ts';
import * as WisdomTournament from './events/leaderboard/controller/WisdomTournament.ts';
import * as RiverRace from './events/riverRace/controller/RiverRace.ts';
import * as GameUtil from './GameUtil/index.ts';
import * as GameAds from './gamespecific/GameAds.ts';
import * as steps from './steps.ts';
import * as TrackUtil from './TrackUtil/index.ts';
import * as BasePopup from './ui/popups/BasePopup.ts';
import * as CollectionScreen from './ui/screens/collectionScreen/CollectionScreen.ts';
import * as DailyChallengeLandingScreen from './ui/screens/dailyChallengeLandingScreen/DailyChallengeLandingScreen.ts';

/*
 * Here the game learns of every new page, whether it was opened, has taken another's place or came back. Dialogs and
 * sheets don't count.
 */

/** The route's name, and that of the page before. Empty before the first, and for pages without one. */
export const screenName = signal('');
export const lastScreenName = signal('');

export function init(): void {
  navigation.observe({ pushed: tellAll, replaced: tellAll, uncovered: tellAll });
}

function tellAll({ name = '', duration }: navigation.OpenPage): void {
  lastScreenName.value = screenName.peek();
  screenName.value = name;
  Log.d(`screenName ${name}`);
  if (name) GameController.isGameScreen.value = name === '/GameScreen';
  // The features that come later look at what the earlier ones have cleared away.
  steps.run(
    () => TrackUtil.sendScreenViewTrackings(lastScreenName.peek(), name),
    () => name && DailyChallengeController.screenChange(name),
    FtueController.handleRouteChange,
    CustomToasterController.handleRouteChange,
    WisdomTournament.handleRouteChange,
    RiverRace.handleRouteChange,
    () => GameAds.checkToShowBannerAds(name, duration),
    () => GameUtil.setCurrentScreenForFirebase(name),
    () => SpamTapHandler.handleSpamTap(name),
    FtueV2Logic.resetConditions,
    DealsLogic.handleRouteChange,
    BasePopup.resetOpenPopups,
  );
  const arrival = arrivals[name];
  if (arrival) steps.run(...arrival(), GameUIController.switchPuzzleScreens, () => SoundController.playMusic(name));
}

const arrivals: Record<string, () => (() => void)[]> = {
  '/LandingPageRevamp': () => [LLPController.checkAndShowPopups],
  '/GameScreen': () => [
    () => NoAdsController.checkAndSetSurfacingOfNoAdsPopup('/GameScreen'),
    GameController.setLastGameActionTime,
    () => AutoSurfacingController.checkAndAutoSurface(),
  ],
  '/DailyChallengeScreen': () => [DailyChallengeController.checkAndShowPopups],
  '/CollectionScreen': () => [
    CollectionScreen.checkAndShowPopups,
    DailyChallengeController.screenChangeToCollections,
    CollectionScreen.screenChangeToCollection,
  ],
  '/DailyPuzzleLandingScreen': () => [DailyChallengeLandingScreen.checkAndShowPopups],
};
