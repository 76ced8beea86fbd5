import { signal } from '@preact/signals';
import { wait } from '../../platform/clock.ts';
import { int, type Kind, layout, listOf, must, type Of, orText, parseJson, text } from '../../platform/record.ts';
import * as QVDownloadManager from '../core/downloads/QVDownloadManager.ts';
import * as ExperimentManager from '../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../core/experiments/QVRuntime.ts';
import * as Log from '../core/Log.ts';
import * as Util from '../core/Util/index.ts';
import * as GameController from './GameController/index.ts';
import * as LLPCountryData from './model/LLPCountryData.ts';
import type { PuzzleRecord } from './model/PuzzleRecord.ts';

/** A text with one letter for each cell, or a list of them. */
const cells: Kind<string | string[]> = {
  ...text,
  read: (value) => (Array.isArray(value) ? listOf(text) : text).read(value),
};

/** A puzzle as the content files hold it. */
const contentPuzzle = layout({
  id: must('i', int),
  columns: must('c', orText(int)),
  rows: must('r', orText(int)),
  themeWord: must('tw', text),
  /** The letters, row by row. */
  grid: must('g', cells),
  /** WORD:cell:similarity or WORD:cell:similarity:direction, joined by "-". */
  answers: must('aw', text),
  /** The cells that belong to no answer, joined by "-". */
  dummies: must('dl', text),
});
type ContentPuzzle = Of<typeof contentPuzzle>;
const contentFile = listOf(contentPuzzle);

/** Its guide points at HUG, then at FUN and LOVE, so they share no letter. */
const firstPuzzleContent: ContentPuzzle = {
  id: 1,
  columns: 4,
  rows: 4,
  themeWord: "LET'S SHARE",
  grid: 'NYGFDUJUHILNLOVE',
  answers: 'FUN:3:0.50-HUG:8:0.70-LOVE:12:0.41',
  dummies: '0-1-4-6-9-10',
};

/** The main puzzles by id: 1, 2, 3 … without gaps. Before all of them are there, those that a new player begins with. */
export let puzzleContent: ReadonlyMap<number, ContentPuzzle> = new Map();
/** Each a long text of words in lower case, with a comma on either side of every word. */
const wordLists = signal<ReadonlySet<string>>(new Set());
/** The words that count as bonus words. Taken apart, they would hold up every start and fill a small phone's memory. */
export const dictionary = {
  /** Undefined until there are any. Whoever asks in an effect hears of their coming. */
  has(word: string): boolean | undefined {
    const lists = [...wordLists.value];
    return lists.length > 0 ? lists.some((words) => words.includes(`,${word},`)) : undefined;
  },
};
/** Whether all puzzles are there. */
export let isContentLoaded = false;
let tellOfContent = () => {};
/** Settles when they are. */
export const whenContentIsLoaded = new Promise<void>((resolve) => {
  tellOfContent = resolve;
});
/** The content file whose puzzles are loaded. */
let currVar = 0;

/** Loads what the first puzzle needs: none that was begun, since the save holds it. */
export async function init(): Promise<void> {
  const isNewPlayer = GameController.puzzleData.currentPuzzle === 1;
  await Promise.all([LLPCountryData.loadCountryData(), isNewPlayer && loadFirstPuzzles()]);
  await loadUntil(GameController.isPuzzleThere, loadMainPuzzleContent);
  await GameController.updateCountryRelatedData();
}

/** The build takes them from the series, whose file is a hundred times as large. */
async function loadFirstPuzzles(): Promise<void> {
  const file = `first_content_${getFileNumber()}.json`;
  await QVDownloadManager.loadData(file, readPuzzles, `assets/puzzles/${file}`);
}

/** Loads what the first puzzle does without. */
export function loadAllContent(): void {
  loadUntil(() => wordLists.peek().size > 0, loadDictionary);
  loadUntil(() => isContentLoaded, loadMainPuzzleContent);
}

/** On a phone's network that may take several tries. */
async function loadUntil(isThere: () => boolean, load: () => Promise<void>): Promise<void> {
  while (!isThere()) {
    await load();
    if (!isThere()) await wait(5000);
  }
}

export async function loadMainPuzzleContent(): Promise<void> {
  currVar = getFileNumber();
  const file = `ws_content_${currVar}.json`;
  await QVDownloadManager.loadData(file, markDataLoaded, `assets/puzzles/${file}`);
}

/** Throws when the text is no content file; what was loaded before then stays. */
export function markDataLoaded(json: string): void {
  readPuzzles(json);
  isContentLoaded = true;
  tellOfContent();
  Util.checkAndCallVexoInit();
  Log.d('Main puzzles loaded');
}

function readPuzzles(json: string): void {
  const puzzles = contentFile.read(parseJson(json));
  if (puzzles.length === 0) throw new TypeError('no puzzles');
  if (GameController.puzzleData.isEligibleForFirstPuzzleFtueOpts) puzzles[0] = firstPuzzleContent;
  puzzleContent = new Map(puzzles.map((puzzle) => [puzzle.id, puzzle]));
}

/** A new record of the puzzle, before it is settled by which rules it is played. */
export function getPuzzle(id: number): PuzzleRecord | undefined {
  const puzzle = puzzleContent.get(id);
  if (!puzzle) return;
  const { columns, rows, themeWord, grid, answers, dummies } = puzzle;
  const entries = answers.split('-');
  return {
    columns,
    rows,
    themeWord,
    letters: [...grid],
    answerWords: entries.map(wordOf),
    answerPositions: [...entries].sort((a, b) => wordOf(b).length - wordOf(a).length),
    dummyPositions: dummies.split('-'),
    isCoreLoop: false,
    showsHintsOnGrid: false,
    hiddenWords: undefined,
  };
}

function wordOf(entry: string): string {
  return entry.slice(0, entry.indexOf(':'));
}

export async function loadDictionary(): Promise<void> {
  await QVDownloadManager.loadData('dictionary.txt', markDictionaryDataLoaded, 'assets/dictionary.txt');
}

/** Throws when the text is something else, such as the page of a network that wants a login. */
export function markDictionaryDataLoaded(list: string): void {
  const words = list.replace(/\s+/g, '');
  // An odd entry does no harm: nobody finds it.
  if (!/^[^,<{[]*,/.test(words)) throw new TypeError('not a list of words');
  wordLists.value = new Set([...wordLists.peek(), `,${words},`]);
}

export function setNewUserContentVariant(): void {
  GameController.puzzleData.contentVariant = ExperimentManager.getChosenVariant('content');
}

export function isEligibleForCoreLoopRevampChanges(): boolean {
  return GameController.puzzleData.contentVariant >= 1;
}

export function shouldShowHintOnPuzzleGrid(): boolean {
  return Util.safeInt(QVRuntime.getRawRuntime('sh')) === 1;
}

/** Only the first variant has puzzles of its own. */
function getFileNumber(): number {
  return GameController.puzzleData.contentVariant === 1 ? 1 : 0;
}

/** The player may have come into another variant; its puzzles begin after the one just solved. */
export function checkAndLoadContent(): void {
  if (getFileNumber() !== currVar) loadMainPuzzleContent();
}

/** Until all are there, each level counts as having one of its own. */
export function getTotalPuzzles(): number {
  return isContentLoaded ? puzzleContent.size : Number.POSITIVE_INFINITY;
}
