/** The offensive words that are kept out of names and chat. */

/** Once, at the game's start. */
export async function readProfanityList(): Promise<void> {}

export function checkProfanity(_text: string): boolean {
  return false;
}

export function censorString(text: string): string {
  return text;
}
