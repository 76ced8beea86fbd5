/** Dims the screen while a request runs. */
export function showLoading(): void {}

export function removeScreenLoader(): void {}
