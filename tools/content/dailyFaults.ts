import { answersOfDay, type DayRow, type Days, dateOf } from './dailyPuzzles.ts';
import { readDays, readQuoteRows } from './files.ts';
import { faultsForGuessing, faultsOfGrid } from './puzzleFaults.ts';
import { blanksOf, type Quote, readQuotes, suits } from './quotes.ts';
import { isChange, SPEAKER_REST } from './schedule.ts';

/** What is wrong with the quotes and the puzzles that hide their words. */
export function checkDailyChallenges(): string[] {
  const quotes = readQuotes();
  const rows = readQuoteRows();
  const told = rows.flatMap(({ q, a }) => quotes.find(({ text, speaker }) => text === q && speaker === a) ?? []);
  if (told.length < rows.length) return ['quotes: one that is out was changed or removed'];
  return [...told.flatMap(checkQuote), ...[0, 1].flatMap((variant) => checkDays(variant, told))];
}

function checkQuote(quote: Quote, n: number, told: Quote[]): string[] {
  const yesterday = told[n - 1];
  return [
    ...(suits(quote, dateOf(n + 1)) ? [] : [`is told on ${dateOf(n + 1)}, which it doesn't suit`]),
    ...(yesterday && !isChange(yesterday, quote) ? ['is too much like the day before'] : []),
    ...(told.slice(Math.max(n + 1 - SPEAKER_REST, 0), n).some(({ speaker }) => speaker === quote.speaker)
      ? ['has a speaker who needs rest']
      : []),
  ].map((fault) => `quote ${n + 1} ${fault}`);
}

function checkDays(variant: number, told: Quote[]): string[] {
  const days = readDays(variant);
  return told.flatMap(({ text }, n) =>
    faultsOn(n + 1, text, days).map((fault) => `daily puzzle ${variant} of ${dateOf(n + 1)} ${fault}`),
  );
}

/** What is wrong with the puzzle of a quote. */
export function faultsOn(qid: number, text: string, days: Days): string[] {
  const day = days[dateOf(qid)];
  return day?.qid === qid ? faultsOfDay(day, text, days[dateOf(qid - 1)]) : ['has no puzzle'];
}

function faultsOfDay(day: DayRow, text: string, yesterday?: DayRow): string[] {
  const answers = answersOfDay(day);
  const old = yesterday ? answersOfDay(yesterday).map(({ word }) => word) : [];
  const blanks = new Map(blanksOf(text).map(({ word, position }) => [word, position]));
  return [
    ...faultsOfGrid(day, answers),
    ...faultsForGuessing(day, answers),
    ...(answers.length < 3 ? ['has too few words'] : []),
    ...answers
      .filter(({ word, position }) => blanks.get(word) !== position)
      .map(({ word }) => `has ${word} in the wrong place`),
    ...answers.filter(({ word }) => old.includes(word)).map(({ word }) => `hides ${word} again`),
    ...(yesterday?.c === day.c && yesterday.r === day.r ? ['is as large as the one before'] : []),
  ];
}
