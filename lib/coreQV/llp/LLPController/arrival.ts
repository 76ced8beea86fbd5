// Not built yet.
export function handleRouteChange(): void {}
export function screenChangeToLLP(): void {}
export function checkAndShowPopups(): void {}
export function refreshLLPScreen(): void {}
/** The player has come this far. */
export function setCurrentLevel(_level: number): void {}
