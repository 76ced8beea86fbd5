import * as DailyChallengeContent from '../../features/dailyChallenge/DailyChallengeContent.ts';
import * as DailyChallengeController from '../../features/dailyChallenge/DailyChallengeController.ts';
import * as DCStreakLogic from '../../features/dailyChallenge/DCStreakLogic.ts';
import * as HomeScreen from '../../features/journey/title/HomeScreen.ts';
import * as WisdomTournament from '../../features/leaderboard/WisdomTournament.ts';
import * as RiverRace from '../../features/riverRace/RiverRace.ts';
import * as CustomRouteObserver from '../CustomRouteObserver.ts';
import * as GameController from '../GameController/index.ts';
import {
  dailyPuzzle,
  mainPuzzle,
  sendDCDialogTracking,
  sendDCRuntimeTracking,
  sendDialogTracking,
  sendProgressTracking,
  sendTracking,
} from './rows.ts';
import { getCurrentScreenTracking, getGForDailyChallengeScreen, getScreenNameForTracking } from './words.ts';

/* Which screens the player sees, and how far he had come when he left. */

const views: Record<string, (from: string) => void> = {
  '/LandingPageRevamp'(from) {
    DCStreakLogic.checkAndSendDCStreakBannerTracking();
    const end = GameController.isContentOver() ? 'eoc' : '';
    sendProgressTracking('dialog', 'linear_progression', 'view', end, from);
  },
  '/HomeScreen'() {
    HomeScreen.loadHomeScreen();
    sendProgressTracking('dialog', 'home', 'view');
  },
  '/DailyPuzzleLandingScreen'(from) {
    const { currentDCState, daysProgressOnProgressBar } = DailyChallengeController.dcPuzzleData;
    const state = DailyChallengeController.getStateTrackingString(currentDCState);
    const hasStreak = DCStreakLogic.dcStreakExperimentVariant >= 1;
    const place = hasStreak ? DCStreakLogic.speciesForDCLandingView : `${daysProgressOnProgressBar}_${from}`;
    sendDCDialogTracking('dc_landing_screen', 'view', state, place);
  },
  '/DailyChallengeScreen'(from) {
    sendDCPuzzleTracking(from, getGForDailyChallengeScreen());
    sendDCDialogTracking('daily_challenge', 'view', '', from);
  },
  '/DailyChallengeLoadingScreen': (from) => sendDCDialogTracking('dc_loading', 'view', from),
  '/CollectionScreen': () => sendDialogTracking('collection', 'view'),
  '/ProgressionView': () => sendDialogTracking('minimap', 'view'),
  '/LeaderboardScreen'(from) {
    sendDialogTracking('leaderboard', 'view', WisdomTournament.getEventStatusTracking(), from);
  },
  '/RiverRaceScreen': (from) => sendDialogTracking('river_race', 'view', `${RiverRace.isAutoOpened}`, from),
  '/MainPuzzleLoadingScreen': () => sendDialogTracking('mp_loading', 'view'),
};

export function sendScreenViewTrackings(previous: string, current: string): void {
  views[current]?.(getScreenNameForTracking(previous));
}

function sendDCPuzzleTracking(genus: string, species: string): void {
  sendTracking('daily_challenge', ...dailyPuzzle(), 'view', genus, species);
}

export function sendWisdomTracking(order: string, family: string, genus: string): void {
  sendTracking('wisdom', ...mainPuzzle(), order, family, genus, 'puzzle');
}

/** How far both puzzles have come. */
export function sendPuzzleStatusTracking(): void {
  const total = GameController.getTotalWords();
  // The outro shows a solved puzzle whose words are already cleared away.
  const isSolved = CustomRouteObserver.screenName.peek() === '/OutroScreen';
  const solved = isSolved ? total : GameController.getTotalFoundWords();
  const place = [GameController.getCountryId(), GameController.getCurrentLevelShown()] as const;
  sendTracking('runtime', ...place, 'puzzle_status', String(solved), String(total));
  const [found, all] = [DailyChallengeController.getTotalFoundWords(), DailyChallengeContent.getTotalWords()];
  sendDCRuntimeTracking('daily_challenge_status', String(found), String(all));
}

/** The rows of the prompt that asks whether the game may notify. */
export function notifPermissionTrackingCB(row: Record<string, string>): void {
  const { k = 'dialog', p = '', c = '', o = '', f = '', g = '', s = '' } = row;
  const screen = getCurrentScreenTracking();
  if (k === 'dialog') sendDialogTracking(o, f, c, screen);
  if (k !== 'local') return;
  const words = [c, o, f, g || screen, s] as const;
  const kingdom = p === 'permission' ? 'local' : 'notif_permission';
  sendTracking(kingdom, p.includes('eligible') ? p.replaceAll('notif_perm_', '') : p, ...words);
}
