import * as files from '../platform/files.ts';

/** What the game has kept of the player. */
export function savedGame() {
  return JSON.parse(files.readText('/flutter-WordSearchData.json') ?? '{}');
}
