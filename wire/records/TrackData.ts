import { int, listOf, message, type Of, text, unchanging } from '../protobuf.ts';

/** One event: seven words from the general to the special, and what goes with them. */
export const TrackEvent = message({
  k: [1, text],
  p: [2, text],
  c: [3, text],
  o: [4, text],
  f: [5, text],
  g: [6, text],
  s: [7, text],
  /** A count, or another value. */
  co: [8, text],
  /** The opponent's id. */
  oid: [9, text],
  /** When it happened on the device's clock, in unix seconds. */
  cc: [10, int],
  /** The app's version code. */
  b: [11, text],
  /** The running index. */
  t: [12, int],
  /** The player's tracking id at that time. */
  rid: [13, text],
});
export type TrackEvent = Of<typeof TrackEvent>;

/** It has happened. */
const happened = listOf(unchanging(TrackEvent));

/** What happened in the game and was not yet told to the servers, as kept on the device in "track.pb". */
export const TrackData = message({
  /** The servers' time of the last confirmed upload, and the device's time when its answer came. */
  lastSync: [1, int],
  localLastSync: [2, int],
  trackingIndex: [3, int],
  /** Waiting for upload, oldest first. */
  data: [4, happened],
  /** The latest events, a ring of 500, for support reports. */
  lastNTracking: [5, happened],
  /** How many events the ring has ever taken. */
  lastNTrackingCount: [6, int],
});
export type TrackData = Of<typeof TrackData>;
