import { readFileSync } from 'node:fs';
import { join } from 'node:path';

const CONFIGS = join(import.meta.dirname, '../assets/configs');

interface Collection {
  sets: Record<string, { i: number; complete: boolean }>;
  /** By the country's code. */
  stamps: Record<string, { set: string }>;
}

/** The sets of stamps that are complete when a player has come to a level: their ids, joined by "-". */
export function stampSetsAt(level: number): string {
  const countries: { cc: string; co: number }[] = read('countriesInfo.json');
  const { sets, stamps }: Collection = read('stamp_collection.json');
  const open = new Set(countries.filter(({ co }) => co >= level).map(({ cc }) => stamps[cc]?.set));
  const complete = Object.entries(sets).filter(([name, set]) => set.complete && !open.has(name));
  return complete.map(([, { i }]) => i).join('-');
}

function read(file: string) {
  return JSON.parse(readFileSync(join(CONFIGS, file), 'utf8'));
}
