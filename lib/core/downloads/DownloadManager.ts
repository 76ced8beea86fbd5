import * as files from '../../../platform/files.ts';
import * as Analytics from '../tracking/Analytics.ts';
import * as Util from '../Util/index.ts';

/*
 * Fetches files from the servers into a folder of the device. Only what comes with status 200 is the file: everything
 * else is an error page, and counts as not there.
 */

/** Sounds and animations of this mini-game are fetched one by one. */
const LETTER_HUNT = 'LetterHunt';

/** Hands over a text when it has come, and keeps nothing of it. */
export async function fetchFile(url: string, receive: (text: string) => void): Promise<void> {
  const file = Util.isOnlineFlutter() ? await download(url) : undefined;
  if (file) receive(await file.text());
}

/** Puts a text on the device, and answers whether it is there now. An error page in its place is no JSON. */
export async function fetchText(url: string, fileName: string, folder: string, type: string): Promise<boolean> {
  const path = pathIn(folder, fileName);
  const file = await download(url);
  if (!file) return false;
  if (type === 'json' && !Util.isValidJson(await file.text())) {
    Util.sendTracking('debug', 'json_download', url, 'invalid_json', fileName, '200');
    return false;
  }
  await files.large.write(path, file);
  return true;
}

/** Puts a picture on the device, and answers where it is, for `Util.getLocalImage`. Empty when it can't be had. */
export async function fetchImage(url: string, fileName: string, folder: string): Promise<string> {
  const path = pathIn(folder, fileName);
  const file = await download(url);
  if (!file) return '';
  await files.large.write(path, file);
  return path;
}

export function fetchSound(url: string, fileName: string): Promise<string> {
  return fetchImage(url, fileName, LETTER_HUNT);
}

export async function fetchAnimation(url: string, fileName: string): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const file = files.large.get(await fetchImage(url, fileName, LETTER_HUNT));
  return file && new Uint8Array(await file.arrayBuffer());
}

/** Fetches an archive and lays what it holds into the folder "content". */
export async function fetchAndUnzip(url: string): Promise<void> {
  const archive = Util.isOnlineFlutter() ? await download(url) : undefined;
  if (!archive) return;
  const [{ unzipSync }, bytes] = await Promise.all([import('fflate'), archive.arrayBuffer()]);
  for (const [name, content] of Object.entries(unzipSync(new Uint8Array(bytes)))) {
    if (name.endsWith('/')) continue;
    try {
      await files.large.write(pathIn('content', name), content as Uint8Array<ArrayBuffer>);
    } catch (error) {
      Analytics.logException(error);
    }
  }
}

/** Names come from the servers too: one that leads out of its folder is refused. */
function pathIn(folder: string, name: string): string {
  if (name.split(/[/\\]/).includes('..')) throw new Error(`"${name}" leads out of the folder "${folder}"`);
  return `/${folder}/${name}`;
}

async function download(url: string): Promise<Blob | undefined> {
  try {
    const response = await fetch(url);
    if (response.status === 200) return await response.blob();
    Util.sendTracking('debug', 'download_fail', url, url.slice(url.lastIndexOf('/') + 1), `${response.status}`);
  } catch (error) {
    // The network went away, which is no fault of the game's.
    Util.sendTracking('log', '', `${error}`.slice(0, 200));
  }
}
