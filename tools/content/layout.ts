import { isRudeFromBehind } from './dictionary.ts';
import { DIRECTIONS, isBackward, isDiagonal, rayFrom, type Shape, turnsOf } from './grid.ts';
import type { Level } from './levels.ts';
import type { Random } from './random.ts';

export interface Answer {
  word: string;
  cell: number;
  direction: number;
}

/** By cell. Where none stands yet it is empty. */
export type Letters = string[];

const LAYOUTS = 60;

/** Lays the words into a grid again and again: what pleases best stands first. */
export function layouts(words: string[], level: Level, random: Random): Answer[][] {
  const rays = Array.from({ length: level.columns * level.rows }, (_, cell) =>
    DIRECTIONS.map((_, i) => rayFrom(level, cell, i + 1)),
  );
  // Where only the first may run aslant, those that must are the first.
  const order = words.toSorted((a, b) => Number(isRudeFromBehind(b)) - Number(isRudeFromBehind(a)));
  return Array.from({ length: LAYOUTS }, () => layOut(order, level, rays, random))
    .filter((answers) => answers !== undefined)
    .map((answers) => ({ answers, looks: looksOf(answers, level) }))
    .sort((a, b) => b.looks - a.looks)
    .map(({ answers }) => answers);
}

/** Long words first, each where it crosses others and runs as no other does. */
function layOut(words: string[], level: Level, rays: number[][][], random: Random): Answer[] | undefined {
  const letters: Letters = Array(rays.length).fill('');
  const answers: Answer[] = [];
  for (const word of words.toSorted((a, b) => b.length - a.length)) {
    const mayRunBack = answers.filter(({ direction }) => isBackward(direction)).length < level.backward;
    const mustRunAslant = level.finale === 'diagonal' || isRudeFromBehind(word);
    const mayRun = (direction: number) =>
      (mayRunBack || !isBackward(direction)) &&
      (isDiagonal(direction) || !mustRunAslant) &&
      (level.turned === undefined || turnsOf(direction) <= Number(words.indexOf(word) < level.turned));
    let best: Answer | undefined;
    let bestValue = -Infinity;
    rays.forEach((directions, cell) => {
      directions.forEach((ray, i) => {
        const direction = i + 1;
        if (ray.length < word.length || !mayRun(direction)) return;
        const crossings = countCrossings(word, ray, letters);
        if (crossings < 0) return;
        const answer = { word, cell, direction };
        if (crossings > 1 && answers.some((other) => sharedCells(answer, other, level) > 1)) return;
        const alike = answers.filter((other) => other.direction === direction).length;
        const value = Math.min(crossings, 2) - alike * 1.5 + random() * 3;
        if (value > bestValue) [best, bestValue] = [answer, value];
      });
    });
    if (!best) return undefined;
    answers.push(best);
    write(letters, best, level);
  }
  return answers;
}

/** Whether a grid has lines that are long enough for a word. */
export function hasRoom(word: string, { columns, rows }: Shape): boolean {
  return word.length <= (isRudeFromBehind(word) ? Math.min(columns, rows) : Math.max(columns, rows));
}

/** -1 when another letter is in the way. */
function countCrossings(word: string, ray: number[], letters: Letters): number {
  let crossings = 0;
  for (let i = 0; i < word.length; i++) {
    const letter = letters[ray[i]];
    if (letter === word[i]) crossings++;
    else if (letter) return -1;
  }
  return crossings;
}

function sharedCells(one: Answer, other: Answer, shape: Shape): number {
  const cells = cellsOf(other, shape);
  return cellsOf(one, shape).filter((cell) => cells.includes(cell)).length;
}

/** Where a word can be read. */
export function find(word: string, letters: Letters, shape: Shape): Answer | undefined {
  return letters
    .flatMap((_, cell) => DIRECTIONS.map((_, i) => ({ word, cell, direction: i + 1 })))
    .find((answer) => isShown(answer, letters, shape));
}

export function isShown(answer: Answer, letters: Letters, shape: Shape): boolean {
  return (
    cellsOf(answer, shape)
      .map((at) => letters[at])
      .join('') === answer.word
  );
}

export function cellsOf({ word, cell, direction }: Answer, shape: Shape): number[] {
  return rayFrom(shape, cell, direction).slice(0, word.length);
}

/** The cells of the letters that belong to no answer. */
export function fillersOf(letters: Letters, answers: Answer[], shape: Shape): number[] {
  const used = new Set(answers.flatMap((answer) => cellsOf(answer, shape)));
  return letters.flatMap((_, cell) => (used.has(cell) ? [] : [cell]));
}

export function write(letters: Letters, answer: Answer, shape: Shape): void {
  cellsOf(answer, shape).forEach((cell, i) => {
    letters[cell] = answer.word[i];
  });
}

/** Crossings and many directions please; an empty row or column looks forgotten. */
function looksOf(answers: Answer[], shape: Shape): number {
  const cells = answers.flatMap((answer) => cellsOf(answer, shape));
  const crossings = cells.length - new Set(cells).size;
  const directions = new Set(answers.map(({ direction }) => direction)).size;
  const rows = new Set(cells.map((cell) => Math.floor(cell / shape.columns))).size;
  const columns = new Set(cells.map((cell) => cell % shape.columns)).size;
  return Math.min(crossings, answers.length) + directions * 1.5 - (shape.rows - rows + shape.columns - columns) * 2;
}
