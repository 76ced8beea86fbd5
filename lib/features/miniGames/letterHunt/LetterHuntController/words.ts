import * as Log from '../../../../core/Log.ts';
import { config } from '../LetterHuntConfig.ts';
import { type LetterRef, letters, objects, progress } from './progress.ts';

/* The hunt's words: a stage has some of them, and each has an object in the scene. */

/** Those that the running hunt was begun with. */
export let wordsOrder: readonly string[] = [];
/** The index after each stage's last word. */
let cumulativeWordsStage: readonly number[] = [];
/** The current stage's words in rows, as they stand in the footer: a letter or a gap for each column. */
export let stageGrid: readonly string[] = [];

/** Takes the words over from the configuration. What was known of others is nothing for them. */
export function beginWith(): void {
  const { wordsPerStage } = config.peek();
  wordsOrder = config.peek().wordsOrder;
  let count = 0;
  cumulativeWordsStage = wordsPerStage.map((words) => {
    count += words;
    return Math.min(count, wordsOrder.length);
  });
  const { data } = progress;
  const { letterStates, objectStates } = data;
  data.letterStates = wordsOrder.map((word, i) =>
    letterStates[i]?.length === word.length ? letterStates[i] : Array(word.length).fill(letters.missing),
  );
  data.objectStates = wordsOrder.map((_, i) => objectStates[i] ?? objects.locked);
  data.currentStage = Math.max(0, Math.min(data.currentStage, getTotalStages() - 1));
  calculateWordPositions();
}

export const getTotalStages = () => cumulativeWordsStage.length;
export const getTotalObjects = () => wordsOrder.length;

function getCurrentStageStartEndIndices(): { start: number; end: number } {
  const stage = progress.data.currentStage;
  return { start: cumulativeWordsStage[stage - 1] ?? 0, end: cumulativeWordsStage[stage] ?? 0 };
}

/** The indices of the current stage's words. */
export function wordsOfStage(): number[] {
  const { start, end } = getCurrentStageStartEndIndices();
  return wordsOrder.flatMap((_, i) => (i >= start && i < end ? i : []));
}

export const isOfStage = (wordIndex: number) => wordsOfStage().includes(wordIndex);

/** Lays the stage's words out in two columns, the shorter ones first. */
export function calculateWordPositions(): void {
  const { data } = progress;
  const words = wordsOfStage().map((index) => ({ index, word: wordsOrder[index] ?? '' }));
  words.sort((a, b) => a.word.length - b.word.length || (a.word < b.word ? -1 : 1));
  Log.d(`${data.currentStage} ${words.map(({ word }) => word)}`);

  const rows = Math.ceil(words.length / 2);
  const [left, right] = [words.slice(0, rows), words.slice(rows)];
  const [first, second] = [left, right].map((column) => Math.max(0, ...column.map(({ word }) => word.length)));
  data.wordPositions = wordsOrder.map(() => []);
  data.wordPositionsReverse = {};
  const place = (index: number, row: number, column: number) => {
    data.wordPositions[index] = [...(wordsOrder[index] ?? '')].map((_, letterIndex) => {
      data.wordPositionsReverse[getReverseMapKey(row, column + letterIndex)] = { wordIndex: index, letterIndex };
      return { x: row, y: column + letterIndex };
    });
  };
  stageGrid = left.map(({ index, word }, row) => {
    place(index, row, 0);
    const other = right[row];
    if (other) place(other.index, row, first + 1);
    return word.padEnd(first + 1) + (other?.word ?? '').padEnd(second);
  });
}

const getReverseMapKey = (row: number, column: number) => `${row}_${column}`;

/** Whose letter stands at a place of the grid. */
export function letterAt(row: number, column: number): LetterRef | undefined {
  return progress.data.wordPositionsReverse[getReverseMapKey(row, column)];
}
