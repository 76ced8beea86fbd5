import { readAsset } from '../../platform/assets.ts';

/** The offensive words that are kept out of names and chat, in lower case. */
let profanityWordList = new Set<string>();

/** Once, when the first screen stands. */
export async function readProfanityList(): Promise<void> {
  const words = await readAsset('assets/puzzles/profanity_list.txt');
  profanityWordList = new Set(words?.toLowerCase().split(','));
  profanityWordList.delete('');
}

function isOffensive(word: string): boolean {
  return profanityWordList.has(word.toLowerCase());
}

export function checkProfanity(text: string): boolean {
  return text.split(' ').some(isOffensive);
}

export function censorString(text: string): string {
  const words = text.split(' ').map((word) => (isOffensive(word) ? '***' : word));
  return words.join(' ');
}
