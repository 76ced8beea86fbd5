import { History } from './choice.ts';
import { checkDailyChallenges } from './dailyFaults.ts';
import { offensive, unprintable } from './dictionary.ts';
import { type CountryRow, readCountries, readSeries, readWords } from './files.ts';
import { isDiagonal } from './grid.ts';
import { faultsOfLevel } from './levelFaults.ts';
import { CALM_LEVELS } from './levels.ts';
import { checkMiniGames } from './packFaults.ts';
import { repeated } from './repeated.ts';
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
    ...checkThemes(),
    ...checkCountries(countries),
    ...checkMiniGames(),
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

/** Everybody reads the answers: what no grid may show can't be one. */
function checkThemes(): string[] {
  return readThemes().flatMap(({ title, words }) =>
    words
      .filter(({ text }) => unprintable.has(text.toLowerCase()))
      .map(({ text }) => `themes: ${title} asks for ${text}, which no grid may show`),
  );
}

function checkCountries(rows: CountryRow[]): string[] {
  let levels = 0;
  return rows.flatMap(({ i, c, pc, co }, n) => {
    levels += pc;
    return i === n + 1 && co === levels ? [] : [`countries: ${c} has a wrong number`];
  });
}

function checkSeries(rows: PuzzleRow[], areHidden: boolean): string[] {
  const themes = readThemes();
  const history = new History();
  return rows.flatMap((row, n) => {
    const faults = faultsOfLevel(row, rows.slice(0, n), history, themes, areHidden);
    history.add(row.tw, wordsOf(row), n + 1);
    return faults.map((fault) => `${row.i} ${row.tw} ${fault}`);
  });
}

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
