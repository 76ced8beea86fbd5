/** Opens a page over the game. Rejects when it can't be opened. */
export async function launchUrl(_url: string): Promise<void> {}

/** Opens a page or a mail outside the game. */
export function openUrl(_url: string): void {}
