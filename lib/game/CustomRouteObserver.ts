import { signal } from '@preact/signals';
import * as navigation from '../../platform/navigation/index.ts';
import * as Log from '../core/Log.ts';
import * as steps from '../core/steps.ts';
import * as GameAds from '../features/adverts/GameAds.ts';
import * as CollectionScreen from '../features/collection/CollectionScreen.ts';
import * as DailyChallengeController from '../features/dailyChallenge/DailyChallengeController.ts';
import * as DailyChallengeLandingScreen from '../features/dailyChallenge/DailyChallengeLandingScreen.ts';
import * as WisdomTournament from '../features/leaderboard/WisdomTournament.ts';
import * as GameUIController from '../features/puzzle/GameUIController.ts';
import * as RiverRace from '../features/riverRace/RiverRace.ts';
import * as DealsLogic from '../features/store/DealsLogic.ts';
import * as NoAdsController from '../features/store/NoAdsController.ts';
import * as AutoSurfacingController from '../features/tutorials/AutoSurfacingController.ts';
import * as FtueController from '../features/tutorials/FtueController.ts';
import * as FtueV2Logic from '../features/tutorials/FtueV2Logic.ts';
import * as CustomToasterController from '../widgets/CustomToasterController.ts';
import * as BasePopup from '../widgets/popups/BasePopup.ts';
import * as SpamTapHandler from '../widgets/SpamTapHandler.ts';
import * as GameController from './GameController/index.ts';
import * as GameUtil from './GameUtil/index.ts';
import * as LLPController from './LLPController/index.ts';
import * as SoundController from './SoundController.ts';
import * as TrackUtil from './TrackUtil/index.ts';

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
