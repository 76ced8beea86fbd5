import { LateKeeper } from '../../../platform/LateFeature.ts';
import type { QVLeaderboardEvents } from './events/QVLeaderboardEvents.ts';
import * as LeaderboardChangeNotifiers from './LeaderboardChangeNotifiers.ts';

/*
 * The game's door to the tournament. Nobody can take part before dozens of puzzles are solved, so the rules behind it
 * load after the first one. Until they are there, no event has begun.
 */
const tournament = new LateKeeper(
  'tournament',
  () => import('./tournament/index.ts'),
  (logic) => {
    ({ wisdomTournamentEventObj } = logic);
  },
);

export const { loadData: loadDataAndInit, saveData, fetch } = tournament;
export let wisdomTournamentEventObj: QVLeaderboardEvents | undefined;

export async function load(): Promise<void> {
  await tournament.load();
  LeaderboardChangeNotifiers.toggleRebuildLeaderboardUIChangeNotifier();
}

export const updateRuntimes = tournament.answers('updateRuntimes', undefined);
export const handleExperimentReallocation = tournament.hears('handleExperimentReallocation');
export const checkAndExpireEvent = tournament.answers('checkAndExpireEvent', false);
export const syncToServer = () => wisdomTournamentEventObj?.syncToServer(false);

export const increaseCurrentPuzzleScore = tournament.hears('increaseCurrentPuzzleScore');
export const completePuzzle = tournament.hears('completePuzzle');
export const checkAndStartWisdomTournament = tournament.answers('checkAndStartWisdomTournament', false);
export const markOutroFtueSeen = tournament.hears('markOutroFtueSeen');

export const isValidWisdomTournamentExp = tournament.answers('isValidWisdomTournamentExp', false);
export const getWisdomTournamentStartNotifEligible = tournament.answers('getWisdomTournamentStartNotifEligible', false);
/** The player takes part. */
export const getIsEventStartedOnClient = tournament.answers('getIsEventStartedOnClient', false);
export const shouldShowEventsUI = getIsEventStartedOnClient;
export const shouldShowEventsUiOnPuzzleScreen = tournament.answers('shouldShowEventsUiOnPuzzleScreen', false);
export const hasUserClearedEligibilityPuzzle = tournament.answers('hasUserClearedEligibilityPuzzle', false);
export const getCurrentPuzzleScore = () => wisdomTournamentEventObj?.leaderboardData.puzScore ?? 0;
export const getEventStatusTracking = tournament.answers('getEventStatusTracking', '');

export const shouldShowEventStartPopup = tournament.answers('shouldShowEventStartPopup', false);
export const shouldShowEventEndPopup = tournament.answers('shouldShowEventEndPopup', false);
export const showStartPopup = tournament.does('showStartPopup');
export const showEndPopup = tournament.does('showEndPopup');
export const showHowToPlay = tournament.does('showHowToPlay');

export const shouldShowLBFtueOnOutro = tournament.answers('shouldShowLBFtueOnOutro', false);
export const shouldPlayRankUpAnimationOnOutro = tournament.answers('shouldPlayRankUpAnimationOnOutro', false);
export const getTrophyStateOnOutro = tournament.answers('getTrophyStateOnOutro', 'leaf');
