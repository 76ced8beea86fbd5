import * as files from '../../../platform/files.ts';
import * as preferences from '../../../platform/preferences.ts';
import { giveBack, parseJson, section } from '../../../platform/record.ts';
import { pathOf } from '../../core/storage/FileManager.ts';
import { StringStorage } from '../../core/storage/StringStorage.ts';
import * as Track from '../../core/tracking/Track/index.ts';
import * as Util from '../../core/Util/index.ts';
import { above, type SectionName } from '../above.ts';
import * as GameConstants from '../GameConstants.ts';
import * as GameContent from '../GameContent.ts';
import * as GameUtil from '../GameUtil/index.ts';
import { mended, PuzzleData, puzzleData } from '../model/PuzzleData.ts';
import { setProfilePictureName } from './player.ts';
import { attempt, keep } from './records.ts';
import { SAVE_COPY, SAVE_FILE, saveData } from './save.ts';
import * as state from './state.ts';

/** Brings back the game. */
export function init(): void {
  if (state.initDone.peek()) return;
  loadData();
  above.updateRuntimes();
  state.initDone.value = true;
}

/** Brings back the saved game, or what can be saved of it. Only when nothing can be read does a new one begin. */
function loadData(): void {
  const file = new StringStorage(SAVE_FILE);
  if (!takeUp(SAVE_FILE, file.readFile()) && !(file.fileExists() && takeUp(SAVE_COPY, readCopy()))) {
    Track.trackCounter('runtime', 'gameData', 'load', '', String(file.fileExists()));
    newUserActions();
  }

  // The app around the game may have told them before there was a record.
  puzzleData.advertiserId = Util.advertiserId.peek() || puzzleData.advertiserId;
  puzzleData.limitAdTracking = GameUtil.isLimitTracking ?? puzzleData.limitAdTracking;
  // Older versions listed a word only when its flight had ended.
  puzzleData.bonusWordsFoundLevel = [...puzzleData.bonusWordsFound];
  state.currentLevelToShow.value = puzzleData.currentPuzzle;
  state.puzzleAtSessionStart.value = puzzleData.currentPuzzle;
}

/** Takes over what a save says, and tells whether it could be read. Whatever is lost on the way is kept as it was. */
function takeUp(file: string, text: string): boolean {
  if (!text) return false;
  const saved = parseJson(text);
  const read = (from: unknown) =>
    attempt(() => Object.assign(puzzleData, PuzzleData.read(from)), 'load_exception', 'true');
  const isSound = read(saved);
  const isRead = isSound || read(mended(saved));
  const isWhole = isRead && returnSections() && isSound;
  if (!isWhole) keep(() => files.setAside(pathOf(file), text), 'save_exception');
  return isRead;
}

function returnSections(): boolean {
  const results = Object.entries(above.sections).map(([name, keeper]) => {
    const saved = puzzleData[name as SectionName];
    return attempt(() => giveBack(section.read(saved), keeper.loadData), 'load_exception', 'true');
  });
  return !results.includes(false);
}

function readCopy(): string {
  Track.trackCounter('runtime', 'gameData', 'load_from_sp');
  let text = '';
  attempt(() => {
    text = preferences.get(SAVE_COPY) ?? '';
  }, 'load_sp_exception');
  return text;
}

function newUserActions(): void {
  const { profileImages } = GameConstants;
  setProfilePictureName(profileImages[Util.getRandomIntInRange(0, profileImages.length)] ?? profileImages[0]);
  puzzleData.isEligibleForFirstPuzzleFtueOpts = true;
  GameContent.setNewUserContentVariant();
  GameUtil.firstLaunch();
  const { leaderboardData, riverRaceData } = above.sections;
  for (const event of [leaderboardData, riverRaceData]) {
    attempt(() => event.loadData({}), 'load_exception', 'false');
  }
}

/** A progress from the server waits here until the player has decided about it. */
export function setMPPData(json: string): void {
  puzzleData.mainPuzzleProgress = json;
  saveData();
}
