import { bytesOf, spell } from '../../../../platform/bytesAsText.ts';
import * as preferences from '../../../../platform/preferences.ts';
import { TrackData, TrackEvent } from '../../../../wire/records/TrackData.ts';
import * as Log from '../../Log.ts';
import { ProtoBufStorage } from '../../storage/ProtoBufStorage.ts';
import * as Util from '../../Util/index.ts';
import * as Analytics from '../Analytics.ts';
import { trackCounterImmediate } from './immediate.ts';
import { type Event, eventOf, refactorTrackingStorage, type Words } from './rows.ts';

/** Each event takes two of the running numbers. */
const NUMBERS = 10_000;
/** A player who never goes online must not fill the device with events: the game's own save needs the place. */
const MAX_WAITING = NUMBERS / 2;
/** How many events the support gets to see. */
const MAX_HISTORY = 500;
/** Longer rows aren't uploaded. */
const MAX_LENGTH = 554;

/** What the file holds; `data` waits for upload. */
export let trackData = TrackData.create();
/** The numbers of the waiting events. The first one's tells which upload an answer belongs to. */
export let trackIds: number[] = [];

let versionCode = '0';
/** Before that, nothing is saved or uploaded. */
let isReady = false;
let isOpen = false;
const early: Event[] = [];
const taken = new Set<string>();

export async function init(): Promise<void> {
  versionCode = await Util.getBuildVersion();
  isReady = true;
}

/**
 * Takes up what still has to be told, and what has happened since the start. Reading it keeps a slow phone busy, so it
 * waits until the first screen stands, or until somebody needs it. Answers whether it is there.
 */
export function open(): boolean {
  if (isOpen || !isReady) return isOpen;
  trackData = load();
  trackIds = trackData.data.map((_, i) => i + 1);
  isOpen = true;
  for (const event of early.splice(0)) take({ ...event, b: versionCode });
  return true;
}

/** Takes one event. It is in the file with the next save. */
export async function trackCounter(...words: Words): Promise<void> {
  if (!isOpen) {
    early.push(eventOf(words, versionCode));
    return;
  }
  if (versionCode === '0') versionCode = await Util.getBuildVersion();
  take(eventOf(words, versionCode));
}

function take(happened: Event): void {
  const t = nextNumber();
  const trackId = nextNumber();
  const event = TrackEvent.create({ ...happened, t });
  const row = refactorTrackingStorage(event);
  if (taken.has(row)) return;
  taken.add(row);

  const { data, lastNTracking } = trackData;
  lastNTracking[trackData.lastNTrackingCount % MAX_HISTORY] = event;
  trackData.lastNTrackingCount += 1;
  if (row.length + `${t}`.length > MAX_LENGTH) return;
  data.push(event);
  trackIds.push(trackId);
  if (data.length > MAX_WAITING) drop(1);
}

function nextNumber(): number {
  trackData.trackingIndex = (trackData.trackingIndex + 1) % NUMBERS;
  return trackData.trackingIndex;
}

/** Forgets the oldest of the waiting events. */
export function drop(count: number): void {
  trackData.data.splice(0, count);
  trackIds.splice(0, count);
}

/** The latest events, oldest first, for the support. */
export function getLastNTrackingStr(): string {
  open();
  const { lastNTracking, lastNTrackingCount } = trackData;
  const start = lastNTracking.length < MAX_HISTORY ? 0 : lastNTrackingCount % MAX_HISTORY;
  return [...lastNTracking.slice(start), ...lastNTracking.slice(0, start)].map(refactorTrackingStorage).join('');
}

function load(): TrackData {
  const file = new ProtoBufStorage('track.pb');
  const bytes = file.readFile();
  trackCounterImmediate('trackingData', 'load_from_file', '', `${bytes?.length ?? 0}`);
  const data = bytes && (read(bytes) ?? readCopy());
  if (!data) trackCounterImmediate('trackingData', 'load', '', `${file.fileExists()}`);
  return data ?? TrackData.create();
}

function readCopy(): TrackData | undefined {
  trackCounterImmediate('trackingData', 'load_from_sp');
  return read(bytesOf(preferences.get('trackingData') ?? ''));
}

function read(bytes: Uint8Array): TrackData | undefined {
  try {
    return bytes.length > 0 ? TrackData.decode(bytes) : undefined;
  } catch (error) {
    report('load_exception', error, 'true');
  }
}

export function saveData(): void {
  if (!open()) return;
  const bytes = TrackData.encode(trackData);
  new ProtoBufStorage('track.pb').writeFile(bytes).then(
    () => trackCounterImmediate('trackingData', 'save_to_file', '', `${bytes.length}`),
    (error) => report('save_exception', error),
  );
  preferences.set('trackingData', spell(bytes)).catch((error) => report('copy_sp_exception', error));
}

/** Trouble with the queue can't wait in it. */
function report(what: string, error: unknown, about?: string): void {
  Analytics.logException(error);
  trackCounterImmediate('trackingData', what, Log.reasonOf(error).slice(0, 50), about);
}
