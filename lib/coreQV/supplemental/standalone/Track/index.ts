/** Tells the servers what happens in the game: kept on the device until they have it, and never told twice. */

/** Before the player is known, so that the start itself can be told. */
export function initImmediateController(): void {}

/** Loads what is still to be told; what happened before is taken up now. */
export async function init(): Promise<void> {}

/** Takes one event: seven words from the general to the special, a count and an opponent's id. */
export async function trackCounter(
  _k: string,
  _p = '',
  _c = '',
  _o = '',
  _f = '',
  _g = '',
  _s = '',
  _co = '',
  _oid = '',
): Promise<void> {}

/** Tells one event at once, for what can't wait: the start, a pause. */
export async function trackCounterImmediate(_p: string, _c: string, _o = '', _f = ''): Promise<void> {}

export function saveData(): void {}

/** What the periodic sync does: uploads when it is time. */
export function syncToServer(): void {}

/** Uploads when it is time, or at once. */
export function syncPendingTracking(_options?: { force?: boolean }): void {}

/** Tells the servers under which ids the player is known. */
export function sendUpdateToDauMapping(): void {}

export function checkAndRetryDauMapping(): void {}

export function checkAndRetryDauMappingTrackingToCaptureAppInstanceId(): void {}

/** The latest 500 events, oldest first, for the support. */
export function getLastNTrackingStr(): string {
  return '';
}
