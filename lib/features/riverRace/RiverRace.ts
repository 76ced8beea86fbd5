import { signal } from '@preact/signals';
import { LateFeature } from '../../../platform/LateFeature.ts';
import type { QVLeaderboardEvents } from '../leaderboard/events/QVLeaderboardEvents.ts';

/*
 * The game's door to the river race. Nobody can take part before dozens of puzzles are solved, so the rules behind it load
 * after the first one. Until they are there, there is no race.
 */
const race = new LateFeature(() => import('./race/index.ts'));
type Race = typeof import('./race/index.ts');

export const { loadData: loadDataAndInit, saveData, fetch } = race;
export let riverRaceEventObj: QVLeaderboardEvents | undefined;
/** The collection is to open on its frames. */
export const shouldForceShowFramesCollectionTab = signal(false);

/** What has happened before the rules are there: they hear of it then. */
let unheard: ((logic: Race) => void)[] = [];

export async function load(): Promise<void> {
  const logic = await race.load();
  ({ riverRaceEventObj } = logic);
  for (const tell of unheard) tell(logic);
  unheard = [];
}

function hear(tell: (logic: Race) => void): void {
  if (race.logic) tell(race.logic);
  else unheard.push(tell);
}

export const completePuzzle = () => hear((logic) => logic.completePuzzle());
export const updateDailyInfo = () => hear((logic) => logic.updateDailyInfo());
export const seasonStartActions = () => hear((logic) => logic.seasonStartActions());
export const setLastSeasonIdPlayed = (seasonId: string) => hear((logic) => logic.setLastSeasonIdPlayed(seasonId));

export const updateRuntimes = () => race.logic?.updateRuntimes();
export const handleExperimentReallocation = () => race.logic?.handleExperimentReallocation();
export const checkAndExpireEvent = () => race.logic?.checkAndExpireEvent();
export const syncToServer = () => race.logic?.syncToServer();

export const isValidRiverRaceV2Exp = () => race.logic?.isValidRiverRaceV2Exp() ?? false;
export const getLastSeasonIdPlayed = () => race.logic?.state.lastSeasonIdPlayed ?? '';
/** The player takes part. */
export const getIsEventStartedOnClient = () => riverRaceEventObj?.leaderboardData.eventStartedOnClient ?? false;
export const getEventStatusTracking = () => race.logic?.getEventStatusTracking() ?? '';

// On the puzzle.

export const shouldShowEventsUiOnPuzzleScreen = () => race.logic?.shouldShowEventsUiOnPuzzleScreen() ?? false;
export const setRiverRaceWords = (answers: readonly string[], puzzleId: number) =>
  race.logic?.setRiverRaceWords(answers, puzzleId);
export const isRiverRaceWord = (word: string) => race.logic?.isRiverRaceWord(word) ?? false;
export const increaseWheelCollectedScore = () => race.logic?.increaseWheelCollectedScore();
/** Wheels collected in the puzzle that is played. */
export const getPuzzleScore = () => riverRaceEventObj?.leaderboardData.puzScore ?? 0;
export const shouldSurfaceAnyToaster = () => race.logic?.shouldSurfaceAnyToaster() ?? false;
export const showRiverRaceToaster = () => race.logic?.showRiverRaceToaster();
export const canShowEventStartPopup = () => race.logic?.canShowEventStartPopup() ?? false;
export const showStartPopup = () => race.logic?.showStartPopup();
const shouldShowEventEndPopup = () => race.logic?.state.shouldShowEventEndPopup ?? false;
const shouldShowSeasonEndPopup = () => race.logic?.state.shouldShowSeasonEndPopup ?? false;
export const shouldShowEndPopup = () => shouldShowEventEndPopup() || shouldShowSeasonEndPopup();
export const showEndPopup = () => race.logic?.showEndPopup();

// After it.

export const getOldRank = () => race.logic?.getOldRank() ?? 0;
export const getOldScore = () => race.logic?.getOldScore() ?? 0;
export const shouldPlayWheelFlyAnimForRiverRace = () => race.logic?.shouldPlayWheelFlyAnimForRiverRace() ?? false;
export const shouldPlayRankUpAnimationOnOutro = () => race.logic?.shouldPlayRankUpAnimationOnOutro() ?? false;
export const canForceShowRiverRaceScreen = (isLastOfCountry: boolean) =>
  race.logic?.canForceShowRiverRaceScreen(isLastOfCountry) ?? false;
export const checkAndForceShowRiverRaceScreen = (isLastOfCountry: boolean) =>
  race.logic?.checkAndForceShowRiverRaceScreen(isLastOfCountry);

/** The race's screen has opened by itself. */
export let isAutoOpened = false;

export function setIsAutoOpened(isByItself: boolean): void {
  isAutoOpened = isByItself;
}
