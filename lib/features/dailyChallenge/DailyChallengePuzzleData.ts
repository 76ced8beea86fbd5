import {
  bool,
  int,
  type Kind,
  later,
  layout,
  listOf,
  mapOf,
  must,
  type Of,
  orText,
  positive,
  real,
  type Section,
  soft,
  text,
} from '../../../platform/record.ts';
import { signalOf } from '../../../platform/signalOf.ts';
import { foundLine, mark } from '../../game/model/PuzzleData.ts';

/** What becomes of the challenge, as rows call it. Files hold the number. */
const states = ['not_eligible', 'locked', 'unsolved', 'attempted', 'completed', 'eoc'] as const;
export type DCState = (typeof states)[number];
const state: Kind<DCState> = {
  empty: () => 'not_eligible',
  read: (value) => states[int.read(value)] ?? 'not_eligible',
  write: (name) => states.indexOf(name),
};

const hintedWord = layout({
  position: must('p', int),
  color: must('c', int),
  /** Whether the quote shows it already. */
  isShown: must('show', bool),
});

/** A day's puzzle with its quote. The save holds it, so a day that was begun doesn't change with the content. */
export const StoredPuzzle = layout({
  columns: must('c', orText(positive)),
  rows: must('r', orText(positive)),
  quoteId: must('qid', int),
  /** Row by row. */
  letters: must('p', listOf(text)),
  /** Each WORD:cell:position, where the position is that of the word in the quote, from 1. */
  answers: must('aw', text),
  /** The same, longest first. */
  answerPositions: must('aw_pos', listOf(text)),
  /** The cells of letters that belong to no answer. */
  dummyPositions: must('dl_pos', listOf(text)),
  quote: must('q', text),
  author: must('au', text),
  dateId: must('dcid', text),
});
export type StoredPuzzle = Of<typeof StoredPuzzle>;

/** Before the first day there is none, and an empty map stands for it. */
const storedPuzzle: Kind<StoredPuzzle | undefined> = {
  empty: () => undefined,
  read: StoredPuzzle.read,
  write: (puzzle) => (puzzle ? StoredPuzzle.write(puzzle) : {}),
};

/** Quotes by number, with the date of the day on which each was collected. An object would forget their order. */
const quotes: Kind<Map<number, string>> = {
  empty: () => new Map(),
  read(value) {
    const dates = Object.entries(mapOf(text).read(value)).map(([id, date]) => [Number(id), date] as const);
    return new Map(dates.sort(([, a], [, b]) => Number(a) - Number(b)));
  },
  write: (collected) => Object.fromEntries(collected),
};

/** The day's puzzle, and what the player has found in it. */
const puzzleFields = {
  windHintsUsed: soft('whu', int),
  bonusWordsFound: soft('bwf', listOf(text)),
  bonusWordsFoundLevel: soft('bwfl', listOf(text)),
  foundWordsLinesData: soft('fwld', listOf(later(() => foundLine))),
  windHintDummyLetterPos: soft('whdp', listOf(int)),
  hintWordFound: soft('hwf', mapOf(hintedWord)),
  /** 0 when the letter grid stands upright. */
  rotateMatrixAngle: soft('ra', real),
  foundWords: soft('fw', mapOf(later(() => mark))),
  puzzleGratificationCount: soft('pgc', int),
  currentPuzzleData: soft('cpd', storedPuzzle),
  /** Seconds and coins spent in the puzzle. */
  puzzleTime: soft('pt', int),
  puzzleCashSpent: soft('pcs', int),
  lineColorsNotSelectedIndexes: soft('lcns', listOf(int)),
};
const BegunPuzzle = layout(puzzleFields);

/** All that is kept of the daily challenge. A damaged field begins anew and costs none of the others. */
const DailyChallengePuzzleData = layout({
  /** The current challenge's date, such as 20261231. */
  currentDailyChallengeId: soft('dcid', text),
  /** The days of the milestone bar, how many of them are solved, and what each pays. */
  totalDaysForProgressBar: soft('td', positive, 5),
  daysProgressOnProgressBar: soft('dp', int),
  milestoneRewardsString: soft(
    'mr',
    text,
    '0-0-0-0-0-0-0:0-0-0-0-0-0-0:0-0-0-0-0-0-0:0-0-0-0-0-0-0:150-1-0-0-0-20-0:0-0-0-0-0-0-0:0-0-0-0-0-0-0',
  ),
  isDCFtueShownOnGameScreen: soft('dcfgs', bool),
  isDCAnswerBlockFtueShown: soft('dcabfs', bool),
  isDCFirstCollectionFtueShown: soft('dcfcfs', bool),
  lastCompletedDailyChallengeId: soft('ldcid', text),
  currentDCState: soft('cs', state),

  // A new day clears what was found.
  ...puzzleFields,
  totalWindHintsAvailable: soft('twha', int),
  /** The last one that a new day has taken away half solved: a clock that was ahead is set back to its day. */
  leftPuzzle: soft('lp', BegunPuzzle),
  lineColors: soft('lc', listOf(text)),
  quotesCollected: soft('qc', quotes),

  numberOfUnseenQuotes: soft('usq', int),
  /** Earned, but not paid yet. */
  pendingMilestoneReward: soft('pmr', text),
  /** Today. */
  hasVisitedDCLandingScreen: soft('vls', bool),
  isDCRedirectFTUEShownForTheDay: soft('drs', bool),
});

/** The running game's. A loaded save is filled in here, so whoever holds it holds the current one. */
export const dcPuzzleData = DailyChallengePuzzleData.empty();

export const currentDCState = signalOf(dcPuzzleData, 'currentDCState');
export const currentPuzzleData = signalOf(dcPuzzleData, 'currentPuzzleData');

/** A copy of the day's puzzle as it stands. */
export function copyPuzzle(): Of<typeof BegunPuzzle> {
  return BegunPuzzle.read(BegunPuzzle.write(dcPuzzleData));
}

export function loadData(section: Section): void {
  Object.assign(dcPuzzleData, DailyChallengePuzzleData.read(section));
}

export function saveData(): Section {
  return DailyChallengePuzzleData.write(dcPuzzleData);
}
