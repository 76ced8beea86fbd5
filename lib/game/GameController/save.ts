import { after } from '../../../platform/clock.ts';
import * as files from '../../../platform/files.ts';
import * as preferences from '../../../platform/preferences.ts';
import { StringStorage } from '../../core/storage/StringStorage.ts';
import * as Util from '../../core/Util/index.ts';
import { above, type SectionName } from '../above.ts';
import { PuzzleData, puzzleData } from '../model/PuzzleData.ts';
import { isContentOver } from './country.ts';
import { isGuestUser } from './player.ts';
import { attempt, keep } from './records.ts';
import * as state from './state.ts';

export const SAVE_FILE = 'WordSearchData.json';
/** The preference that holds the game as the player last left it. */
export const SAVE_COPY = 'gameData';

/** The save that follows the running step. */
let next: Promise<boolean> | undefined;
/** Whether the device keeps the last one that was begun. Sections can ask it while they are being saved. */
export let saving = Promise.resolve(true);
/** The last one has reached the device. */
let isKept = true;
/** What players have last read about it. */
let warning = '';

/**
 * Writes the whole game when the running step has ended, once for all that happens in it. Call it after every change
 * that must last. It answers whether the file is really kept: what then leaves the device waits for that, such as coins
 * on their way to the servers, or a purchase that the store is to use up.
 */
export function saveData(): Promise<boolean> {
  next ??= Promise.resolve().then(saveNow);
  return next;
}

/**
 * The same when a found word's letters are on their way: a slow phone can't write and send them off at once. If it dies
 * first, the player finds the word again.
 */
export function saveSoon(): void {
  after(50, saveData);
}

/** For the moment after which nothing may run any more. */
export function saveNow(): Promise<boolean> {
  let end: (result: Promise<boolean>) => void = () => {};
  saving = new Promise((resolve) => {
    end = resolve;
  });
  end(state.initDone.peek() ? write() : Promise.resolve(false));
  // Not before: a feature that asks for a save whenever it is saved would keep this going for ever.
  next = undefined;
  return saving;
}

async function write(): Promise<boolean> {
  for (const [name, keeper] of Object.entries(above.sections)) {
    attempt(() => {
      puzzleData[name as SectionName] = keeper.saveData();
    }, 'save_exception');
  }
  isKept = await keep(() => new StringStorage(SAVE_FILE).writeFile(getText()), 'save_exception');
  return isKept;
}

/** Players should know it before they play on for nothing. Once is enough, until it is so again. */
export function warnOfLoss(): void {
  const due = findLoss();
  if (due && due !== warning) Util.showToast(due);
  warning = due;
}

function findLoss(): string {
  if (files.areLasting()) return isKept ? '' : "Your progress can't be saved! Please make some room on your phone.";
  return isGuestUser() ? "Your browser doesn't save your progress. Log in to keep it!" : '';
}

function getText(): string {
  // For the app around the game. Only where it is so, it is in the file.
  const eoc = isContentOver() || undefined;
  return JSON.stringify({ ...PuzzleData.write(puzzleData), eoc });
}

/** For the day on which the save file can't be read. */
export function copyGameDataToSharedPref(): void {
  if (state.initDone.peek()) keep(() => preferences.set(SAVE_COPY, getText()), 'copy_sp_exception');
}
