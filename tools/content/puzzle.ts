import { commonWords, dictionary, offensive } from './dictionary.ts';
import { DIRECTIONS, findAll, isBackward, linesOf, rayFrom, type Shape } from './grid.ts';
import type { Level } from './levels.ts';
import type { Random } from './random.ts';

export interface Answer {
  word: string;
  cell: number;
  direction: number;
}

/** By cell. Where none stands yet it is empty. */
type Letters = string[];

const LAYOUTS = 60;
const FILLINGS = 24;
/** Letters as often as words have them, without the rare ones, which would give the filling away. */
const FILLERS = 'EEEEEEEEEAAAAAAAIIIIIIOOOOOOTTTTTTRRRRRRSSSSSNNNNNNLLLLLDDDDCCCUUUMMMPPPGGGHHHBBYYWFK';

/** How every word of the dictionaries begins, so that a search through a grid can give up early. */
const beginnings = new Set<string>();
for (const word of [...dictionary, ...offensive]) {
  for (let length = 3; length <= word.length; length++) beginnings.add(word.slice(0, length));
}

/** Lays the words into a grid as it pleases best, and fills it up. Nothing when they don't fit. */
export function compose(words: string[], themeWords: string[], level: Level, random: Random) {
  const rays = Array.from({ length: level.columns * level.rows }, (_, cell) =>
    DIRECTIONS.map((_, i) => rayFrom(level, cell, i + 1)),
  );
  let best: Answer[] | undefined;
  let bestLooks = -Infinity;
  for (let i = 0; i < LAYOUTS; i++) {
    const answers = layOut(words, level, rays, random);
    const looks = answers ? looksOf(answers, level) : -Infinity;
    if (looks > bestLooks) [best, bestLooks] = [answers, looks];
  }
  const letters = best && fill(level, best, themeWords, random);
  return best && letters && { answers: best, letters };
}

/** Long words first, each where it crosses others and runs as no other does. */
function layOut(words: string[], level: Level, rays: number[][][], random: Random): Answer[] | undefined {
  const letters: Letters = Array(rays.length).fill('');
  const answers: Answer[] = [];
  for (const word of words.toSorted((a, b) => b.length - a.length)) {
    const mayRunBack = answers.filter(({ direction }) => isBackward(direction)).length < level.backward;
    let best: Answer | undefined;
    let bestValue = -Infinity;
    rays.forEach((directions, cell) => {
      directions.forEach((ray, i) => {
        const direction = i + 1;
        if (ray.length < word.length || (isBackward(direction) && !mayRunBack)) return;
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

export function cellsOf({ word, cell, direction }: Answer, shape: Shape): number[] {
  return rayFrom(shape, cell, direction).slice(0, word.length);
}

function write(letters: Letters, answer: Answer, shape: Shape): void {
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

/** Of several fillings the one with the most to find beside the answers. */
function fill(shape: Shape, answers: Answer[], themeWords: string[], random: Random): Letters | undefined {
  const lines = linesOf(shape);
  const letters: Letters = Array(shape.columns * shape.rows).fill('');
  for (const answer of answers) write(letters, answer, shape);
  if (letters.every(Boolean)) return undefined;
  let best: Letters | undefined;
  let mostWorth = -Infinity;
  for (let i = 0; i < FILLINGS; i++) {
    const filled = letters.map((letter) => letter || FILLERS[Math.floor(random() * FILLERS.length)]);
    const worth = [...bonusWords(filled, lines, answers)].reduce((sum, word) => sum + worthOf(word, answers), 0);
    if (worth > mostWorth && !misreadings(filled, lines, answers, themeWords, shape).length) {
      [best, mostWorth] = [filled, worth];
    }
  }
  return best;
}

/** A word that goes on where an answer ends would steal its swipe. */
function worthOf(word: string, answers: Answer[]): number {
  if (answers.some((answer) => word.includes(answer.word.toLowerCase()))) return -10;
  return commonWords.has(word) ? word.length - 2 : 0;
}

/** What the letters say beside the answers, and shouldn't: a rude word, an answer again, or one more that fits the theme. */
export function misreadings(
  letters: Letters,
  lines: number[][],
  answers: Answer[],
  themeWords: string[],
  shape: Shape,
): string[] {
  const covers = answers.map((answer) => new Set(cellsOf(answer, shape)));
  const isPartOfAnswer = (cells: number[]) => covers.some((cover) => cells.every((cell) => cover.has(cell)));
  const rude = [...wordsIn(letters, lines)].filter((word) => offensive.has(word)).map((word) => word.toUpperCase());
  const unwanted = new Set([...rude, ...answers.map(({ word }) => word), ...themeWords]);
  return [...unwanted].filter((word) => findAll(word, letters, lines).some((cells) => !isPartOfAnswer(cells)));
}

/** The dictionary's words that can be found beside the answers, in lower case. */
export function bonusWords(letters: Letters, lines: number[][], answers: Answer[]): Set<string> {
  const found = [...wordsIn(letters, lines)].filter((word) => dictionary.has(word));
  return new Set(found.filter((word) => !answers.some((answer) => answer.word.toLowerCase() === word)));
}

function wordsIn(letters: Letters, lines: number[][]): Set<string> {
  const words = new Set<string>();
  for (const line of lines) {
    const text = line
      .map((cell) => letters[cell])
      .join('')
      .toLowerCase();
    for (let from = 0; from < text.length; from++) {
      for (let to = from + 3; to <= text.length; to++) {
        const word = text.slice(from, to);
        if (!beginnings.has(word)) break;
        if (dictionary.has(word) || offensive.has(word)) words.add(word);
      }
    }
  }
  return words;
}
