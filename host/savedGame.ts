import * as files from '../platform/files.ts';
import { UserData } from '../wire/records/UserData.ts';

/* What the game has kept, as the app reads it. */

const SAVE = '/flutter-WordSearchData.json';

/** What the player has done. */
export function savedGame() {
  return JSON.parse(files.readText(SAVE) ?? '{}');
}

export const savedCoins = (): number => savedGame().ge?.cash ?? 0;

/** Whether that is on the device by now. One that is full doesn't take it. */
export const isGameKept = (): boolean => files.isKept(SAVE);

/** Who the player is. */
export function savedPlayer(): UserData {
  return UserData.decode(files.readBytes('/flutter-user.pb') ?? new Uint8Array());
}

/** What the game expects of each message that opens one of its applications: who plays, and which game this is. */
export function identity() {
  const { qvId, trackingId } = savedPlayer();
  return { r: qvId, tr: trackingId, g: '27', c: '0' };
}
