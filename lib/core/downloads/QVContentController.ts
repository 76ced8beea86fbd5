import { epoch } from '../../../platform/clock.ts';
import type { Heard } from '../../../platform/contractTypes.ts';
import * as files from '../../../platform/files.ts';
import type { Section } from '../../../platform/record.ts';
import * as Log from '../Log.ts';
import * as Settings from '../Settings.ts';
import * as Util from '../Util/index.ts';
import * as DownloadManager from './DownloadManager.ts';

/*
 * Keeps the mini-games' puzzles on the device. The app around the game says which of them its player can come to.
 */

/** By the key that asks for them. */
const packs = {
  anagram: 'anagram_puzzles_enc.txt',
  boggle: 'boggle_puzzles_enc.txt',
  guess_right_word: 'guess_right_word_enc.txt',
  word_search: 'word_search_puzzles_enc.txt',
  sudoku: 'sudoku_puzzles_enc.txt',
  guess_the_clue: 'guess_the_clue_enc.txt',
};

const FRESH = 7 * 24 * 60 * 60 * 1000;

export function handleNativeCall(message: Heard<'QVContent'>): void {
  Log.d(`QVContent: handling message from native ${message.action}`);
  if (message.action === 'init') checkAndDownload(message);
  else Log.d('QVContent: Case of no matches for action');
}

async function checkAndDownload(wanted: Section): Promise<void> {
  for (const [key, file] of Object.entries(packs)) {
    if (key in wanted && !isFresh(file)) {
      await DownloadManager.fetchAndUnzip(`${Settings.get().contentUrl}/qv_core_web/content/${file}.zip`);
    }
  }
  Util.makeNativeCall('QVContent', { a: 'updateQVContentCheckAndDownloadStatus' });
}

function isFresh(file: string): boolean {
  const pack = files.large.get(pathOf(file));
  return pack !== undefined && Math.abs(epoch() - pack.lastModified) < FRESH;
}

const pathOf = (file: string) => `/content/${file}`;

/** The pack's puzzles, each still encrypted. Rejects when it isn't there. */
export async function loadDataForPuzzles(file: string): Promise<string[]> {
  const pack = files.large.get(pathOf(file));
  if (!pack) throw new Error(`There is no pack "${file}"`);
  return (await pack.text()).match(/[^\r\n]+/g) ?? [];
}
