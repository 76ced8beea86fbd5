// Not built yet.
export function showToaster(_message: string): void {}
export function handleRouteChange(): void {}
