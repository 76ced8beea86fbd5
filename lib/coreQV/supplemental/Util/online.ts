/** Whether there is a network, as far as was last known. */
export function isOnline(): boolean {
  return true;
}

export async function fetchOnlineStatus(): Promise<void> {}

export async function checkOnlineFlutter(): Promise<boolean> {
  return true;
}

/** The last answer at once, and a new test for the next time. */
export function isOnlineFlutter(): boolean {
  return true;
}

export function isNetwrokConnectivityAvailable(): boolean {
  return true;
}

/** Whether a sync is due that last ran at the given second. */
export function passesBasicSyncChecks(_lastTime: number, _minGapSeconds: number): boolean {
  return false;
}
