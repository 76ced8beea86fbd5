import { bool, layout, may, type Section } from '../../platform/record.ts';
import * as ExperimentManager from '../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../core/experiments/QVRuntime.ts';
import * as GameEconomy from '../core/GameEconomy/index.ts';
import * as Log from '../core/Log.ts';
import * as Util from '../core/Util/index.ts';
import * as GameController from './GameController/index.ts';
import * as GameUtil from './GameUtil/index.ts';

/*
 * Some puzzles hide a few of their answers: these aren't listed, and pay coins when found. Every answer tells how close
 * it is to the puzzle's theme; the closest ones are hidden.
 */

/** The first day of each group of players, since their accounts were created. */
const cohort = [0, 8, 15, 31, 61, 121];

const saved = layout({ isFtueShown: may('ifs', bool) });

/** The tutorial was shown. */
let isFtueShown = false;
let unlockPuzzle = 35;
/** By cohort: 2 stands for hidden words in every second puzzle. */
let frequency = [2, 2, 2, 2, 2, 2];
/** In grids of up to so many cells, this percentage of the answers is hidden. */
const percentageOfWords = new Map([
  [56, 32],
  [72, 35],
  [90, 10],
  [120, 8],
]);
/** Hidden words pay nothing, and show no coins. */
export let isBlank = false;
/** Coins in percent of the word's length: for players with more coins than the cutoff, and for the others. */
let rewardPercent = 0;
let walletBalanceCutoff = 200;
let rewardPercentLessThanWBCutoff = 0;

function getExperimentVariant(): number {
  return ExperimentManager.getChosenVariant('hidden_words');
}

function isValidExperiment(): boolean {
  return !GameController.isPuzzleEligibleForCoreLoopChanges.peek() && getExperimentVariant() >= 1;
}

export function updateRuntimes(): void {
  const value = QVRuntime.getRawRuntime(getExperimentVariant() === 2 ? 'hw2' : 'hw1');
  if (!value) return;
  const [unlock, frequencies = '', percents = '', , blank, percent, cutoff, percentBelow] = value.split(':');
  unlockPuzzle = Util.safeInt(unlock);
  // Each counts puzzles: less than one would never come round.
  frequency = frequencies.split('_').map((every) => Math.max(1, Util.safeInt(every)));
  for (const pair of percents.split('_')) {
    const [cells, share] = pair.split('^');
    if (share !== undefined) percentageOfWords.set(Util.safeInt(cells), Util.safeInt(share));
  }
  if (percent !== undefined) {
    isBlank = blank === '1';
    rewardPercent = Util.safeInt(percent);
  }
  if (percentBelow !== undefined) {
    walletBalanceCutoff = Util.safeInt(cutoff);
    rewardPercentLessThanWBCutoff = Util.safeInt(percentBelow);
  }
  Log.d(`hidden words: updating runtimes ${value}`);
}

export function saveData(): Section {
  return saved.write({ isFtueShown });
}

export function loadData(section: Section): void {
  ({ isFtueShown } = saved.read(section));
}

/** A login has brought a progress with it: players who are past the first hidden words know them. */
export function fbLogin(): void {
  if (unlockPuzzle < GameController.getCurrentPuzzleLevel()) markFtueSeen();
}

export function markFtueSeen(): void {
  isFtueShown = true;
  GameController.saveData();
}

export function shouldShowFtue(): boolean {
  const puzzle = GameController.getCurrentPuzzleLevel();
  if (isFtueShown || !isEligibileForHiddenWords(puzzle)) return false;
  Log.d(`hidden words: trying to show ftue ${puzzle}`);
  return !GameController.isCurrentPuzzleLoaded.peek() || GameController.hiddenWordsList.peek().length > 0;
}

export function isEligibileForHiddenWords(puzzle: number): boolean {
  return isValidExperiment() && puzzle >= unlockPuzzle && (puzzle - unlockPuzzle) % getFrequency() === 0;
}

function getFrequency(): number {
  const days = GameUtil.getDForUser();
  const index = cohort.findLastIndex((firstDay) => firstDay <= days);
  return frequency[Math.max(0, index)] ?? frequency.at(-1) ?? 1;
}

function getPercentageOfWords(rows: number, columns: number): number {
  const sizes = [...percentageOfWords].sort(([a], [b]) => a - b);
  const [, percent = 0] = sizes.find(([cells]) => cells >= rows * columns) ?? sizes.at(-1) ?? [];
  return percent;
}

function getNumberOfHiddenWordsForPuzzle(puzzle: number, rows: number, columns: number, answers: number): number {
  if (!isEligibileForHiddenWords(puzzle)) return 0;
  return isFtueShown ? Math.round((getPercentageOfWords(rows, columns) * answers) / 100) : 1;
}

/**
 * The hidden words, those closest to the theme first. By the core-loop rules it is the order in which hints visit the
 * words: all of them, the most distant first.
 */
export function getHiddenWordsListForPuzzle(
  puzzle: number,
  rows: number,
  columns: number,
  answerPositions: readonly string[],
  isCoreLoop: boolean,
): string[] {
  const total = answerPositions.length;
  const count = isCoreLoop ? total : getNumberOfHiddenWordsForPuzzle(puzzle, rows, columns, total);
  const hidden = answerPositions
    .map((entry) => entry.split(':'))
    .flatMap(([word = '', , similarity]) => (similarity ? [{ word, similarity: Util.safeDouble(similarity) }] : []))
    .sort((a, b) => (isCoreLoop ? a.similarity - b.similarity : b.similarity - a.similarity))
    .slice(0, count)
    .map(({ word }) => word);
  if (count > 0) Log.d(`hidden words: ${hidden}`);
  return hidden;
}

/** Coins for a hidden word. */
export function getRewardValue(word: string, isBlank: boolean): number {
  return isBlank ? 0 : Math.max(1, Math.floor((getRewardPercent() * word.length) / 100));
}

/** For the coins that the player has now. */
export function getRewardPercent(): number {
  return GameEconomy.cash.peek() > walletBalanceCutoff ? rewardPercent : rewardPercentLessThanWBCutoff;
}
