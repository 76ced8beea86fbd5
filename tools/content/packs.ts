import { pick } from './choice.ts';
import { commonWords, dictionary, unprintable } from './dictionary.ts';
import { bonusWords, compose, misreadings } from './puzzle.ts';
import { type Random, randomFrom } from './random.ts';
import type { Theme } from './themes.ts';

/*
 * The puzzles of the mini-games that are made of letters; clues and spellings are written by hand. Each game's guide
 * points at a word in its first puzzle, which therefore must hold it.
 */

const PUZZLES = 300;
/** Two letters are a word here. The dictionary begins with three. */
const SHORT_WORDS =
  'ad ah am an as at ax be by do ex go ha he hi id if in is it ma me my no of oh on or ox pa pi so to uh um up us we yo';
const playable: ReadonlySet<string> = new Set([...dictionary, ...SHORT_WORDS.split(' ')]);

/** By the names of their files in `server/packs`. */
export const packs: Record<string, (themes: Theme[]) => string[]> = {
  word_search_puzzles: (themes) => {
    // Each theme comes once. Nobody sees the answers, so none of them may be a rarity.
    const left = themes.filter(({ isRare }) => !isRare);
    return series((random, isFirst) => {
      const at = Math.floor(random() * left.length);
      const puzzle = wordSearch(left[at], random, isFirst);
      if (puzzle) left.splice(at, 1);
      return puzzle;
    });
  },
  boggle_puzzles: () => series(boggle),
  anagram_puzzles: (themes) => {
    const words = themes.flatMap((theme) => theme.words.map(({ text }) => text.toLowerCase()));
    let bases = words.filter((word) => dictionary.has(word) && (word.length === 6 || word.length === 7));
    return series((random, isFirst) => {
      const base = bases[Math.floor(random() * bases.length)];
      const puzzle = anagram(base, isFirst);
      if (puzzle) bases = bases.filter((other) => !haveSameLetters(base, other));
      return puzzle;
    });
  },
};

/** Different puzzles, each from the first seed that gives one. */
function series(make: (random: Random, isFirst: boolean) => string | undefined): string[] {
  const puzzles = new Set<string>();
  for (let seed = 1; puzzles.size < PUZZLES; seed++) {
    const puzzle = make(randomFrom(seed), puzzles.size === 0);
    if (puzzle) puzzles.add(puzzle);
  }
  return [...puzzles];
}

const WORD_SEARCH = { number: 0, columns: 8, rows: 8, words: 9, backward: 4, areHidden: false };

/** The letters, the answers, and what else can be found. */
function wordSearch(theme: Theme, random: Random, isFirst: boolean): string | undefined {
  const fitting = theme.words.filter(({ text }) => text.length <= 7 && !unprintable.has(text.toLowerCase()));
  const words = pick(sorted(fitting.slice(0, 18), random), WORD_SEARCH.words).map(({ text }) => text);
  const puzzle = words.length === WORD_SEARCH.words && compose(words, theme.taboo, WORD_SEARCH, random);
  if (!puzzle) return undefined;
  const { letters, answers } = puzzle;
  const isGuided = answers.some(({ word, cell, direction }) => word.length === 4 && cell === 25 && direction === 8);
  if (isFirst && !isGuided) return undefined;
  const others = [...bonusWords(letters, answers, WORD_SEARCH)].map((word) => word.toUpperCase());
  return others.length ? [letters.join(''), words.join('-'), others.join('-')].join() : undefined;
}

/** The board's length and height. */
const SIDE = 4;
const BOARD = { columns: SIDE, rows: SIDE };
/** As often as in the dice of such games. */
const DICE = 'EEEEEEEEEEEAAAAAAOOOOOOIIIIIITTTTTTNNNNNRRRRRSSSSSLLLLDDDHHHHUUUCCMMPPGGBBYWFVK';
const beginnings = new Set(
  [...playable, ...unprintable].flatMap((word) => [...word].map((_, i) => word.slice(0, i + 1))),
);

function boggle(random: Random, isFirst: boolean): string | undefined {
  const letters = Array.from({ length: SIDE * SIDE }, () => DICE[Math.floor(random() * DICE.length)]);
  const guide = [...'NOTE'].map((letter) => letters.indexOf(letter));
  const isGuided = guide.every((cell, i) => cell >= 0 && (i === 0 || neighborsOf(guide[i - 1]).includes(cell)));
  if (isFirst && !isGuided) return undefined;
  const words = new Set<string>();
  letters.forEach((_, cell) => {
    follow([cell]);
  });
  const isPrintable = ![...words].some((word) => unprintable.has(word)) && !misreadings(letters, [], [], BOARD).length;
  if (!isPrintable) return undefined;
  const common = [...words].filter((word) => commonWords.has(word));
  return common.length >= 60 ? write(letters.join('-'), words) : undefined;

  function follow(path: number[]): void {
    const text = path
      .map((cell) => letters[cell])
      .join('')
      .toLowerCase();
    if (!beginnings.has(text)) return;
    if (playable.has(text) || unprintable.has(text)) words.add(text);
    for (const next of neighborsOf(path.at(-1) ?? 0)) if (!path.includes(next)) follow([...path, next]);
  }
}

const write = (letters: string, words: Iterable<string>) => [letters, [...words].sort().join('-')].join().toUpperCase();

function neighborsOf(cell: number): number[] {
  return Array.from({ length: SIDE * SIDE }, (_, other) => other).filter((other) => {
    const across = Math.abs((other % SIDE) - (cell % SIDE));
    const down = Math.abs(Math.floor(other / SIDE) - Math.floor(cell / SIDE));
    return Math.max(across, down) === 1;
  });
}

/** Players would find the words of GELATO again in LEGATO, and in GELATOS. */
export function haveSameLetters(one: string, other: string): boolean {
  const lettersOf = (word: string) => [...word.toUpperCase()].sort().join('');
  return [
    [one, other],
    [`${one}s`, other],
    [one, `${other}s`],
  ].some(([one, other]) => lettersOf(one) === lettersOf(other));
}

function anagram(base: string, isFirst: boolean): string | undefined {
  if (isFirst && ![...'best'].every((letter) => base.includes(letter))) return undefined;
  if ([...unprintable].some((word) => isMadeOf(word, base))) return undefined;
  const words = [...playable].filter((word) => word.length <= base.length && isMadeOf(word, base));
  return words.length >= 25 && words.length <= 70 ? write(base, words) : undefined;
}

function isMadeOf(word: string, letters: string): boolean {
  let left = letters;
  return [...word].every((letter) => {
    const isThere = left.includes(letter);
    left = left.replace(letter, '');
    return isThere;
  });
}

function sorted<T>(items: T[], random: Random): T[] {
  return items
    .map((item) => ({ item, luck: random() }))
    .sort((a, b) => a.luck - b.luck)
    .map(({ item }) => item);
}
