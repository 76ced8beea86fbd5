import { areAlike, REST } from './choice.ts';
import { offensive } from './dictionary.ts';
import { type CountryRow, readCountries, readSeries, readWords } from './files.ts';
import { DIRECTIONS, linesOf } from './grid.ts';
import { type Answer, bonusWords, cellsOf, misreadings } from './puzzle.ts';
import { answersOf, type PuzzleRow, setOf } from './series.ts';
import { readThemes } from './themes.ts';

/** What is wrong with the content that the app is packaged with. */
export function check(): string[] {
  const countries = readCountries();
  const series = [readSeries(0), readSeries(1)];
  // Both begin with the same puzzle, since it has a guide.
  const own = series.flatMap((rows) => rows.slice(1));
  return [
    ...checkWords(),
    ...checkCountries(countries),
    ...series.flatMap((rows, variant) =>
      [...checkSeries(rows, countries), ...checkOpening(rows)].map((fault) => `ws_content_${variant}: ${fault}`),
    ),
    ...repeated(own, (row) => setOf(answersOf(row))).map(({ i, tw }) => `${i} ${tw} has the words of another puzzle`),
  ];
}

function checkWords(): string[] {
  const words = readWords('dictionary.txt');
  return [
    ...words.filter((word) => !/^[a-z]{3,}$/.test(word)).map((word) => `dictionary: "${word}" is no word`),
    ...words.filter((word) => offensive.has(word)).map((word) => `dictionary: "${word}" is offensive`),
    ...(words.length < 50_000 ? ['dictionary: words are missing'] : []),
    ...(readWords('puzzles/profanity_list.txt').length < offensive.size ? ['profanity list: words are missing'] : []),
  ];
}

function checkCountries(rows: CountryRow[]): string[] {
  let levels = 0;
  return rows.flatMap(({ i, c, pc, co }, n) => {
    levels += pc;
    return i === n + 1 && co === levels ? [] : [`countries: ${c} has a wrong number`];
  });
}

function checkSeries(rows: PuzzleRow[], countries: CountryRow[]): string[] {
  const lastLevel = new Map<string, number>();
  const faults = rows.flatMap((row, n) => {
    const rest = n - (lastLevel.get(row.tw) ?? -Infinity);
    lastLevel.set(row.tw, n);
    return [
      ...(row.i === n + 1 ? [] : [`stands at ${n + 1}`]),
      ...(rest > REST ? [] : [`had its theme ${rest} levels ago`]),
      ...faultsOf(row),
    ].map((fault) => `${row.i} ${row.tw} ${fault}`);
  });
  const own = new Map(readThemes().map(({ title, country }) => [title, country]));
  return [
    ...faults,
    ...(rows.length === countries.at(-1)?.co ? [] : [`has ${rows.length} puzzles`]),
    ...countries
      .filter(({ cc, pc, co }) => !rows.slice(co - pc, co).some(({ tw }) => own.get(tw) === cc))
      .map(({ c }) => `has nothing of ${c} in ${c}`),
  ];
}

/** Reads a puzzle as the game does. */
export function faultsOf({ r: rows, c: columns, g, aw, dl }: PuzzleRow): string[] {
  const shape = { rows, columns };
  const letters = [...g];
  const entries = aw.split('-').map((entry) => entry.split(':'));
  const answers = entries.map(
    ([word = '', cell, , direction]): Answer => ({ word, cell: Number(cell), direction: Number(direction) }),
  );
  const words = answers.map(({ word }) => word);
  const used = new Set(answers.flatMap((answer) => cellsOf(answer, shape)));
  const free = letters.flatMap((_, cell) => (used.has(cell) ? [] : [cell]));
  const lines = linesOf(shape);
  return [
    ...(letters.length === rows * columns && /^[A-Z]+$/.test(g) ? [] : ['has no full grid']),
    ...(free.length && free.join('-') === dl ? [] : ['names the wrong fillers']),
    ...entries
      .filter(([, , similarity = '']) => !/^[01]\.\d\d$/.test(similarity))
      .map(([word]) => `doesn't measure ${word}`),
    ...answers
      .filter(
        (answer) =>
          !DIRECTIONS[answer.direction - 1] ||
          cellsOf(answer, shape)
            .map((cell) => letters[cell])
            .join('') !== answer.word,
      )
      .map(({ word }) => `doesn't show ${word}`),
    ...words
      .filter((word, n) => words.some((other, m) => m < n && areAlike(word, other)))
      .map((word) => `has ${word} in another answer`),
    ...misreadings(letters, lines, answers, [], shape).map((word) => `also reads ${word}`),
    ...(bonusWords(letters, lines, answers).size ? [] : ['has no bonus word']),
  ];
}

/** The guide of the first puzzle points at these words in these places, and leaves one more to the player. */
const GUIDED = [/\bWORD:12:[\d.]+:1\b/, /\bWIN:12:[\d.]+:2\b/, /\bNEW:6:[\d.]+:5\b/];

function checkOpening([first]: PuzzleRow[]): string[] {
  const isGuided = first?.c === 4 && answersOf(first).length === 4 && GUIDED.every((answer) => answer.test(first.aw));
  return isGuided ? [] : ['the first puzzle is not as its guide shows it'];
}

function repeated<T>(items: T[], keyOf: (item: T) => string): T[] {
  const seen = new Set<string>();
  return items.filter((item) => seen.size === seen.add(keyOf(item)).size);
}
