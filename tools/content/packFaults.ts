import { dictionary, unprintable } from './dictionary.ts';
import { readPack } from './files.ts';
import { find } from './layout.ts';
import { haveSameLetters, packs } from './packs.ts';
import { misreadings } from './puzzle.ts';
import { repeated } from './repeated.ts';

/** What is wrong with the mini-games' puzzles. */
export function checkMiniGames(): string[] {
  return [...Object.keys(packs).flatMap(checkPack), ...checkQuizzes()];
}

function checkPack(name: string): string[] {
  const lines = readPack(name).trimEnd().split('\n');
  const words = lines.flatMap((line) => line.toLowerCase().split(/[^a-z]+/));
  return [
    ...words.filter((word) => unprintable.has(word)).map((word) => `${name}: "${word}" is no pleasure`),
    ...(name === 'anagram_puzzles' ? checkLetters(lines) : lines.flatMap(checkGrid)).map(
      (fault) => `${name}: ${fault}`,
    ),
  ];
}

function checkLetters(lines: string[]): string[] {
  const rounds = lines.map((line) => line.split(',')[0]);
  return rounds
    .filter((word, n) => rounds.slice(0, n).some((other) => haveSameLetters(word, other)))
    .map((word) => `${word} has the letters of another round`);
}

/** Only a word search has answers that lie in lines. */
function checkGrid(line: string): string[] {
  const [grid, words] = line.split(',');
  const letters = grid.split(/-?/);
  const side = Math.sqrt(letters.length);
  const shape = { columns: side, rows: side };
  const answers = grid.includes('-') ? [] : words.split('-').flatMap((word) => find(word, letters, shape) ?? []);
  return misreadings(letters, answers, [], shape).map((word) => `${grid} also reads ${word}`);
}

/** The mini-games' puzzles that are written by hand. */
function checkQuizzes(): string[] {
  const clues = readPack('guess_the_clue').trimEnd().split('\n');
  const spellings = readPack('guess_right_word').trimEnd().split('\n');
  const isFair = ([right, ...wrong]: string[]) =>
    wrong.length === 3 && new Set([right, ...wrong]).size === 4 && !wrong.some((word) => dictionary.has(word));
  return [
    ...clues
      .filter((line) => !/^[A-Z]{4,7},[^,]+$/.test(line))
      .map((line) => `clues: "${line}" is no word with its clue`),
    ...spellings
      .filter((line) => !isFair(line.split(',')))
      .map((line) => `spellings: "${line}" has not one right word and three wrong ones`),
    ...repeated([...clues, ...spellings], (line) => line.split(',')[0] ?? '').map((line) => `"${line}" comes twice`),
  ];
}
