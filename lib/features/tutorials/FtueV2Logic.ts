import { computed, signal } from '@preact/signals';
import * as Log from '../../core/Log.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as PuzzleSteps from './PuzzleSteps.ts';

/*
 * After the first puzzle's guide, a hand shows the next words to players who seem to need help. They may swipe others all
 * the same.
 */

interface Nudge {
  word: string;
  cells: readonly number[];
  /** Of the hand's line. */
  color: string;
  /** How the hand turns on its way, in degrees. */
  turn: readonly [from: number, to: number];
}

const second: Nudge = { word: 'FUN', cells: [3, 7, 11], color: '#d861ea32', turn: [-20, -50] };
const third: Nudge = { word: 'LOVE', cells: [12, 13, 14, 15], color: '#4cc64836', turn: [-30, -10] };

/** So many seconds without a touch, or so many wrong swipes, call for help. */
const PATIENCE = 4;

let wrongWords = 0;
const started = signal<Nudge | undefined>();
/** A finger is on the letters, or something lies over them. */
const isPaused = signal(false);

/** The word that a hand shows. */
export const shownWord = computed(() => (isPaused.value ? undefined : started.value));

/** The player's first puzzle has one guided word only. */
export function isEligibleForFirstPuzzleFtueOpts(): boolean {
  return GameController.puzzleData.isEligibleForFirstPuzzleFtueOpts;
}

export function handleTimerTick(): void {
  if (started.peek() || isPaused.peek()) return;
  const isGuideOver = isEligibleForFirstPuzzleFtueOpts() && !PuzzleSteps.showFirstPuzzleFtue();
  if (!isGuideOver || !PuzzleSteps.isFirstPuzzle()) return;
  const isIdle = Util.getCurrentTimestamp() - GameController.lastActionTimestamp.peek() >= PATIENCE;
  const nudge = findNudge(isIdle || wrongWords >= PATIENCE);
  if (nudge) start(nudge, isIdle);
}

/** Under the core-loop rules the answers aren't written out. There the second word needs no call, and the third is shown too. */
function findNudge(isHelpNeeded: boolean): Nudge | undefined {
  const { foundWords } = GameController.puzzleData;
  const isCoreLoop = GameController.isPuzzleEligibleForCoreLoopChanges.peek();
  if (!(second.word in foundWords)) return isHelpNeeded || isCoreLoop ? second : undefined;
  const isThirdLast = !(third.word in foundWords) && GameController.getTotalFoundWords() === 2;
  return isThirdLast && isHelpNeeded && isCoreLoop ? third : undefined;
}

function start(nudge: Nudge, isIdle: boolean): void {
  Log.d(`ftuev2: showing ${nudge.word}`);
  started.value = nudge;
  TrackUtil.sendNudgeTracking('contextual_ftue', '', isIdle ? 'time' : 'incorrect_w_tap');
}

export function incrementWrongWordFormed(): void {
  wrongWords++;
  handleTimerTick();
}

/** The player has found a word, or left the screen. */
export function resetConditions(): void {
  wrongWords = 0;
  started.value = undefined;
  isPaused.value = false;
}

export function hideSecondWordNudge(): void {
  isPaused.value = true;
}

export function showSecondWordNudge(): void {
  isPaused.value = false;
}

/** Whether the rotate button has just been won, and springs into the hints bar: once. */
export function checkAndMarkRotateScaleAnim(): boolean {
  const { currentPuzzle, isRotateFtuePlayed } = GameController.puzzleData;
  if (currentPuzzle !== 2 || isRotateFtuePlayed) return false;
  PuzzleSteps.markRotateFtuePlayed();
  return true;
}
