import { Obstacle } from '../Obstacle.ts';
import { check } from './check.ts';
import { completeDays } from './dailyPuzzles.ts';
import { dictionary, offensive } from './dictionary.ts';
import {
  hasPack,
  readCountries,
  readDays,
  readQuoteRows,
  readSeries,
  travel,
  writeDays,
  writePack,
  writeQuoteRows,
  writeSeries,
  writeWords,
} from './files.ts';
import { measure } from './measure.ts';
import { mendSeries, soundDays } from './mend.ts';
import { packs } from './packs.ts';
import { type Quote, readQuotes } from './quotes.ts';
import { read } from './reading.ts';
import { arrange } from './schedule.ts';
import { complete, setOf, wordsOf } from './series.ts';
import { readThemes } from './themes.ts';

/**
 * Makes what is missing of the game's puzzles and words, or with --check only tells what is wrong with them. With --mend
 * it makes that anew, and with --read it prints the puzzles.
 */
export async function main([option, commit]: string[]): Promise<void> {
  if (option === '--read') return read(commit);
  if (option === '--measure') measure();
  else if (option !== '--check') {
    if (option === '--mend') mend();
    make();
  }
  const faults = check();
  if (faults.length) throw new Obstacle(faults.join('\n'));
}

function mend(): void {
  const quotes = readQuoteRows().map(({ q }) => q);
  const [countries, themes] = [travel(readCountries()), readThemes()];
  for (const variant of [0, 1] as const) {
    writeDays(variant, soundDays(readDays(variant), quotes));
    writeSeries(variant, mendSeries(readSeries(variant), variant, countries, themes));
  }
}

function make(): void {
  makeDailyChallenges();
  writeWords('dictionary.txt', dictionary);
  writeWords('puzzles/profanity_list.txt', offensive);
  const [countries, themes] = [travel(readCountries()), readThemes()];
  const taken = new Set([...readSeries(0), ...readSeries(1)].map((row) => setOf(wordsOf(row))));
  for (const variant of [0, 1] as const) {
    writeSeries(variant, complete(readSeries(variant), variant, countries, themes, taken));
  }
  for (const [name, make] of Object.entries(packs)) if (!hasPack(name)) writePack(name, make(themes));
}

/** A quote that is out keeps its number, and a day its puzzle. */
function makeDailyChallenges(): void {
  const out = readQuoteRows();
  const isOut = ({ text }: Quote) => out.some(({ q }) => q === text);
  const quotes = readQuotes();
  const order = out.flatMap(({ q }) => quotes.filter(({ text }) => text === q));
  const added = arrange(
    quotes.filter((quote) => !isOut(quote)),
    order,
  );
  const rows = [...out, ...added.map(({ text, speaker }) => ({ q: text, a: speaker }))];
  const texts = rows.map(({ q }) => q);
  const days = completeDays(readDays(0), texts);
  writeQuoteRows(rows);
  writeDays(0, days);
  writeDays(1, completeDays(readDays(1), texts, days));
}
