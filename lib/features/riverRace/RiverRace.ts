import { signal } from '@preact/signals';
import { LateKeeper } from '../../../platform/LateFeature.ts';
import type { QVLeaderboardEvents } from '../leaderboard/events/QVLeaderboardEvents.ts';

/*
 * The game's door to the river race. Nobody can take part before dozens of puzzles are solved, so the rules behind it load
 * after the first one. Until they are there, there is no race.
 */
const race = new LateKeeper(
  'race',
  () => import('./race/index.ts'),
  (logic) => {
    ({ riverRaceEventObj } = logic);
  },
);

export const { loadData: loadDataAndInit, saveData, fetch, load } = race;
export let riverRaceEventObj: QVLeaderboardEvents | undefined;
/** The collection is to open on its frames. */
export const shouldForceShowFramesCollectionTab = signal(false);

export const updateRuntimes = race.answers('updateRuntimes', undefined);
export const handleExperimentReallocation = race.hears('handleExperimentReallocation');
export const checkAndExpireEvent = race.answers('checkAndExpireEvent', false);
export const syncToServer = race.answers('syncToServer', undefined);
export const updateDailyInfo = race.hears('updateDailyInfo');
export const seasonStartActions = race.hears('seasonStartActions');
export const setLastSeasonIdPlayed = race.hears('setLastSeasonIdPlayed');

export const isValidRiverRaceV2Exp = race.answers('isValidRiverRaceV2Exp', false);
export const getLastSeasonIdPlayed = race.answers('getLastSeasonIdPlayed', '');
/** The player takes part. */
export const getIsEventStartedOnClient = race.answers('getIsEventStartedOnClient', false);
export const getEventStatusTracking = race.answers('getEventStatusTracking', '');

// On the puzzle.

export const shouldShowEventsUiOnPuzzleScreen = race.answers('shouldShowEventsUiOnPuzzleScreen', false);
export const setRiverRaceWords = race.hears('setRiverRaceWords');
export const isRiverRaceWord = race.answers('isRiverRaceWord', false);
export const increaseWheelCollectedScore = race.hears('increaseWheelCollectedScore');
/** Wheels collected in the puzzle that is played. */
export const getPuzzleScore = () => riverRaceEventObj?.leaderboardData.puzScore ?? 0;
export const shouldSurfaceAnyToaster = race.answers('shouldSurfaceAnyToaster', false);
export const showRiverRaceToaster = race.answers('showRiverRaceToaster', undefined);
export const canShowEventStartPopup = race.answers('canShowEventStartPopup', false);
export const showStartPopup = race.does('showStartPopup');
export const shouldShowEndPopup = race.answers('shouldShowEndPopup', false);
export const showEndPopup = race.does('showEndPopup');

// After it.

export const completePuzzle = race.hears('completePuzzle');
export const getOldRank = race.answers('getOldRank', 0);
export const getOldScore = race.answers('getOldScore', 0);
export const shouldPlayWheelFlyAnimForRiverRace = race.answers('shouldPlayWheelFlyAnimForRiverRace', false);
export const shouldPlayRankUpAnimationOnOutro = race.answers('shouldPlayRankUpAnimationOnOutro', false);
export const canForceShowRiverRaceScreen = race.answers('canForceShowRiverRaceScreen', false);
export const checkAndForceShowRiverRaceScreen = race.answers('checkAndForceShowRiverRaceScreen', undefined);

/** The race's screen has opened by itself. */
export let isAutoOpened = false;

export function setIsAutoOpened(isByItself: boolean): void {
  isAutoOpened = isByItself;
}
