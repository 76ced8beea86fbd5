// Not built yet.
export function show(): void {}
