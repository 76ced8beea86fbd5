import * as preferences from '../../../platform/preferences.ts';
import { StringStorage } from '../../core/storage/StringStorage.ts';
import { getFeatures, saveOrder } from '../../sections.ts';
import { PuzzleData, puzzleData } from '../model/PuzzleData.ts';
import { attempt } from './records.ts';
import * as state from './state.ts';

export const SAVE_FILE = 'WordSearchData.json';
/** The preference that holds the game as the player last left it. */
export const SAVE_COPY = 'gameData';

let isSaving = false;
let isAskedAgain = false;

/** Writes the whole game. Called after whatever must survive, and never in each frame. */
export function saveData(): void {
  isAskedAgain = isSaving;
  if (isSaving || !state.initDone.peek()) return;
  isSaving = true;
  write();
  // Who asks while it is being asked has changed something again. Once more, or two of them could go on for ever.
  if (isAskedAgain) write();
  isSaving = false;
}

function write(): void {
  const features = getFeatures();
  for (const name of saveOrder) {
    attempt(() => {
      puzzleData[name] = features[name].saveData();
    }, 'save_exception');
  }
  puzzleData.currentBwThreshold = state.currentBwThreshold.peek();
  puzzleData.bwCurrentProgress = state.bwCurrentProgress.peek();
  puzzleData.playMusic = state.shouldPlayMusic.peek();
  puzzleData.playSound = state.shouldPlaySounds.peek();
  puzzleData.pendingForceSync = state.isPendingForceSync.peek();
  attempt(() => new StringStorage(SAVE_FILE).writeFile(getText()), 'save_exception');
}

function getText(): string {
  return JSON.stringify(PuzzleData.write(puzzleData));
}

/** For the day on which the save file can't be read. */
export function copyGameDataToSharedPref(): void {
  if (state.initDone.peek()) attempt(() => preferences.set(SAVE_COPY, getText()), 'copy_sp_exception');
}
