// Not built yet.
export function screenChangeToCollection(): void {}
export function checkAndShowPopups(): void {}
export function refreshScreen(): void {}
