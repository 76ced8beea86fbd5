import { after } from '../../../../platform/clock.ts';
import * as User from '../../identity/User/index.ts';
import * as Log from '../../Log.ts';
import type { JsonResponse } from '../../requests/JsonResponse.ts';
import * as Util from '../../Util/index.ts';
import { drop, open, saveData, trackCounter, trackData, trackIds } from './queue.ts';
import { send, type Words } from './rows.ts';

const MAX_BATCH = 500;
/** In seconds. */
const PAUSE = 60;
/** An upload isn't put off more often than this: a clock that was set back would put it off for days. */
const PATIENCE = 6;

let lastSyncStart = 0;
let refused = 0;

/** What the periodic sync does. */
export function syncToServer(): void {
  syncPendingTracking();
}

/** Uploads the oldest events: about once a minute, or at once when forced. They wait until the servers have them. */
export function syncPendingTracking({ force = false } = {}): void {
  if (!open()) return;
  const isReady = User.getTrackingId() !== '' && Util.isOnline();
  if (trackData.data.length === 0 || !(force || (isReady && (isDue() || refused > PATIENCE)))) {
    refused += 1;
    return;
  }
  refused = 0;
  lastSyncStart = Util.getCurrentTimestamp();
  send(trackData.data.slice(0, MAX_BATCH), trackIds[0] ?? 0, respHandler);
}

function isDue(): boolean {
  const now = Util.getCurrentTimestamp();
  const { lastSync, localLastSync } = trackData;
  const isLongAgo = now - lastSync > PAUSE || now - localLastSync > PAUSE || localLastSync > now;
  return isLongAgo && now - lastSyncStart > PAUSE;
}

function respHandler({ success, action, data }: JsonResponse): void {
  if (action !== 'sync') Log.e(`Unknown action received from server. Action:${action}`);
  if (action !== 'sync' || !data) return;
  trackData.localLastSync = Util.getCurrentTimestamp();
  trackData.lastSync = Util.safeInt(data.lastSync ?? trackData.lastSync);
  // An answer that comes late or twice is about events that have gone already.
  if (Util.safeInt(data.trackId) === trackIds[0]) {
    // An event that can't be stored must not hold up the others.
    drop(success ? Util.safeInt(data.savedCount) : 1);
  }
  saveData();
}

let isSaveDue = false;

/** Takes an event of a native game around this one: nine words with colons between them. */
export function processNativeTracking(row: string): void {
  const words = row.split(':');
  if (words.length < 9) {
    Log.e(`track: ${words.length} words from the app instead of nine`);
    return;
  }
  trackCounter(...(words.slice(0, 9) as Words));
  // They come in groups, and each save writes the whole queue.
  if (isSaveDue) return;
  isSaveDue = true;
  after(1000, () => {
    isSaveDue = false;
    saveData();
  });
}
