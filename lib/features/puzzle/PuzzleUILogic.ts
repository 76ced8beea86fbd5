import { widthOf } from '../../../platform/text.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as HiddenWordsController from '../../game/HiddenWordsController.ts';
import * as RiverRace from '../riverRace/RiverRace.ts';
import type { BoardPuzzle } from './board/BoardPuzzle.ts';

type Puzzle = Pick<BoardPuzzle, 'answers' | 'isCoreLoop'>;

/** How a puzzle's answers are set. Lengths are units of the design. */
interface AnswerLayout {
  /** The answers in their order. Their rows stay as they are while words are found. */
  rows: readonly (readonly string[])[];
  rowHeight: number;
  /** The height of the letters, or of their boxes. */
  size: number;
}

/** What decides how many words a row takes, in pixels. */
interface Measures {
  limit: number;
  gap: number;
  widthOf(word: string): number;
}

/** Takes the largest letters with which there are few enough rows. */
export function layOutAnswers({ answers, isCoreLoop }: Puzzle, gridFont: number, showsRiverRace = false): AnswerLayout {
  const measuresOf = isCoreLoop ? measureBoxes : (size: number) => measureTexts(size, showsRiverRace);
  const middle = Math.min(0.75 * gridFont, isCoreLoop ? 70 : 60);
  const fits = [
    { size: 80, most: isCoreLoop ? 3 : 2 },
    { size: middle, most: 5 },
  ].find(({ size, most }) => breakRows(answers, measuresOf(size)).length <= most);
  const size = fits?.size ?? 50;
  const rows = breakRows(answers, measuresOf(size));
  return {
    rows: isCoreLoop ? rows : balance(rows, measuresOf(size)),
    rowHeight: getRowHeight(size, rows.length, isCoreLoop),
    size,
  };
}

/** The width of an answer that is written out, in pixels. Its place is kept whatever it shows. */
export function getAnswerWordWidth(word: string, size: number, showsRiverRace: boolean): number {
  const font = { size: Positioning.getFontSize(size), weight: 900 };
  const widths = [...word.toUpperCase()].map((letter) => Math.ceil(widthOf(letter, font)));
  const height = Positioning.getDefaultHeightDim(size);
  const wheel = showsRiverRace && RiverRace.isRiverRaceWord(word) ? 0.94 * height : 0;
  const text = sum(widths);
  if (!GameController.isHiddenWord(word)) return text + wheel;
  const slot = HiddenWordsController.isBlank ? Math.ceil(widthOf('_', font)) + 2 : 0.84 * height;
  // A hint may show the first letter.
  const hidden = Math.max(slot, widths[0]) + slot * (word.length - 1);
  return Math.max(text, hidden) + wheel;
}

function measureTexts(size: number, showsRiverRace: boolean): Measures {
  const px = Positioning.getValueInPixel;
  return {
    limit: px(1320),
    gap: widthOf('  ', { size: px(size), weight: 900 }),
    widthOf: (word) => getAnswerWordWidth(word, size, showsRiverRace) + px(30) + 3,
  };
}

/** Letter boxes are 1.2 times as wide as high, and a little apart. */
function measureBoxes(size: number): Measures {
  const px = Positioning.getValueInPixel;
  const box = 1.2 * size;
  return {
    limit: px(1350),
    gap: px(0.6 * box),
    widthOf: (word) => px((1.07 * word.length - 0.07) * box + 0.2 * box) + 3,
  };
}

/** Fills row after row. A row that has enough letters leaves the next word to the row below it, but not the last one. */
function breakRows(words: readonly string[], { limit, gap, widthOf }: Measures, enough = Number.POSITIVE_INFINITY) {
  const rows: string[][] = [];
  let width = 0;
  let letters = 0;
  for (const word of words) {
    const row = rows.at(-1);
    const needed = widthOf(word);
    const isFull = width + gap + needed >= limit || (letters + word.length > enough && word !== words.at(-1));
    if (!row || isFull) {
      rows.push([word]);
      width = needed;
      letters = word.length;
    } else {
      row.push(word);
      width += gap + needed;
      letters += word.length;
    }
  }
  return rows;
}

/** Spares one or two words a row of their own below full ones, if as many rows can share all letters evenly. */
function balance(rows: string[][], measures: Measures): string[][] {
  if ((rows.at(-1)?.length ?? 0) > 2) return rows;
  const words = rows.flat();
  const letters = sum(words.map((word) => word.length));
  const balanced = breakRows(words, measures, Math.floor(letters / rows.length));
  return balanced.length > rows.length ? rows : balanced;
}

function getRowHeight(size: number, rows: number, isCoreLoop: boolean): number {
  if (rows <= (isCoreLoop ? 3 : 2)) return size >= 80 ? 120 : 100;
  const most = isCoreLoop && rows <= 5 ? 80 + 5 * (5 - rows) : 75;
  return Math.min(1.2 * size, most);
}

function sum(numbers: readonly number[]): number {
  return numbers.reduce((total, number) => total + number, 0);
}
