import * as files from '../platform/files.ts';
import { UserData } from '../wire/records/UserData.ts';

/* What the game has kept, as the app reads it. */

const SAVE = '/flutter-WordSearchData.json';

/** What the app needs to know of the game. Before the first save, a new player's. */
export function savedGame() {
  const { cp, eoc, it, un, pic, ws, ge, sld, na, sound } = JSON.parse(files.readText(SAVE) ?? '{}');
  return {
    /** The main puzzle that the player has come to. */
    puzzle: (cp ?? 1) as number,
    /** They have solved all that there are. The servers may bring more. */
    isContentOver: eoc === true,
    /** In unix seconds. */
    installedAt: (it ?? 0) as number,
    /** Empty until the player has chosen them. */
    name: (un ?? '') as string,
    picture: (pic ?? '') as string,
    score: (ws ?? 0) as number,
    coins: (ge?.cash ?? 0) as number,
    normalHints: (ge?.specialHints?.[0] ?? 0) as number,
    /** The ids of what the app has given and taken, as far as the game has taken it in. */
    inventoryChanges: (sld?.a ?? []) as string[],
    hasBoughtNoAds: Boolean(na?.npb),
    isSoundOn: sound !== false,
  };
}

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
