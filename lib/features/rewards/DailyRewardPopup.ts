// Not built yet.
export function show(_isAutoTriggered: boolean): void {}
