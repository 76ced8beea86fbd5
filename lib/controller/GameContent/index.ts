// Not built yet.
export async function init(): Promise<void> {}
export async function loadDictionary(): Promise<void> {}
export async function loadMainPuzzleContent(): Promise<void> {}
/** Settles which of the puzzle files a new player gets. */
export function setNewUserContentVariant(): void {}
