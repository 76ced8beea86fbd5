import { Obstacle } from '../Obstacle.ts';
import { History, WORD_REST, wordsFor } from './choice.ts';
import { faultsOn } from './dailyFaults.ts';
import { type Days, dateOf } from './dailyPuzzles.ts';
import { faultsOfLevel } from './levelFaults.ts';
import { type Country, levelOf } from './levels.ts';
import { randomFrom } from './random.ts';
import { build, type PuzzleRow, wordsOf } from './series.ts';
import type { Theme } from './themes.ts';

const TRIES = 200;

/** Leaves out the days whose puzzles the check refuses. */
export function soundDays(days: Days, quotes: string[]): Days {
  return Object.fromEntries(
    quotes.flatMap((text, i) => (faultsOn(i + 1, text, days).length ? [] : [[dateOf(i + 1), days[dateOf(i + 1)]]])),
  );
}

/** Makes anew what the check refuses of a series, with the same themes and as many of their words as may stay. */
export function mendSeries(series: PuzzleRow[], variant: 0 | 1, countries: Country[], themes: Theme[]): PuzzleRow[] {
  const areHidden = variant === 1;
  const history = new History();
  const rows: PuzzleRow[] = [];
  for (const row of series) {
    rows.push(isRefused(row) ? remake(row) : row);
    history.add(row.tw, wordsOf(rows[rows.length - 1]), row.i);
  }
  return rows;

  function isRefused(row: PuzzleRow): boolean {
    return faultsOfLevel(row, rows, history, themes, areHidden).length > 0;
  }

  function remake(row: PuzzleRow): PuzzleRow {
    const country = countries.find(({ first, levels }) => row.i < first + levels);
    const theme = themes.find(({ title }) => title === row.tw);
    if (!country || !theme) throw new Error(`Level ${row.i} has no country or theme.`);
    const size = levelOf(row.i, country, areHidden);
    const old = wordsOf(row);
    const soon = series.slice(row.i, row.i + WORD_REST).flatMap(wordsOf);
    // Of those that come again, the first ones in the theme may stay: nobody misses the others.
    const repeated = theme.words.filter(({ text }) => old.includes(text) && history.timesPlayed(row.tw, text));
    const dropped = repeated.slice(Math.ceil(old.length / 2) - 1);
    const words = theme.words.filter((word) => !dropped.includes(word) && !soon.includes(word.text));
    for (let seed = 0; seed < TRIES; seed++) {
      const random = randomFrom(row.i * TRIES + seed);
      const chosen = wordsFor({ ...theme, words }, size, history, random, old);
      const made = chosen && build(theme, chosen, size, random);
      if (made && !isRefused(made)) return made;
    }
    throw new Obstacle(`Level ${row.i} needs another theme than ${row.tw}.`);
  }
}
