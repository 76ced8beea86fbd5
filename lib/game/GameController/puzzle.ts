import { batch } from '@preact/signals';
import * as Log from '../../core/Log.ts';
import { above } from '../above.ts';
import * as GameContent from '../GameContent.ts';
import * as HiddenWordsController from '../HiddenWordsController.ts';
import * as LLPController from '../LLPController/index.ts';
import { type PuzzleData, puzzleData } from '../model/PuzzleData.ts';
import { isPlayable, type PuzzleRecord } from '../model/PuzzleRecord.ts';
import * as puzzleProgress from '../puzzleProgress.ts';
import { updateCountryImage, updateCountryValues } from './country.ts';
import { resetLineColorsNotSelected } from './lineColors.ts';
import { payRewards } from './rewards.ts';
import { saveData } from './save.ts';
import { getSolvedByAccordingToVariant } from './solvedBy.ts';
import * as state from './state.ts';
import { areAllWordsFound } from './words.ts';

/** The number of the puzzle that the player has reached, from 1. */
export function getCurrentPuzzleLevel(): number {
  return puzzleData.currentPuzzle;
}

/** The current puzzle's number in the content. After the last puzzle, the first one comes again. */
function getPuzzleId(): number {
  const total = GameContent.getTotalPuzzles();
  return total > 0 ? ((puzzleData.currentPuzzle - 1) % total) + 1 : 0;
}

/** Whether the current puzzle can be opened. On a slow network, the next one may come later than its player. */
export function isPuzzleThere(): boolean {
  if (GameContent.isContentLoaded) return true;
  const id = getPuzzleId();
  const saved = puzzleData.currGridData[id];
  return !puzzleData.progressToRestore && (GameContent.puzzleContent.has(id) || (saved && isPlayable(saved)));
}

/** The player has solved the current puzzle. */
export function updateCurrentPuzzle(): void {
  // Another device has come to another puzzle, where the player goes on. Progress in this one is of no use any more.
  if (puzzleData.progressToRestore && !(getPuzzleId() in puzzleData.currGridData)) return;
  puzzleData.progressToRestore = false;
  puzzleData.currentPuzzle++;
}

/** Loads the current puzzle, with the player's progress if it was begun, and tells whether there is one. */
export function loadPuzzle(): boolean {
  if (puzzleData.progressToRestore) restoreProgress();
  const id = getPuzzleId();
  const saved = puzzleData.currGridData[id];
  const puzzle = saved && isPlayable(saved) ? saved : prepare(id);
  if (!puzzle) {
    Log.d(`WordSearch: Unable to find puzzle at index: ${puzzleData.currentPuzzle}`);
    return false;
  }
  if (!saved) payRewards(puzzleData.currentPuzzle - 1);
  batch(() => {
    show(puzzle, id);
    puzzleData.currGridData = { [id]: puzzle };
    if (puzzle !== saved) resetPuzzleData();
    updateCountryValues();
    above.handlePuzzle(puzzle.answerWords, id);
    state.isCurrentPuzzleLoaded.value = true;
  });
  return true;
}

/** Settles by which rules a puzzle is played; from then on it keeps them, whatever becomes of the experiments. */
function prepare(id: number): PuzzleRecord | undefined {
  const puzzle = GameContent.getPuzzle(id);
  if (!puzzle) return;
  const isCoreLoop = GameContent.isEligibleForCoreLoopRevampChanges();
  return {
    ...puzzle,
    isCoreLoop,
    showsHintsOnGrid: isCoreLoop && GameContent.shouldShowHintOnPuzzleGrid(),
    hiddenWords: isCoreLoop ? undefined : hiddenWordsOf(puzzle, id, false),
  };
}

function hiddenWordsOf({ rows, columns, answerPositions }: PuzzleRecord, id: number, isCoreLoop: boolean): string[] {
  return HiddenWordsController.getHiddenWordsListForPuzzle(id, rows, columns, answerPositions, isCoreLoop);
}

