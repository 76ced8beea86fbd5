import { execFileSync } from 'node:child_process';
import { type Days, dateOf, wordsOfDay } from './dailyPuzzles.ts';
import { readDays, readQuoteRows, readSeries } from './files.ts';
import { type PuzzleRow, wordsOf } from './series.ts';

/** Prints the puzzles as a newspaper would, to be read aloud: all of them, or only those that a commit didn't have. */
export function read(commit?: string): void {
  // Whoever has read enough closes the pipe.
  process.stdout.on('error', () => process.exit());
  const old = commit
    ? execFileSync('git', ['grep', '-hoE', '"g":"[A-Z]+"', commit, '--', 'assets'], HUGE).toString()
    : '';
  const isNew = ({ g }: Pick<PuzzleRow, 'g'>) => !old.includes(`"${g}"`);
  for (const variant of [0, 1]) {
    for (const row of readSeries(variant).filter(isNew)) {
      print(`SERIES ${variant}, LEVEL ${row.i}: ${row.tw}`, wordsOf(row), row);
    }
  }
  const [days, others]: Days[] = [readDays(0), readDays(1)];
  readQuoteRows().forEach(({ q, a }, i) => {
    const date = dateOf(i + 1);
    for (const day of [days[date], others[date]].filter(isNew)) print(`${date} ${a}: ${q}`, wordsOfDay(day), day);
  });
}

const HUGE = { maxBuffer: 100_000_000 };

function print(title: string, words: string[], { g, c }: Pick<PuzzleRow, 'g' | 'c'>): void {
  const lines = Array.from({ length: g.length / c }, (_, row) => [...g.slice(row * c, (row + 1) * c)].join(' '));
  console.log([title, words.join(', '), ...lines, ''].join('\n'));
}
