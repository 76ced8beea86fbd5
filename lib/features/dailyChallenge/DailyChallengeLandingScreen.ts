// Not built yet.
export function checkAndShowPopups(): void {}
export function refreshScreen(): void {}