function show(puzzle: PuzzleRecord, id: number): void {
  const entries = puzzle.answerPositions.map((entry) => entry.split(':'));
  const positions = entries.map(([word = '', cell]) => [word, Number.parseInt(cell ?? '', 10) || 0] as const);
  const directions = entries.flatMap(([word = '', , , direction]) => (direction ? [[word, Number(direction)]] : []));
  state.letters.value = puzzle.letters;
  state.themeWord.value = puzzle.themeWord;
  state.answerWords.value = puzzle.answerWords;
  state.rows.value = puzzle.rows;
  state.cols.value = puzzle.columns;
  state.awPosList.value = Object.fromEntries(positions);
  state.awDirectionList.value = Object.fromEntries(directions);
  state.dlPos.value = puzzle.dummyPositions.map(Number);
  state.showHintOnPuzzleGrid.value = puzzle.showsHintsOnGrid;
  state.isPuzzleEligibleForCoreLoopChanges.value = puzzle.isCoreLoop;
  // Where hints go letter by letter, the order is that in which they visit the words.
  state.hiddenWordsList.value = puzzle.hiddenWords ?? (puzzle.isCoreLoop ? hiddenWordsOf(puzzle, id, true) : []);
}

/** Forgets what was found in the main puzzle. */
export function resetPuzzleData(): void {
  puzzleData.currentLevelWisdomScore = 0;
  forgetFoundWords(puzzleData);
  resetHintData();
  setCurrPuzzleWindHintsVal(true);
}

/** What the main puzzle's record and the day's both hold. */
type Progress = Pick<
  PuzzleData,
  | 'foundWords'
  | 'bonusWordsFound'
  | 'bonusWordsFoundLevel'
  | 'foundWordsLinesData'
  | 'windHintDummyLetterPos'
  | 'puzzleGratificationCount'
  | 'rotateMatrixAngle'
  | 'lineColorsNotSelectedIndexes'
>;

export function forgetFoundWords(record: Progress): void {
  record.foundWords = {};
  record.bonusWordsFound = [];
  record.bonusWordsFoundLevel = [];
  record.foundWordsLinesData = [];
  record.windHintDummyLetterPos = [];
  record.puzzleGratificationCount = 0;
  record.rotateMatrixAngle = 0;
  resetLineColorsNotSelected(record);
}

export function resetHintData(): void {
  if (state.isPuzzleEligibleForCoreLoopChanges.peek()) {
    puzzleData.hintsData = {};
    puzzleData.lastHintRevealedIndex = -1;
  }
  puzzleData.hintWordFound = {};
}

export function setCurrPuzzleWindHintsVal(force: boolean): void {
  if (!force && puzzleData.currentPuzzle !== 1) return;
  puzzleData.totalWindHintsAvailable = countWindHints(state.dlPos.peek().length);
  puzzleData.windHintsUsed = 0;
  saveData();
}

/** The more letters belong to no answer, the more often some of them may be blown away. */
export function countWindHints(dummies: number): number {
  if (dummies <= 7) return 1;
  return dummies <= 12 ? 2 : 3;
}

/** Until the next puzzle begins, the puzzle screen shows and tracks the level of the one that it has. */
export function updateCurrentLevelShown(): void {
  batch(() => {
    state.currentLevelToShow.value = puzzleData.currentPuzzle;
    state.solvedByLogicToShow.value = getSolvedByAccordingToVariant();
  });
}

export function getCurrentLevelShown(): string {
  return String(state.currentLevelToShow.peek());
}

export function getCurrentCountryLevelShown(): string {
  return String(LLPController.getActiveCountry(state.currentLevelToShow.peek()));
}

/** Goes on from the progress that the servers have sent, if there is one. */
export function checkAndRestoreProgressData(): void {
  if (puzzleData.progressToRestore) loadPuzzle();
}

function restoreProgress(): void {
  // It may have come after this very puzzle was solved.
  if (areAllWordsFound()) updateCurrentPuzzle();
  if (puzzleData.progressToRestore) {
    puzzleProgress.setMPPData(puzzleData.mainPuzzleProgress);
    // A puzzle just solved there brings its coins there. While the flag is set, only its points are given here too.
    payRewards(puzzleData.currentPuzzle - 1);
    puzzleData.progressToRestore = false;
  }
  updateCountryImage();
}
