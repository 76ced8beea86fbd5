// Not built yet.
export function syncToServer(): void {}
