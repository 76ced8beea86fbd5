// Not built yet.
export function refreshScreen(): void {}
