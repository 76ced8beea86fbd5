import * as DailyChallengeContent from './features/dailyChallenge/DailyChallengeContent.ts';
import * as DailyChallengeController from './features/dailyChallenge/DailyChallengeController/index.ts';
import * as DCStreakLogic from './features/dailyChallenge/DCStreakLogic/index.ts';
import * as HomeScreen from './features/journey/title/HomeScreen.ts';
import * as WisdomTournament from './features/leaderboard/WisdomTournament.ts';
import * as RiverRace from './features/riverRace/RiverRace.ts';
import * as CustomRouteObserver from './game/CustomRouteObserver.ts';
import * as GameController from './game/GameController/index.ts';
import type { Screen } from './game/screens.ts';
import * as TrackUtil from './game/TrackUtil/index.ts';

/* Which screens players see, and how far they had come when they left. */

const views: Partial<Record<Screen, (from: string) => void>> = {
  '/LandingPageRevamp'(from) {
    DCStreakLogic.checkAndSendDCStreakBannerTracking();
    const end = GameController.isContentOver() ? 'eoc' : '';
    TrackUtil.sendProgressTracking('dialog', 'linear_progression', 'view', end, from);
  },
  '/HomeScreen'() {
    HomeScreen.loadHomeScreen();
    TrackUtil.sendProgressTracking('dialog', 'home', 'view');
  },
  '/DailyPuzzleLandingScreen'(from) {
    const { daysProgressOnProgressBar } = DailyChallengeController.dcPuzzleData;
    const state = DailyChallengeController.getStateTrackingString();
    const hasStreak = DCStreakLogic.isValidDCStreakExperiment();
    const place = hasStreak ? DCStreakLogic.speciesForDCLandingView() : `${daysProgressOnProgressBar}_${from}`;
    TrackUtil.sendDCDialogTracking('dc_landing_screen', 'view', state, place);
  },
  '/DailyChallengeScreen'(from) {
    const boosters = TrackUtil.getGForDailyChallengeScreen();
    TrackUtil.sendTracking('daily_challenge', ...TrackUtil.dailyPuzzle(), 'view', from, boosters);
    TrackUtil.sendDCDialogTracking('daily_challenge', 'view', '', from);
  },
  '/DailyChallengeLoadingScreen': (from) => TrackUtil.sendDCDialogTracking('dc_loading', 'view', from),
  '/CollectionScreen': () => TrackUtil.sendDialogTracking('collection', 'view'),
  '/ProgressionView': () => TrackUtil.sendDialogTracking('minimap', 'view'),
  '/LeaderboardScreen'(from) {
    TrackUtil.sendDialogTracking('leaderboard', 'view', WisdomTournament.getEventStatusTracking(), from);
  },
  '/RiverRaceScreen': (from) => TrackUtil.sendDialogTracking('river_race', 'view', `${RiverRace.isAutoOpened}`, from),
  '/MainPuzzleLoadingScreen': () => TrackUtil.sendDialogTracking('mp_loading', 'view'),
};

export function sendScreenViewTrackings(previous: Screen | '', current: Screen | ''): void {
  if (current) views[current]?.(TrackUtil.getScreenNameForTracking(previous));
}

/** How far both puzzles have come. */
export function sendPuzzleStatusTracking(): void {
  const total = GameController.getTotalWords();
  // The outro shows a solved puzzle whose words are already cleared away.
  const isSolved = CustomRouteObserver.screenName.peek() === '/OutroScreen';
  const solved = isSolved ? total : GameController.getTotalFoundWords();
  const place = [GameController.getCountryId(), GameController.getCurrentLevelShown()] as const;
  TrackUtil.sendTracking('runtime', ...place, 'puzzle_status', String(solved), String(total));
  const [found, all] = [DailyChallengeController.getTotalFoundWords(), DailyChallengeContent.getTotalWords()];
  TrackUtil.sendDCRuntimeTracking('daily_challenge_status', String(found), String(all));
}
