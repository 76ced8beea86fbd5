import { History, isEcho, OWN_REST, REST } from './choice.ts';
import { checkDailyChallenges } from './dailyFaults.ts';
import { dictionary, offensive, unprintable } from './dictionary.ts';
import { type CountryRow, readCountries, readPack, readSeries, readWords } from './files.ts';
import { isDiagonal, turnsOf } from './grid.ts';
import { CALM_LEVELS } from './levels.ts';
import { packs } from './packs.ts';
import { faultsForGuessing, faultsOf } from './puzzleFaults.ts';
import { answersOf, type PuzzleRow, setOf, wordsOf } from './series.ts';
import { readThemes } from './themes.ts';

/** Nobody wants to look for the same number of words more often than this. */
const LONGEST_RUN = 7;

/** What is wrong with the content that the app is packaged with. */
export function check(): string[] {
  const countries = readCountries();
  const series = [readSeries(0), readSeries(1)];
  // Both begin with the same puzzle, since it has a guide.
  const own = series.flatMap((rows) => rows.slice(1));
  return [
    ...checkWords(),
    ...checkCountries(countries),
    ...Object.keys(packs).flatMap(checkPack),
    ...checkQuizzes(),
    ...checkDailyChallenges(),
    ...series.flatMap((rows, variant) =>
      [...checkSeries(rows, variant === 1), ...checkJourney(rows, variant === 1, countries), ...checkOpening(rows)].map(
        (fault) => `ws_content_${variant}: ${fault}`,
      ),
    ),
    ...repeated(own, (row) => setOf(wordsOf(row))).map(({ i, tw }) => `${i} ${tw} has the words of another puzzle`),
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

function checkPack(name: string): string[] {
  const words = readPack(name)
    .toLowerCase()
    .split(/[^a-z]+/);
  return words.filter((word) => unprintable.has(word)).map((word) => `${name}: "${word}" is no pleasure`);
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

function checkCountries(rows: CountryRow[]): string[] {
  let levels = 0;
  return rows.flatMap(({ i, c, pc, co }, n) => {
    levels += pc;
    return i === n + 1 && co === levels ? [] : [`countries: ${c} has a wrong number`];
  });
}

/** Each puzzle, and what came before it. */
function checkSeries(rows: PuzzleRow[], areHidden: boolean): string[] {
  const themes = readThemes();
  const history = new History();
  return rows.flatMap((row, n) => {
    const theme = themes.find(({ title }) => title === row.tw);
    const rest = n + 1 - history.lastLevel(row.tw);
    const isLikeAnother = theme && isEcho(theme, n + 1, themes, history);
    const fresh = wordsOf(row).filter((word) => history.isFresh(word, n + 1));
    history.add(row.tw, wordsOf(row), n + 1);
    return [
      ...(row.i === n + 1 ? [] : [`stands at ${n + 1}`]),
      ...(rest < (theme?.country ? OWN_REST : REST) ? [`had its theme ${rest} levels ago`] : []),
      ...(isLikeAnother ? ['is too much like a level before it'] : []),
      ...fresh.map((word) => `looks for ${word} again`),
      ...(areHidden ? faultsForGuessing(row, answersOf(row), theme) : []),
      // The first one is older than the rules.
      ...(n ? faultsOf(row, theme) : []),
      ...(n && areHidden && turnsIn(row) > (row.c < 9 ? 1 : 2) ? ['hides its words too well'] : []),
    ].map((fault) => `${row.i} ${row.tw} ${fault}`);
  });
}

const turnsIn = (row: PuzzleRow) => answersOf(row).reduce((sum, { direction }) => sum + turnsOf(direction), 0);

/** What makes the way through the countries worth travelling. */
function checkJourney(rows: PuzzleRow[], areHidden: boolean, countries: CountryRow[]): string[] {
  const themes = new Map(readThemes().map((theme) => [theme.title, theme]));
  const counts = rows.map((row) => wordsOf(row).length);
  return [
    ...(rows.length === countries.at(-1)?.co ? [] : [`has ${rows.length} puzzles`]),
    ...countries
      .filter(({ cc, pc, co }) => !rows.slice(co - pc, co).some(({ tw }) => themes.get(tw)?.country === cc))
      .map(({ c }) => `has nothing of ${c} in ${c}`),
    ...rows
      .filter((_, n) => n >= LONGEST_RUN && counts.slice(n - LONGEST_RUN, n).every((count) => count === counts[n]))
      .map(({ i }) => `${i} has as many words as the ${LONGEST_RUN} levels before it`),
    ...countries
      .filter(({ co }) => co > CALM_LEVELS && rows[co - 1] && !isFinale(rows[co - 1]))
      .map(({ c, co }) => `${co} is no farewell to ${c}`),
  ];

  function isFinale(row: PuzzleRow): boolean {
    const answers = answersOf(row);
    if (!areHidden) {
      return answers.every(({ direction }) => isDiagonal(direction)) || answers.some(({ word }) => word.length === 10);
    }
    const local = themes.get(row.tw)?.words.filter(({ isLocal }) => isLocal) ?? [];
    return answers.some(({ word }) => word.length === row.c && local.some(({ text }) => text === word));
  }
}

/** The guide of the first puzzle points at these words in these places, and leaves one more to the player. */
const GUIDED = [/\bWORD:12:[\d.]+:1\b/, /\bWIN:12:[\d.]+:2\b/, /\bNEW:6:[\d.]+:5\b/];

function checkOpening([first]: PuzzleRow[]): string[] {
  const isGuided = first?.c === 4 && wordsOf(first).length === 4 && GUIDED.every((answer) => answer.test(first.aw));
  return isGuided ? [] : ['the first puzzle is not as its guide shows it'];
}

function repeated<T>(items: T[], keyOf: (item: T) => string): T[] {
  const seen = new Set<string>();
  return items.filter((item) => seen.size === seen.add(keyOf(item)).size);
}
