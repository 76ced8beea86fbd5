import { bool, layout, may, type Section } from '../../../platform/record.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as Log from '../../core/Log.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';

/*
 * Some words are praised while the puzzle is played: by the first rule the longest ones, by the other those that took
 * long or had a hint, but never two in a row.
 */

/** What is remembered of the word before; the main and the daily puzzle have one each. */
interface Memory {
  /** In unix seconds. */
  time: number;
  wasPraised: boolean;
}

const saved = layout({ main: may('gflw', bool), daily: may('gflwdc', bool) });

const main: Memory = { time: 0, wasPraised: false };
const daily: Memory = { time: 0, wasPraised: false };

/** After so many seconds a word has taken long. */
let gratificationTimer = 14;
/** How many percent of a puzzle's words are praised at most. */
let gratificationPerPuzzlePercentCap = 40;

/** The puzzle in which a word was found. */
interface PraisedPuzzle {
  isDaily: boolean;
  answers: readonly string[];
  found: number;
  /** Words praised so far. */
  praised: number;
  /** How many words the first rule praises. */
  most: number;
  isHinted(word: string): boolean;
}

export function updateRuntime(): void {
  const [percent, seconds] = QVRuntime.getFields('pg');
  if (percent !== undefined) gratificationPerPuzzlePercentCap = Util.safeInt(percent);
  if (seconds !== undefined) gratificationTimer = Util.safeInt(seconds);
}

export function saveData(): Section {
  return saved.write({ main: main.wasPraised, daily: daily.wasPraised });
}

export function loadData(section: Section): void {
  ({ main: main.wasPraised, daily: daily.wasPraised } = saved.read(section));
}

export function resetDataForMainPuzzle(): void {
  Object.assign(main, { time: 0, wasPraised: false });
}

export function resetDataForDc(): void {
  Object.assign(daily, { time: 0, wasPraised: false });
}

/** The player comes to a puzzle: the time before doesn't count for its next word. */
export function restartTimer({ isDaily = false } = {}): void {
  (isDaily ? daily : main).time = Util.getCurrentTimestamp();
}

/** Whether the answer that was just found is praised. */
export function showGratificationBasedOnVariant(word: string, puzzle = mainPuzzle()): boolean {
  const memory = puzzle.isDaily ? daily : main;
  const isPraised = isValidExperiment() ? isSlowOrHinted(word, puzzle, memory) : isLongest(word, puzzle);
  memory.time = Util.getCurrentTimestamp();
  if (isPraised) {
    if (puzzle.isDaily) TrackUtil.sendDCRuntimeTracking('daily_challenge', 'gratification');
    else TrackUtil.sendRuntimeTracking('puzzle', 'gratification');
  }
  return isPraised;
}

function mainPuzzle(): PraisedPuzzle {
  const { currentPuzzle, puzzleGratificationCount } = GameController.puzzleData;
  const isEarly = currentPuzzle <= GameController.pgMinPuzzle.peek();
  return {
    isDaily: false,
    answers: GameController.answerWords.peek(),
    found: GameController.getTotalFoundWords(),
    praised: puzzleGratificationCount,
    most: GameController.totalGratificationPerPuzzle.peek() - (isEarly ? 1 : 0),
    isHinted: (word) => word in GameController.puzzleData.hintWordFound,
  };
}

function isValidExperiment(): boolean {
  return ExperimentManager.getChosenVariant('gratification_logic') >= 1;
}

/** The last word has the outro for its praise. */
function isBeforeLast({ found, answers }: PraisedPuzzle): boolean {
  return found < answers.length - 1;
}

function isLongest(word: string, puzzle: PraisedPuzzle): boolean {
  const { answers, praised, most } = puzzle;
  if (praised === 0) return true;
  const longest = Math.max(...answers.map((answer) => answer.length));
  return praised < most && isBeforeLast(puzzle) && word.length === longest;
}

function isSlowOrHinted(word: string, puzzle: PraisedPuzzle, memory: Memory): boolean {
  const { answers, praised } = puzzle;
  const most = Math.floor((answers.length * gratificationPerPuzzlePercentCap) / 100);
  Log.d(`gfdb: cap ${praised} out of ${most}`);
  if (praised === 0) return true;
  const isSlow = Util.getCurrentTimestamp() - memory.time >= gratificationTimer;
  const isWorthIt = puzzle.isHinted(word) || (isSlow && (!memory.wasPraised || praised === 1));
  memory.wasPraised = praised < most && isBeforeLast(puzzle) && isWorthIt;
  return memory.wasPraised;
}
