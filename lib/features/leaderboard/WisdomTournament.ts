import { LateFeature } from '../../../platform/LateFeature.ts';
import type { QVLeaderboardEvents } from './events/QVLeaderboardEvents.ts';
import * as LeaderboardChangeNotifiers from './LeaderboardChangeNotifiers.ts';

/*
 * The game's door to the tournament. Nobody can take part before dozens of puzzles are solved, so the rules behind it
 * load after the first one. Until they are there, no event has begun.
 */
const tournament = new LateFeature(() => import('./tournament/index.ts'));

export const { loadData: loadDataAndInit, saveData, fetch } = tournament;
export let wisdomTournamentEventObj: QVLeaderboardEvents | undefined;

export async function load(): Promise<void> {
  ({ wisdomTournamentEventObj } = await tournament.load());
  LeaderboardChangeNotifiers.toggleRebuildLeaderboardUIChangeNotifier();
}

export const updateRuntimes = () => tournament.logic?.updateRuntimes();
export const handleExperimentReallocation = () => tournament.logic?.handleExperimentReallocation();
export const checkAndExpireEvent = () => tournament.logic?.checkAndExpireEvent();
export const syncToServer = () => wisdomTournamentEventObj?.syncToServer(false);

export const increaseCurrentPuzzleScore = (points: number) => tournament.logic?.increaseCurrentPuzzleScore(points);
export const completePuzzle = () => tournament.logic?.completePuzzle();
export const checkAndStartWisdomTournament = () => tournament.logic?.checkAndStartWisdomTournament();
export const markOutroFtueSeen = () => tournament.logic?.markOutroFtueSeen();

export const isValidWisdomTournamentExp = () => tournament.logic?.isValidWisdomTournamentExp() ?? false;
export const getWisdomTournamentStartNotifEligible = () =>
  tournament.logic?.getWisdomTournamentStartNotifEligible() ?? false;
/** The player takes part. */
export const getIsEventStartedOnClient = () => tournament.logic?.getIsEventStartedOnClient() ?? false;
export const hasUserClearedEligibilityPuzzle = () => tournament.logic?.state.hasUserClearedEligibilityPuzzle ?? false;
export const shouldShowEventStartPopup = () => tournament.logic?.shouldShowEventStartPopup() ?? false;
export const shouldShowEventEndPopup = () => tournament.logic?.state.shouldShowEventEndPopup ?? false;
export const showStartPopup = () => tournament.logic?.showStartPopup();
export const showEndPopup = () => tournament.logic?.showEndPopup();
export const showHowToPlay = () => tournament.logic?.showHowToPlay();
export const shouldShowEventsUI = getIsEventStartedOnClient;
export const shouldShowEventsUiOnPuzzleScreen = () => tournament.logic?.shouldShowEventsUiOnPuzzleScreen() ?? false;
export const getCurrentPuzzleScore = () => wisdomTournamentEventObj?.leaderboardData.puzScore ?? 0;
export const getEventStatusTracking = () => tournament.logic?.getEventStatusTracking() ?? '';

export const shouldShowLBFtueOnOutro = () => tournament.logic?.shouldShowLBFtueOnOutro() ?? false;
export const shouldPlayRankUpAnimationOnOutro = () => tournament.logic?.shouldPlayRankUpAnimationOnOutro() ?? false;
export const getTrophyStateOnOutro = (isEntering: boolean) =>
  tournament.logic?.getTrophyStateOnOutro(isEntering) ?? 'leaf';
