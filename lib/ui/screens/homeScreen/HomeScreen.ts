// Not built yet.
export function loadHomeScreen(_isForced: boolean): void {}
