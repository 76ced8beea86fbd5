import { computed, signal } from '@preact/signals';
import * as ColorsData from '../ColorsData.ts';
import * as CustomRouteObserver from '../CustomRouteObserver.ts';

/*
 * The running game. What lasts stands in `puzzleData`, a plain record that is written on every save; here is what is
 * known only while the game runs, and what is quicker at hand than in the record.
 */

export {
  bwCurrentProgress,
  currentBwThreshold,
  isPendingForceSync,
  puzzleData,
  shouldPlayMusic,
  shouldPlaySounds,
} from '../model/PuzzleData.ts';

/** The save is loaded and the runtime values are applied. Nothing is saved before. */
export const initDone = signal(false);

// The loaded puzzle. Cells count row by row, from 0.

/** One letter for each cell; none before the first puzzle is loaded. */
export const letters = signal<readonly string[]>([]);
export const rows = signal(0);
export const cols = signal(0);
export const themeWord = signal('');
export const answerWords = signal<readonly string[]>([]);
/** Each answer's first cell, and its direction from 1 to 8 where the content gives one. */
export const awPosList = signal<Readonly<Record<string, number>>>({});
export const awDirectionList = signal<Readonly<Record<string, number>>>({});
/** The cells that belong to no answer. */
export const dlPos = signal<readonly number[]>([]);
export const hiddenWordsList = signal<readonly string[]>([]);
/** Played by the core-loop rules: letter boxes, and hints letter by letter. */
export const isPuzzleEligibleForCoreLoopChanges = signal(false);
export const showHintOnPuzzleGrid = signal(false);
/** Loaded, and not yet solved. */
export const isCurrentPuzzleLoaded = signal(false);

// Level and country.

export const currentLevelToShow = signal(1);
/** How many players have solved the level, as its text. */
export const solvedByLogicToShow = signal('');
export const levelInCurrentCountry = signal(0);
export const levelsCompletedInCurrentCountry = signal(0);
export const currentCountryName = signal('');
/** The addresses of the country's pictures. */
export const bgImage = signal('');
export const flagImage = signal('');
export const currentColorTheme = signal<ColorsData.ColorTheme>('OR');
export const currentColorData = computed<ColorsData.ColorSet>(() => ColorsData.data[currentColorTheme.value]);

// The bonus-word meter counts letters.

export const bwThreshold = signal<readonly number[]>([60, 80, 100, 120, 140, 160, 180, 200]);
/** Coins for each level of the meter. */
export const bwThresholdReward = signal<readonly number[]>([25, 25, 25, 25, 25, 25, 25, 25]);
/** Before the last word. */
export const bwPreviousProgress = signal(0);
export const shouldShowBonusWordDotNotif = signal(false);

// Prices and rewards, in coins.

export const normalHintCost = signal(100);
export const windHintCost = signal(150);
export const burstHintCost = signal(200);
export const countryCompleteReward = signal(50);
export const fbConnectReward = signal(150);

/** How often a puzzle is praised; up to puzzle `pgMinPuzzle`, once less. */
export const totalGratificationPerPuzzle = signal(3);
export const pgMinPuzzle = signal(5);

// What the player does.

/** The puzzle screen is the current page. */
export const isGameScreen = computed(() => CustomRouteObserver.screenName.value === '/GameScreen');
/** One view at a time has the player's finger; a second finger counts for nothing. */
export const isTouchActive = signal(false);
export const isDoubleTouch = signal(false);
/** In unix seconds. */
export const lastActionTimestamp = signal(0);
export const puzzleAtSessionStart = signal(1);

// What a day brings.

/** The day's first session began before half past nine. */
export const shouldSendMorningNotifTodayForIOS = signal(false);
