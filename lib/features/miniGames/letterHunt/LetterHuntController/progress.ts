import { signal } from '@preact/signals';
import * as files from '../../../../../platform/files.ts';
import { bool, int, layout, listOf, mapOf, may, must, type Of } from '../../../../../platform/record.ts';
import { StoredRecord } from '../../../../../platform/StoredRecord.ts';
import { pathOf } from '../../../../core/storage/FileManager.ts';
import * as Analytics from '../../../../core/tracking/Analytics.ts';

/* How far the player has come in the hunt. */

/** How a letter came to its tile, if it did. */
export const letters = {
  missing: 0,
  collected: 1,
  free: 2,
  /** Given, and not shown yet. */
  granted: 3,
} as const;

/** What a word does for its object in the scene. */
export const objects = { locked: 0, ready: 1, revealed: 2 } as const;

export const ends = { none: 0, success: 1, failure: 2 } as const;

/** One letter of one word, both counted from 0. */
export const letterRef = layout({ wordIndex: must('wordIndex', int), letterIndex: must('letterIndex', int) });
export type LetterRef = Of<typeof letterRef>;

const path = () => pathOf('LetterHuntData.json');

export const progress = new StoredRecord(
  path,
  layout({
    currentStage: may('currentStage', int),
    /** Word by word. */
    letterStates: may('letterStates', listOf(listOf(int))),
    /** Where the current stage's letters stand: `x` is the row, `y` the column. */
    wordPositions: may('wordPositions', listOf(listOf(layout({ x: must('x', int), y: must('y', int) })))),
    /** The same the other way round, by "row_column". */
    wordPositionsReverse: may('wordPositionsReverse', mapOf(letterRef)),
    objectStates: may('objectStates', listOf(int)),
    isWordFtueShown: may('isWordFtueShown', bool),
    isFreeLettersFtueShown: may('isFreeLettersFtueShown', bool),
    showEndState: may('showEndState', int),
  }),
);

const changes = signal(0);

/** Has whoever shows the progress draw it again. */
export function refreshHomeScreen(): void {
  changes.value = changes.peek() + 1;
}

/** The progress, for those who show it. */
export function watched() {
  changes.value;
  return progress.data;
}

export function saveData(): void {
  progress.save().catch(Analytics.logException);
}

/** The player knows this step by now. */
export function endFtue(step: 'isFreeLettersFtueShown' | 'isWordFtueShown'): void {
  progress.data[step] = true;
  saveData();
  refreshHomeScreen();
}

/** The hunt is over and leaves nothing. The first steps that the player knows by now don't come again. */
export function forget(): void {
  // The game may have been started anew since.
  progress.load();
  const { isWordFtueShown, isFreeLettersFtueShown } = progress.data;
  progress.clear();
  Object.assign(progress.data, { isWordFtueShown, isFreeLettersFtueShown });
  files.write(path(), '').catch(Analytics.logException);
  refreshHomeScreen();
}
