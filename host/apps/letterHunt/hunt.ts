import { epoch } from '../../../platform/clock.ts';
import { remembered } from '../../memory.ts';

/* Which letters the player has in the hunt: the app deals them out, the game shows them. */

const wordsPerStage = [4, 4, 4];
/** In the order of the scene's objects. */
const words = ['COW', 'SOW', 'BOW', 'ROW', 'BUG', 'JUG', 'MUG', 'RUG', 'MAIL', 'PAIL', 'SAIL', 'SNAIL'];
/** What the scene's words are called in the game. */
export const scene = { objectOrder: words, wordsPerStage };

/** A hunt is over after so many days. */
const DAYS = 6;
const DAY = 86_400_000;
/** So many letters of each stage are a gift. */
const GIFTS = 3;
/** How many solved puzzles have a letter. */
const LUCK = 0.6;
/** Whoever has solved more since the app last looked has logged in to another game. */
const MOST = 30;

/** One letter of one word, both counted from 0. */
interface Letter {
  wordIndex: number;
  letterIndex: number;
}

interface Hunt {
  /** From 1 on. */
  number: number;
  /** The game doesn't know it yet. */
  isNew?: boolean;
  /** In milliseconds since 1970. */
  end: number;
  /** How much later it was to end at first, by a clock that was ahead. */
  cut: number;
  /** The main puzzle that the player had come to when the app last looked. */
  puzzle: number;
  won: Letter[];
  gifts: Letter[];
  /** How many of those won the player has seen in the hunt. */
  seen: number;
  /** The player comes from the hunt: their next puzzle has a letter for sure. */
  isLucky: boolean;
  /** They have won letters in an earlier hunt. */
  hasWonBefore: boolean;
}

const none: Hunt = {
  number: 0,
  end: 0,
  cut: 0,
  puzzle: 1,
  won: [],
  gifts: [],
  seen: 0,
  isLucky: false,
  hasWonBefore: false,
};
const kept = remembered('letterHunt', none);
export const state = (): Hunt => kept.get();
const change = (news: Partial<Hunt>) => kept.set({ ...state(), ...news });

/** Another one for each hunt, also after the app has forgotten how many there were. */
export const id = () => state().end + state().cut;

/** Whether there is one. */
export const isOn = () => epoch() < state().end;

/**
 * Begins the next hunt when the last one is over, if there are puzzles to win letters in. Answers whether the game has to
 * hear of a hunt or of another end.
 */
export function renew(puzzle: number, isContentOver: boolean): boolean {
  const { number, end, won, hasWonBefore } = state();
  const latest = epoch() + DAYS * DAY;
  const first = id();
  if (epoch() < first && first <= latest) {
    // Where it was brought forward, the phone's clock was behind for a while.
    if (end < first) change({ end: first, cut: 0 });
    return end < first;
  }
  if (isOn()) {
    // The phone's clock was ahead when this one began, or is behind now.
    if (end > latest) change({ end: latest, cut: first - latest });
    return end > latest;
  }
  if (isContentOver) return false;
  kept.set({
    ...none,
    number: number + 1,
    isNew: true,
    end: latest,
    puzzle,
    hasWonBefore: hasWonBefore || won.length > 0,
  });
  giveTo(0);
  return true;
}

export const markBegun = () => change({ isNew: false });

/** Some of the puzzles that the player has solved since have a letter. Answers those letters. */
export function collect(puzzle: number): string[] {
  const found: string[] = [];
  const first = puzzle - state().puzzle > MOST ? puzzle : state().puzzle;
  for (let solved = first; solved < puzzle; solved++) {
    const letter = (state().isLucky || Math.random() < LUCK) && next();
    change({ isLucky: false });
    if (!letter) continue;
    change({ won: [...state().won, letter] });
    found.push(words[letter.wordIndex][letter.letterIndex]);
  }
  change({ puzzle });
  return found;
}

/** The stage's gifts. */
export function giveTo(stage: number): void {
  const free = missingIn(stage);
  const gifts: Letter[] = [];
  while (gifts.length < GIFTS && free.length > 0) {
    const [letter] = free.splice(Math.floor(Math.random() * free.length), 1);
    // Each for another word, as long as there are enough.
    if (free.length < GIFTS || !gifts.some(({ wordIndex }) => wordIndex === letter.wordIndex)) gifts.push(letter);
  }
  change({ gifts: [...state().gifts, ...gifts] });
}

/** The stage that ends with so many painted objects, counted from 0; −1 for none. */
export function stageEndingAt(painted: number): number {
  return wordsPerStage.findIndex((_, stage) => lastOf(stage) === painted);
}

export const isLast = (stage: number) => stage === wordsPerStage.length - 1;

/** How many won letters the player hasn't seen in the hunt yet. */
export const countNew = () => state().won.length - state().seen;
/** They have come to the hunt. */
export const markSeen = () => change({ seen: state().won.length, isLucky: true });
/** Whoever has won no letter yet may not know where they come from. */
export const isPlayerNew = () => state().isLucky && state().won.length === 0 && !state().hasWonBefore;

/** A letter for the first stage that lacks one, rather for a word that is nearly whole. */
function next(): Letter | undefined {
  const stage = wordsPerStage.findIndex((_, stage) => missingIn(stage).length > 0);
  if (stage < 0) return undefined;
  const free = missingIn(stage);
  const lacks = (letter: Letter) => free.filter(({ wordIndex }) => wordIndex === letter.wordIndex).length;
  const [one, other] = [0, 1].map(() => free[Math.floor(Math.random() * free.length)]);
  return lacks(one) < lacks(other) ? one : other;
}

const lastOf = (stage: number) => wordsPerStage.slice(0, stage + 1).reduce((sum, count) => sum + count, 0);

function missingIn(stage: number): Letter[] {
  const { won, gifts } = state();
  const has = (letter: Letter) =>
    [...won, ...gifts].some(
      ({ wordIndex, letterIndex }) => wordIndex === letter.wordIndex && letterIndex === letter.letterIndex,
    );
  return words
    .flatMap((word, wordIndex) => [...word].map((_, letterIndex) => ({ wordIndex, letterIndex })))
    .filter((letter) => {
      const { wordIndex } = letter;
      return wordIndex >= lastOf(stage - 1) && wordIndex < lastOf(stage) && !has(letter);
    });
}
