export async function initFirebaseCrashlytics(): Promise<void> {}

/** Puts an error on record. */
export async function firebaseCrashlyticsRecordError(_error: unknown, _reason = ''): Promise<void> {}

/** For errors that the game has caught and lives on with. */
export function logException(_error: unknown): void {}

/** A line that goes with the next error on record. */
export function sendReport(_message: string): void {}

export function setUserId(): void {}

export async function setDeviceInfo(): Promise<void> {}

export function updateOnlineStatusForFirebase(): void {}

export async function populateAdjustId(): Promise<void> {}

/** Tells the attribution service of a verified purchase, with its revenue in US dollars where there is one. */
export function triggerPurchaseVerificationEvent(_token: string, _withRevenue: boolean, _revenue = 0): void {}

export function trackAppResume(): void {}

export function trackAppPause(): void {}
