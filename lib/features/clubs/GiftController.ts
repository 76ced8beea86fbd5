// Not built yet.
export async function init(): Promise<void> {}

/** The time is in unix seconds. */
export function checkAndExpireGiftRequests(_now: number): void {}
