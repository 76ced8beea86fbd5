/**
 * What a swipe means, and which word counts: it may have been read backwards, or without its last letter. It is
 * "unsure" as long as the dictionary isn't there.
 */
export type Meaning =
  | { is: 'answer'; word: string; isReversed: boolean; isShortened: boolean }
  | { is: 'repeat'; word: string; isBonus: boolean; isShortened: boolean }
  | { is: 'bonus' | 'unsure' | 'wrong' | 'short'; word: string };

interface Words {
  readonly answers: readonly string[];
  readonly record: {
    readonly foundWords: Readonly<Record<string, string>>;
    readonly bonusWordsFound: readonly string[];
  };
  isBonusWord(word: string): boolean | undefined;
}

/**
 * Reads a swiped word. `speed` is the finger's, in pixels for each move: a fast one easily runs a letter too far.
 */
export function checkWord(word: string, speed: number, { answers, record, isBonusWord }: Words): Meaning {
  const { foundWords, bonusWordsFound } = record;
  const reversed = [...word].reverse().join('');
  const shortened = speed >= word.length ? word.slice(0, -1) : '';
  if (word.length <= 2) return { is: 'short', word };
  // First of all, or one answer could hide another: CARS after CAR, and NET after TEN.
  if (answers.includes(word) && !(word in foundWords)) {
    return { is: 'answer', word, isReversed: false, isShortened: false };
  }
  if (shortened in foundWords) return { is: 'repeat', word: shortened, isBonus: false, isShortened: true };
  if (word in foundWords || reversed in foundWords) return { is: 'repeat', word, isBonus: false, isShortened: false };
  if (answers.includes(shortened)) return { is: 'answer', word: shortened, isReversed: false, isShortened: true };
  if (answers.includes(reversed)) return { is: 'answer', word: reversed, isReversed: true, isShortened: false };
  if (bonusWordsFound.includes(word)) return { is: 'repeat', word, isBonus: true, isShortened: false };
  const isBonus = isBonusWord(word);
  return { is: isBonus === undefined ? 'unsure' : isBonus ? 'bonus' : 'wrong', word };
}
