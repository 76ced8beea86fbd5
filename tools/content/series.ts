import { History, isEcho, themesFor, wordsFor } from './choice.ts';
import type { Shape } from './grid.ts';
import { type Answer, fillersOf } from './layout.ts';
import { type Country, type Level, levelOf } from './levels.ts';
import { compose } from './puzzle.ts';
import { type Random, randomFrom } from './random.ts';
import type { Theme, Word } from './themes.ts';

/** A puzzle as the game's content files hold it. */
export interface PuzzleRow {
  i: number;
  r: number;
  c: number;
  tw: string;
  g: string;
  aw: string;
  dl: string;
}

/** The fingers remember the answers' places for so many levels. */
const SWIPES_REST = 50;

/** The first puzzle's guide points at WORD, WIN and NEW where they stand here, and leaves the last word to the player. */
const OPENING = {
  shape: { columns: 4, rows: 4 },
  title: "LET'S BEGIN",
  letters: 'PLAYWENTEITSWORD',
  answers: [
    { word: 'NEW', cell: 6, direction: 5, similarity: 0.6 },
    { word: 'WIN', cell: 12, direction: 2, similarity: 0.57 },
    { word: 'PLAY', cell: 0, direction: 1, similarity: 0.71 },
    { word: 'WORD', cell: 12, direction: 1, similarity: 0.45 },
  ],
};

/**
 * Adds the puzzles that a series lacks, and never changes one that is out: saved games know them by their number.
 * Variant 1 is for players who don't see the answers written out.
 */
export function complete(
  series: PuzzleRow[],
  variant: 0 | 1,
  countries: Country[],
  themes: Theme[],
  taken: Set<string>,
): PuzzleRow[] {
  const areHidden = variant === 1;
  const playable = themes.filter(({ isRare }) => !areHidden || !isRare);
  const history = new History();
  const rows = [...series];
  if (!rows.length) rows.push(write(1, OPENING.title, OPENING.shape, [...OPENING.letters], OPENING.answers));
  for (const row of rows) history.add(row.tw, wordsOf(row), row.i);
  for (const country of countries) {
    for (let level = Math.max(country.first, rows.length + 1); level < country.first + country.levels; level++) {
      rows.push(make(level, country));
    }
  }
  return rows;

  function make(level: number, country: Country): PuzzleRow {
    const random = randomFrom(level * 2 + variant);
    const size = levelOf(level, country, areHidden);
    for (const theme of themesFor(size, country, playable, history)) {
      if (isEcho(theme, level, playable, history)) continue;
      const words = wordsFor(theme, size, history, random);
      if (!words || taken.has(setOf(words.map(({ text }) => text)))) continue;
      const row = build(theme, words, size, random);
      if (!row || isSolvedAlike(row, rows)) continue;
      taken.add(setOf(wordsOf(row)));
      history.add(theme.title, wordsOf(row), level);
      return row;
    }
    throw new Error(`No theme is left for level ${level}.`);
  }
}

/** Nothing when the words don't fit. */
export function build({ title, taboo }: Theme, words: Word[], level: Level, random: Random): PuzzleRow | undefined {
  const similarities = new Map(words.map(({ text, similarity }) => [text, similarity]));
  const puzzle = compose([...similarities.keys()], taboo, level, random);
  if (!puzzle) return undefined;
  const answers = puzzle.answers.map((answer) => ({ ...answer, similarity: similarities.get(answer.word) ?? 0 }));
  return write(level.number, title, level, puzzle.letters, answers);
}

function write(
  i: number,
  tw: string,
  shape: Shape,
  letters: string[],
  answers: (Answer & { similarity: number })[],
): PuzzleRow {
  // Short words first: so the answers stand well above the grid.
  const sorted = answers.toSorted((a, b) => a.word.length - b.word.length || (a.word < b.word ? -1 : 1));
  return {
    i,
    r: shape.rows,
    c: shape.columns,
    tw,
    g: letters.join(''),
    aw: sorted
      .map((answer) => [answer.word, answer.cell, answer.similarity.toFixed(2), answer.direction].join(':'))
      .join('-'),
    dl: fillersOf(letters, answers, shape).join('-'),
  };
}

export function answersOf({ aw }: PuzzleRow): (Answer & { similarity: number })[] {
  return aw
    .split('-')
    .map((entry) => entry.split(':'))
    .map(([word = '', cell, similarity, direction]) => ({
      word,
      cell: Number(cell),
      similarity: Number(similarity),
      direction: Number(direction),
    }));
}

/** Whether a puzzle not long before it was solved by the same swipes. */
export function isSolvedAlike(row: PuzzleRow, before: PuzzleRow[]): boolean {
  return before.slice(-SWIPES_REST).some((other) => other.dl === row.dl && swipesOf(other) === swipesOf(row));
}

function swipesOf(row: PuzzleRow): string {
  const swipes = answersOf(row).map(({ cell, direction, word }) => [cell, direction, word.length].join(':'));
  return [row.c, row.r, ...swipes.sort()].join();
}

export const wordsOf = (row: PuzzleRow) => answersOf(row).map(({ word }) => word);
export const setOf = (words: string[]) => words.toSorted().join();
