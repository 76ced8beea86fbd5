import { commonWords, dictionary, glaring, unprintable } from './dictionary.ts';
import { linesOf, type Shape } from './grid.ts';
import { type Answer, cellsOf, type Letters, layouts, write } from './layout.ts';
import type { Level } from './levels.ts';
import type { Random } from './random.ts';
import { readLines } from './themes.ts';

/** One of so many layouts must be good to fill. */
const TRIES = 6;
/** So often each letter beside the answers may change for a better one. */
const CHANGES = 4;
/** Letters as often as words have them, without the rare ones, which would give the filling away. */
const FILLERS = 'EEEEEEEEEAAAAAAAIIIIIIOOOOOOTTTTTTRRRRRRSSSSSNNNNNNLLLLLDDDDCCCUUUMMMPPPGGGHHHBBYYWFK';

/** How words go on after the letters that lead here, in capitals, so that a search through a line can give up early. */
interface Beginning {
  next: Record<string, Beginning | undefined>;
  /** It is a whole word, in lower case. */
  word?: string;
}

/** All that matters in a grid. */
const vocabulary: Beginning = { next: {} };
for (const word of [
  ...dictionary,
  ...unprintable,
  ...glaring,
  ...readLines().flatMap(({ taboo }) => taboo.flatMap((word) => [word, `${word}s`])),
]) {
  let beginning = vocabulary;
  for (const letter of word.toUpperCase()) {
    beginning.next[letter] ??= { next: {} };
    beginning = beginning.next[letter];
  }
  if (word.length > 2) beginning.word = word;
}

/** Lays the words into a grid as it pleases best, and fills it up. Nothing when they don't fit. */
export function compose(words: string[], taboo: string[], level: Level, random: Random) {
  for (const answers of layouts(words, level, random).slice(0, TRIES)) {
    const letters = fill(level, answers, taboo, random);
    if (letters) return { answers, letters };
  }
}

/** Begins with any letters and changes one after the other, as long as the grid doesn't get worse. */
function fill(level: Level, answers: Answer[], taboo: string[], random: Random): Letters | undefined {
  const letters: Letters = Array(level.columns * level.rows).fill('');
  for (const answer of answers) write(letters, answer, level);
  const free = letters.flatMap((letter, cell) => (letter ? [] : [cell]));
  if (!free.length) return undefined;
  const lines = linesOf(level);
  const isMisread = judgeOf(answers, taboo, level);
  const draw = () => FILLERS[Math.floor(random() * FILLERS.length)];
  for (const cell of free) letters[cell] = draw();
  for (let i = 0; i < free.length * CHANGES; i++) {
    const cell = free[Math.floor(random() * free.length)];
    const old = letters[cell];
    const before = faultsAt(cell);
    letters[cell] = draw();
    if (faultsAt(cell) > before) letters[cell] = old;
  }
  return misreadings(letters, answers, taboo, level).length ? undefined : letters;

  function faultsAt(cell: number): number {
    let faults = 0;
    for (const line of lines) {
      const at = line.indexOf(cell);
      if (at < 0) continue;
      for (const reading of readings(letters, line, at)) faults += faultOf(reading);
      if (isTripleAt(line, at)) faults += 5;
    }
    return faults;
  }

  /** The same letter three times in a row looks like a mistake. */
  function isTripleAt(line: readonly number[], at: number): boolean {
    const isAlike = (other: number) => letters[line[other]] === letters[line[at]];
    const [before, after] = [isAlike(at - 1), isAlike(at + 1)];
    return (before && after) || (before && isAlike(at - 2)) || (after && isAlike(at + 2));
  }

  /** Everyday words are a bonus for players who know the answers, and false leads for those who guess them. */
  function faultOf(reading: Reading): number {
    if (isMisread(reading)) return 100;
    if (!commonWords.has(reading.word)) return 0;
    return level.areHidden ? reading.word.length : 3 - reading.word.length;
  }
}

/**
 * What the letters say beside the answers, and shouldn't: a rude word, an answer again or going on behind its end, and
 * whatever else players would take for an answer.
 */
export function misreadings(letters: Letters, answers: Answer[], taboo: string[], shape: Shape): string[] {
  return linesOf(shape)
    .flatMap((line) => readings(letters, line))
    .filter(judgeOf(answers, taboo, shape))
    .map(({ word }) => word.toUpperCase());
}

function judgeOf(answers: Answer[], taboo: string[], shape: Shape): (reading: Reading) => boolean {
  const covers = answers.map((answer) => cellsOf(answer, shape));
  const words = answers.map(({ word }) => word.toLowerCase());
  const unwanted = new Set(taboo);
  return ({ word, line, from }) => {
    const [first, second] = line.slice(from, from + 2);
    // Players may turn the grid by half, so what runs up or to the left is read at a glance too.
    const isGlaring = glaring.has(word) && [1, shape.columns].includes(Math.abs(second - first));
    const isFault =
      isGlaring || unprintable.has(word) || unwanted.has(word) || words.some((answer) => word.includes(answer));
    if (!isFault) return false;
    const cells = line.slice(from, from + word.length);
    const cover = covers.find((cover) => cells.every((cell) => cover.includes(cell)));
    // An answer excuses what lies in it, but not what glares at everybody while it runs the other way.
    return !cover || (isGlaring && cover.indexOf(second) < cover.indexOf(first));
  };
}

/** The dictionary's words that players are pleased to find beside the answers, in lower case. */
export function bonusWords(letters: Letters, answers: Answer[], shape: Shape): Set<string> {
  const words = new Set(linesOf(shape).flatMap((line) => readings(letters, line).map(({ word }) => word)));
  for (const { word } of answers) words.delete(word.toLowerCase());
  return new Set([...words].filter((word) => dictionary.has(word) && !unprintable.has(word)));
}

/** A word that can be read in a line, in lower case. */
interface Reading {
  word: string;
  line: readonly number[];
  from: number;
}

/** All that a line says, or only what goes through one of its letters. */
function readings(letters: Letters, line: readonly number[], through?: number): Reading[] {
  const found: Reading[] = [];
  for (let from = 0; from <= (through ?? line.length - 1); from++) {
    let beginning: Beginning | undefined = vocabulary;
    for (let at = from; at < line.length; at++) {
      beginning = beginning.next[letters[line[at]]];
      if (!beginning) break;
      if (beginning.word && at >= (through ?? 0)) found.push({ word: beginning.word, line, from });
    }
  }
  return found;
}
