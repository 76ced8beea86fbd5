import * as Config from '../Config.ts';
import * as Log from '../Log.ts';
import * as Settings from '../Settings.ts';
import { StringStorage } from '../storage/StringStorage.ts';
import * as DownloadManager from './DownloadManager.ts';

/*
 * The files by which the servers set up the game: values, experiments, events. The game plays with the last ones that
 * it has, and fetches newer ones on the side.
 */

/**
 * Hands over the file's text when it comes. A receiver that can't use it throws, and what the game has stays. Resolves when
 * that is over, also in vain.
 */
export function fetchFile(path: string, receive: (text: string) => void): Promise<void> {
  const url = `${Settings.get().contentUrl}/misc_web_server/configs/${path}`;
  return DownloadManager.fetchFile(url, (text) => {
    try {
      receive(text);
    } catch (error) {
      Log.e(`${path}: ${Log.reasonOf(error)}`);
    }
  });
}

/** What the game has of the file. Each environment has its own. */
export function copyOf(fileName: string): StringStorage {
  return new StringStorage(`${Config.gid}-${Settings.get().environment}-${fileName}`);
}
