import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Days } from './dailyPuzzles.ts';
import type { Country } from './levels.ts';
import type { PuzzleRow } from './series.ts';

const ASSETS = join(import.meta.dirname, '../../assets');
const packFile = (name: string) => join(import.meta.dirname, '../../server/packs', `${name}.txt`);
const seriesFile = (variant: number) => `puzzles/ws_content_${variant}.json`;
const daysFile = (variant: number) => `dailyChallenge/dc_puzzles${variant ? `_${variant}` : ''}.json`;

interface QuoteRow {
  q: string;
  a: string;
}

export interface CountryRow {
  i: number;
  cc: string;
  c: string;
  pc: number;
  co: number;
  bc: string;
}

export function readCountries(): CountryRow[] {
  return JSON.parse(read('configs/countriesInfo.json'));
}

export function travel(rows: CountryRow[]): Country[] {
  return rows.map(({ i, cc, pc, co }) => ({ code: cc, number: i, first: co - pc + 1, levels: pc }));
}

export const readSeries = (variant: number): PuzzleRow[] => readIfThere(seriesFile(variant), []);
export const writeSeries = (variant: number, rows: PuzzleRow[]) => writeLines(seriesFile(variant), rows);

/** The quotes that are out, by number: the first one is 1. */
export const readQuoteRows = (): QuoteRow[] => readIfThere('dailyChallenge/quotes.json', []);
export const writeQuoteRows = (rows: QuoteRow[]) => writeLines('dailyChallenge/quotes.json', rows);

export const readDays = (variant: number): Days => readIfThere(daysFile(variant), {});

export function writeDays(variant: number, days: Days): void {
  const lines = Object.entries(days).map(([date, day]) => `"${date}":${JSON.stringify(day)}`);
  write(daysFile(variant), `{\n${lines.join(',\n')}\n}\n`);
}

export const hasPack = (name: string) => existsSync(packFile(name));
export const readPack = (name: string) => readFileSync(packFile(name), 'utf8');
/** A line for each puzzle. */
export const writePack = (name: string, puzzles: string[]) => writeFileSync(packFile(name), `${puzzles.join('\n')}\n`);

/** Words in a file are joined by commas. */
export const readWords = (name: string) => read(name).split(',');
export const writeWords = (name: string, words: Iterable<string>) => write(name, [...words].sort().join());

function readIfThere<T>(name: string, otherwise: T): T {
  return existsSync(join(ASSETS, name)) ? JSON.parse(read(name)) : otherwise;
}

function writeLines(name: string, rows: object[]): void {
  write(name, `[\n${rows.map((row) => JSON.stringify(row)).join(',\n')}\n]\n`);
}

const read = (name: string) => readFileSync(join(ASSETS, name), 'utf8');
const write = (name: string, text: string) => writeFileSync(join(ASSETS, name), text);
