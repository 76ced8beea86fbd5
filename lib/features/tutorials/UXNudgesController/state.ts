import { signal } from '@preact/signals';
import { bool, int, layout, may, type Section, text } from '../../../../platform/record.ts';
import { signalOf } from '../../../../platform/signalOf.ts';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';

/** Counters and caps are for one puzzle, and a cap of −1 is none. Idle times are in seconds. */
const saved = layout({
  lastWordNudgeCounter: may('lwnc', int),
  lastWordCapPerPuzzle: may('lwcap', int, -1),
  lastWordIdleTime: may('lwit', int, 7),
  wordNudgeCounter: may('wnc', int),
  wordNudgeCapPerPuzzle: may('wncap', int, 4),
  wordNudgeIdleTime: may('wnit', int, 25),
  /** The last puzzle in which an answer pulses. */
  wordNudgeCutOffPuzzle: may('wncp', int, 15),
  wordNudgeLastWord: may('wnlw', text),
  hintIconNudgeCounter: may('hinc', int),
  hintIconNudgeCapPerPuzzle: may('hincap', int, 3),
  /** The last puzzle in which the hint button doesn't. */
  hintIconNudgeEligibilityPuzzle: may('hinep', int, 15),
  hintIconNudgeIdleTime: may('hinit', int, 30),
  /** A tip comes after each so many wrong swipes. */
  wrongWordNudgeThreshold: may('wwnc', int, 7),
  wrongWordCopyIndex: may('wwci', int),
  wrongWordNudgePlayedTimes: may('wwnpt', int),
  ctaNudgeFlag: may('ctanf', bool, true),
  isValidExperiment: may('ive', bool),
});

export const state = saved.empty();

/** The answers that pulse: the only one left, and the one that a waiting player is shown. */
export const lastWord = signal('');
export const wordNudgeLastWord = signalOf(state, 'wordNudgeLastWord');
/** Wrong swipes since the last good one. */
export const wrongWordCounter = signal(0);

/** What the fields of the runtime value set, in their order, and the least that each can be. */
const settings = [
  [-1, 'lastWordCapPerPuzzle'],
  [1, 'lastWordIdleTime'],
  [-1, 'wordNudgeCapPerPuzzle'],
  [1, 'wordNudgeIdleTime'],
  [0, 'wordNudgeCutOffPuzzle', 'hintIconNudgeEligibilityPuzzle'],
  [-1, 'hintIconNudgeCapPerPuzzle'],
  [1, 'hintIconNudgeIdleTime'],
  [1, 'wrongWordNudgeThreshold'],
] as const;

export function saveData(): Section {
  return saved.write(state);
}

export function loadData(section: Section): void {
  Object.assign(state, saved.read(section));
}

/** Another puzzle or another day begins. Only the tips go on where they were. */
export function refreshUXNudgesData(): void {
  state.lastWordNudgeCounter = 0;
  state.wordNudgeCounter = 0;
  state.hintIconNudgeCounter = 0;
  state.wrongWordNudgePlayedTimes = 0;
  wrongWordCounter.value = 0;
  lastWord.value = '';
  wordNudgeLastWord.value = '';
  state.isValidExperiment = ExperimentManager.getChosenVariant('ux_nudges') === 1;
  updateRuntimes();
}

function updateRuntimes(): void {
  const values = QVRuntime.getFields('uxn').map(Util.safeInt);
  for (const [i, [least, ...names]] of settings.entries()) {
    const value = values[i];
    if (value !== undefined && value >= least) for (const name of names) state[name] = value;
  }
  const cta = values[settings.length];
  if (cta !== undefined) state.ctaNudgeFlag = cta === 1;
}

/** Whether the outro's button calls for the player. */
export function shouldPlayCtaNudge(): boolean {
  return state.isValidExperiment && state.ctaNudgeFlag;
}

export function sendTracking(kind: string, count: number, progress: string, word = ''): void {
  GameController.saveData();
  TrackUtil.sendNudgeTracking(kind, String(count), progress, word);
}

/** How many answers are found, and how many there are. */
export function getProgress(): string {
  return `${GameController.getTotalFoundWords()}_${GameController.getTotalWords()}`;
}
