import * as downloads from '../../../platform/downloads.ts';
import * as files from '../../../platform/files.ts';
import * as Analytics from '../tracking/Analytics.ts';
import * as Util from '../Util/index.ts';

/*
 * Who fetches what:
 * - `RemoteFiles` what the servers set the game up with: values, experiments, events,
 * - `QVDownloadManager` files that the app was packaged with or lacks, when the servers have newer ones,
 * - `QVContentController` the puzzles of the mini-games, which `packs.ts` reads,
 * - and this module single files, for the others and for whoever needs one. It puts on record what couldn't be had.
 */

/** Sounds and animations of this mini-game are fetched one by one. */
const LETTER_HUNT = 'LetterHunt';

/** Hands over a text when it has come, and keeps nothing of it. */
export async function fetchFile(url: string, receive: (text: string) => void): Promise<void> {
  const file = Util.isOnlineFlutter() ? await download(url) : undefined;
  if (file) receive(await file.text());
}

/** Puts a text on the device, and answers whether it is there now. What is to be JSON and isn't stays away. */
export async function fetchText(url: string, fileName: string, folder: string, type: string): Promise<boolean> {
  const file = await download(url);
  if (!file) return false;
  if (type === 'json' && !Util.isValidJson(await file.text())) {
    Util.sendTracking('debug', 'json_download', downloads.bare(url), 'invalid_json', fileName, '200');
    return false;
  }
  await downloads.keepFile(folder, fileName, file);
  return true;
}

/** Puts a picture on the device, and answers where it is, for `Util.getLocalImage`. Empty when it can't be had. */
export async function fetchImage(url: string, fileName: string, folder: string): Promise<string> {
  const file = await download(url);
  return file ? downloads.keepFile(folder, fileName, file) : '';
}

export function fetchSound(url: string, fileName: string): Promise<string> {
  return fetchImage(url, fileName, LETTER_HUNT);
}

export async function fetchAnimation(url: string, fileName: string): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const file = files.large.get(await fetchImage(url, fileName, LETTER_HUNT));
  return file && new Uint8Array(await file.arrayBuffer());
}

/**
 * Fetches an archive and lays what it holds into the folder "content". Somebody waits for it: it is tried also where there
 * was no network a moment ago.
 */
export async function fetchAndUnzip(url: string): Promise<void> {
  await downloads.fetchArchive(url, 'content', { onFailure: trackFailure(url) }).catch(Analytics.logException);
}

const download = (url: string) => downloads.fetchFile(url, trackFailure(url));

function trackFailure(url: string) {
  const address = downloads.bare(url);
  return (status: number) => {
    // Without a status, the network went away, which is no fault of the game's.
    if (!status) Util.sendTracking('log', '', 'No answer');
    else Util.sendTracking('debug', 'download_fail', address, address.slice(address.lastIndexOf('/') + 1), `${status}`);
  };
}
