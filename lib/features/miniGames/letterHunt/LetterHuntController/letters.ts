import { type LetterRef, letters, progress } from './progress.ts';
import { isOfStage, wordsOfStage, wordsOrder } from './words.ts';

/*
 * Letters come from solved puzzles, or as a gift at a stage's start. The app decides which tile each of them fills.
 */

/** Collected letters that are still to be seen coming, oldest first. The file counts them as there already. */
let arriving: readonly LetterRef[] = [];

export const isSame = (a: LetterRef, b: LetterRef) => a.wordIndex === b.wordIndex && a.letterIndex === b.letterIndex;

const stateOf = ({ wordIndex, letterIndex }: LetterRef) => progress.data.letterStates[wordIndex]?.[letterIndex];

function setState({ wordIndex, letterIndex }: LetterRef, state: number): void {
  progress.data.letterStates[wordIndex][letterIndex] = state;
}

/** What a letter's tile shows. */
export function getLetterState(letter: LetterRef): number {
  return arriving.some((other) => isSame(other, letter)) ? letters.missing : (stateOf(letter) ?? letters.missing);
}

/** Whether the player has seen all of its letters come. */
export function checkWordComplete(wordIndex: number): boolean {
  const word = [...(wordsOrder[wordIndex] ?? '')];
  return word.every((_, letterIndex) => {
    const state = getLetterState({ wordIndex, letterIndex });
    return state === letters.collected || state === letters.free;
  });
}

/** The player has won them. Those of later stages are seen when their stage begins. */
export function collect(won: readonly LetterRef[]): void {
  const news = won.filter((letter) => {
    const isNew = stateOf(letter) === letters.missing;
    if (isNew) setState(letter, letters.collected);
    return isNew;
  });
  arriving = [...arriving, ...news.filter(({ wordIndex }) => isOfStage(wordIndex))];
}

export const hasArriving = () => arriving.length > 0;

/** The next letter that is to be seen coming. From now on its tile shows it. */
export function takeArriving(): LetterRef | undefined {
  const [next, ...others] = arriving;
  arriving = others;
  return next;
}

/** Nobody has seen them coming: they are simply there. */
export function landAll(): void {
  arriving = [];
  for (const letter of getGranted()) setState(letter, letters.free);
}

export function revealFreeLettersState(gifts: readonly LetterRef[]): void {
  for (const letter of gifts) if (stateOf(letter) === letters.missing) setState(letter, letters.granted);
}

/** The current stage's gifts that nobody has seen yet. */
export function getGranted(): LetterRef[] {
  return wordsOfStage().flatMap((wordIndex) =>
    progress.data.letterStates[wordIndex].flatMap((state, letterIndex) =>
      state === letters.granted ? { wordIndex, letterIndex } : [],
    ),
  );
}

export function updateletterStates(letter: LetterRef): void {
  setState(letter, letters.free);
}

export const characterOf = ({ wordIndex, letterIndex }: LetterRef) => wordsOrder[wordIndex]?.[letterIndex] ?? '';
