import { computed } from '@preact/signals';
import {
  isMap,
  layout,
  listOf,
  must,
  type Of,
  orText,
  parseJson,
  positive,
  type Section,
  text,
} from '../../../platform/record.ts';
import * as QVDownloadManager from '../../core/downloads/QVDownloadManager.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as Util from '../../core/Util/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as DailyChallengeController from './DailyChallengeController/index.ts';
import { currentPuzzleData, dcPuzzleData, type StoredPuzzle } from './DailyChallengePuzzleData.ts';

/* The quotes, the puzzle of each day, and today's as it is played. */

const dayPuzzle = layout({
  /** The quote's number, from 1. */
  quoteId: must('qid', positive),
  columns: must('c', orText(positive)),
  rows: must('r', orText(positive)),
  letters: must('g', text),
  answers: must('aw', text),
  dummies: must('dl', text),
});

const quote = layout({ text: must('q', text), author: must('a', text) });
const quoteFile = listOf(quote);

type DayPuzzle = Of<typeof dayPuzzle>;
type Quote = Of<typeof quote>;

/** For a day that has a puzzle, but no quote for it. */
const builtIn: [DayPuzzle, Quote] = [
  {
    quoteId: 1,
    columns: 6,
    rows: 6,
    letters: 'JTOLETEFLJRENOEMORJUSNMCONSLYEYDDNUS',
    answers: 'ENJOY:6:99-FOUND:7:42-LESS:8:105-MORE:22:59-SECRET:35:5',
    dummies: '0-1-2-3-9-15-21-27-28-32-33-34',
  },
  {
    text: 'The secret of a light suitcase is seldom found by wanting more clothes, but by learning to simply enjoy less',
    author: 'A PATIENT TRAVELER',
  },
];

/** By date. A day's is looked at when it is needed. */
let dcPuzzles: Section = {};
/** Quote 1 is the first. */
export let quotesData: readonly Quote[] = [];
let loading: Promise<void> | undefined;

/** Answers once both files are read or have failed; those that have failed are tried again by the next call. */
export async function init(): Promise<void> {
  loading ??= loadDCPuzzles();
  await loading;
  loading = undefined;
}

async function loadDCPuzzles(): Promise<void> {
  const puzzleFile = ExperimentManager.getChosenVariant('dc_content') > 0 ? 'dc_puzzles_1.json' : 'dc_puzzles.json';
  await Promise.all([
    Object.keys(dcPuzzles).length === 0 && load(puzzleFile, markPuzzlesLoaded),
    quotesData.length === 0 && load('quotes.json', markQuotesLoaded),
  ]);
}

function load(file: string, receive: (json: string) => void): Promise<boolean> {
  return QVDownloadManager.loadData(file, receive, `assets/dailyChallenge/${file}`);
}

/** These throw when the text is something else. */
function markPuzzlesLoaded(json: string): void {
  const file = parseJson(json);
  if (!isMap(file)) throw new TypeError('no puzzles');
  dcPuzzles = file;
}

function markQuotesLoaded(json: string): void {
  quotesData = quoteFile.read(parseJson(json));
}

export function isPuzzleAvailable(dateId: string): boolean {
  return dateId in dcPuzzles;
}

/** The record holds a puzzle for the current day. */
export function isTodaysPuzzleLoaded(): boolean {
  return dcPuzzleData.currentPuzzleData?.dateId === dcPuzzleData.currentDailyChallengeId;
}

/**
 * Puts a day's puzzle into the record, and tells whether it is there. One that was begun stays when the content has
 * nothing to put in its place, and so does the last one when the content has come to its end.
 */
export function loadPuzzle(dateId: string): boolean {
  const { currentPuzzleData: stored } = dcPuzzleData;
  const isOfDay = stored?.dateId === dateId;
  if (stored && !isPuzzleAvailable(dateId)) return isOfDay;
  const made = makePuzzle(dateId);
  if (!made) track('puz_unavailable', dateId, String(quotesData.length));
  if (!made && isOfDay) return true;
  const next = made ?? store(dateId, ...builtIn);
  if (isOfDay && !areSame(stored, next)) {
    track('reset_puz_data', dateId);
    // It was solved as it was.
    if (DailyChallengeController.isDailyChallengeCompletedForToday()) return true;
    DailyChallengeController.resetPuzzleData();
  }
  dcPuzzleData.currentPuzzleData = next;
  DailyChallengeController.setCurrPuzzleWindHintsVal();
  return true;
}

function track(event: string, ...words: [string, string?]): void {
  TrackUtil.sendTracking('debug', 'daily_challenge', 'dc_load_puzzle', event, ...words);
}

/** Nothing, unless both puzzle and quote are sound. */
function makePuzzle(dateId: string): StoredPuzzle | undefined {
  try {
    const puzzle = dayPuzzle.read(dcPuzzles[dateId]);
    const quote = quotesData[puzzle.quoteId - 1];
    return quote && store(dateId, puzzle, quote);
  } catch {
    return undefined;
  }
}

function store(dateId: string, puzzle: DayPuzzle, quote: Quote): StoredPuzzle {
  return {
    columns: puzzle.columns,
    rows: puzzle.rows,
    quoteId: puzzle.quoteId,
    letters: [...puzzle.letters],
    answers: puzzle.answers,
    answerPositions: puzzle.answers.split('-').sort((a, b) => b.indexOf(':') - a.indexOf(':')),
    dummyPositions: puzzle.dummies.split('-'),
    quote: quote.text,
    author: quote.author,
    dateId,
  };
}

function areSame(one: StoredPuzzle, other: StoredPuzzle): boolean {
  return one.answers === other.answers && one.letters.join('') === other.letters.join('');
}

/** A word of the quote with all that sticks to it, such as a comma. */
export interface QuoteWord {
  text: string;
  /** The answer that it hides until it is found. */
  answer?: string;
}

/** Today's puzzle as it is played. Before the first day all of it is empty. */
export const puzzle = computed(() => {
  const stored = currentPuzzleData.value;
  const answers = (stored?.answerPositions ?? []).map((entry) => {
    const [word = '', cell, position] = entry.split(':');
    return { word, cell: Util.safeInt(cell), position: Util.safeInt(position) };
  });
  return {
    letters: stored?.letters ?? [],
    rows: stored?.rows ?? 0,
    cols: stored?.columns ?? 0,
    themeWord: stored?.author ?? '',
    /** Longest first. */
    answerWords: answers.map(({ word }) => word),
    /** The cell in which each answer begins. */
    awPosList: Object.fromEntries(answers.map(({ word, cell }) => [word, cell])),
    /** The cells of letters that belong to no answer. */
    dlPos: (stored?.dummyPositions ?? []).map(Util.safeInt),
    quoteUIList: stored ? readQuote(stored.quote, answers) : [],
  };
});

/** A word may be said more than once, but only one of its places is an answer. */
function readQuote(quote: string, answers: readonly { word: string; position: number }[]): QuoteWord[] {
  let next = 1;
  return quote.split(' ').map((text) => {
    const position = next;
    next += text.length + 1;
    const word = text.replace(/[^\w+]/g, '').toUpperCase();
    return { text, answer: answers.find((answer) => answer.word === word && answer.position === position)?.word };
  });
}

export function getTotalWords(): number {
  return puzzle.peek().answerWords.length;
}
