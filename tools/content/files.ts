import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Country } from './levels.ts';
import type { PuzzleRow } from './series.ts';

const ASSETS = join(import.meta.dirname, '../../assets');
const packFile = (name: string) => join(import.meta.dirname, '../../server/packs', `${name}.txt`);
const seriesFile = (variant: number) => `puzzles/ws_content_${variant}.json`;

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

export function readSeries(variant: number): PuzzleRow[] {
  return existsSync(join(ASSETS, seriesFile(variant))) ? JSON.parse(read(seriesFile(variant))) : [];
}

export function writeSeries(variant: number, rows: PuzzleRow[]): void {
  write(seriesFile(variant), `[\n${rows.map((row) => JSON.stringify(row)).join(',\n')}\n]\n`);
}

export const hasPack = (name: string) => existsSync(packFile(name));
export const readPack = (name: string) => readFileSync(packFile(name), 'utf8');
/** A line for each puzzle. */
export const writePack = (name: string, puzzles: string[]) => writeFileSync(packFile(name), `${puzzles.join('\n')}\n`);

/** Words in a file are joined by commas. */
export const readWords = (name: string) => read(name).split(',');
export const writeWords = (name: string, words: Iterable<string>) => write(name, [...words].sort().join());

const read = (name: string) => readFileSync(join(ASSETS, name), 'utf8');
const write = (name: string, text: string) => writeFileSync(join(ASSETS, name), text);
