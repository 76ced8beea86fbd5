import { areAlike } from './choice.ts';
import { DIRECTIONS, type Shape } from './grid.ts';
import { type Answer, fillersOf, hasRoom, isShown } from './layout.ts';
import { compose } from './puzzle.ts';
import { type Blank, blanksOf } from './quotes.ts';
import { type Random, randomFrom } from './random.ts';

/** A daily puzzle as the game's content files hold it. */
export interface DayRow {
  /** The number of its quote, from 1. */
  qid: number;
  r: number;
  c: number;
  g: string;
  aw: string;
  dl: string;
}

/** By date, such as 20261201. */
export type Days = Record<string, DayRow>;

/** The day of quote 1, and after it one quote follows the other. */
const FIRST_DAY = Date.UTC(2026, 11, 1);

const SHAPES: readonly Shape[] = [
  { columns: 5, rows: 5 },
  { columns: 5, rows: 6 },
  { columns: 6, rows: 6 },
  { columns: 6, rows: 7 },
  { columns: 6, rows: 8 },
  { columns: 7, rows: 7 },
  { columns: 7, rows: 8 },
  { columns: 8, rows: 8 },
];
/** Letters in the answers for each cell. */
const FULLNESS = 0.62;
const MOST_WORDS = 7;
const MOST_BACKWARD = 2;
const TRIES = 100;

export const dateOf = (qid: number) =>
  new Date(FIRST_DAY + (qid - 1) * 86_400_000).toISOString().slice(0, 10).replaceAll('-', '');

/** Adds the puzzles of the days that have none yet. Two series hide other words of the same quotes. */
export function completeDays(days: Days, quotes: string[], other?: Days): Days {
  const all = { ...days };
  // Those with the fewest words choose first: what their neighbors hide is lost to them.
  const order = quotes.map((text, i) => ({ text, i, blanks: blanksOf(text).length }));
  for (const { text, i } of order.sort((a, b) => a.blanks - b.blanks)) {
    const date = dateOf(i + 1);
    const hidden = other?.[date] ? wordsOfDay(other[date]) : [];
    const neighbors = [all[dateOf(i)], all[dateOf(i + 2)]].filter((day) => day !== undefined);
    all[date] ??= { qid: i + 1, ...make(text, hidden, neighbors, randomFrom((i + 1) * 2 + (other ? 1 : 0))) };
  }
  return all;
}

function make(text: string, hidden: string[], neighbors: DayRow[], random: Random) {
  const blanks = blanksOf(text);
  const old = neighbors.flatMap(wordsOfDay);
  const fresh = blanks.filter(({ word }) => !old.includes(word));
  for (let i = 0; i < TRIES; i++) {
    const words = draw(fresh, hidden, random);
    const shape = shapeFor(words, neighbors);
    if (!shape) continue;
    const level = { ...shape, number: 0, words: words.length, backward: MOST_BACKWARD, areHidden: true };
    const puzzle = compose(words, [], level, random);
    if (puzzle) return write(puzzle.answers, puzzle.letters, shape, blanks);
  }
  throw new Error(`No puzzle for: ${text}`);
}

/** About two thirds of the words that could be hidden; the reader needs the rest. */
function draw(blanks: Blank[], hidden: string[], random: Random): string[] {
  const count = blanks.length < 5 ? blanks.length : Math.min(Math.round(blanks.length * 0.65) + 1, MOST_WORDS);
  const order = blanks
    .map(({ word }) => ({ word, luck: random() + (hidden.includes(word) ? 1 : 0) }))
    .sort((a, b) => a.luck - b.luck);
  const words: string[] = [];
  for (const { word } of order) {
    if (words.length < count && !words.some((other) => areAlike(word, other))) words.push(word);
  }
  return words;
}

/** The one that the words fill best; never the same on two days running. */
function shapeFor(words: string[], neighbors: DayRow[]): Shape | undefined {
  const cells = words.join('').length / FULLNESS;
  const distance = ({ columns, rows }: Shape) => Math.abs(columns * rows - cells);
  return SHAPES.filter(({ columns, rows }) => !neighbors.some(({ r, c }) => r === rows && c === columns))
    .filter((shape) => words.every((word) => hasRoom(word, shape)))
    .sort((a, b) => distance(a) - distance(b))[0];
}

function write(answers: Answer[], letters: string[], shape: Shape, blanks: Blank[]) {
  const positions = new Map(blanks.map(({ word, position }) => [word, position]));
  return {
    c: shape.columns,
    r: shape.rows,
    g: letters.join(''),
    aw: answers
      .map(({ word, cell }) => [word, cell, positions.get(word)].join(':'))
      .sort()
      .join('-'),
    dl: fillersOf(letters, answers, shape).join('-'),
  };
}

export function answersOfDay({ aw, g, r, c }: DayRow): (Answer & { position: number })[] {
  const shape = { rows: r, columns: c };
  return aw.split('-').map((entry) => {
    const [word = '', cell, position] = entry.split(':');
    const answer = { word, cell: Number(cell), position: Number(position) };
    const direction = DIRECTIONS.findIndex((_, i) => isShown({ ...answer, direction: i + 1 }, [...g], shape)) + 1;
    return { ...answer, direction };
  });
}

export const wordsOfDay = (row: DayRow) => answersOfDay(row).map(({ word }) => word);
