// Not built yet.
/** Starts and ends events by the schedule. The time is in unix seconds. */
export function checkAndUpdateEventStatus(_now: number): void {}
