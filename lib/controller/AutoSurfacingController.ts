// Not built yet.
export function checkAndAutoSurface(_options: { forceSurfaceBetweenPuzzle?: boolean } = {}): void {}
