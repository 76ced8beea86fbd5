import { Obstacle } from '../Obstacle.ts';
import { check } from './check.ts';
import { dictionary, offensive } from './dictionary.ts';
import { hasPack, readCountries, readSeries, travel, writePack, writeSeries, writeWords } from './files.ts';
import { measure } from './measure.ts';
import { packs } from './packs.ts';
import { complete, setOf, wordsOf } from './series.ts';
import { readThemes } from './themes.ts';

/** Makes what is missing of the game's puzzles and words, or with --check tells what is wrong with them. */
export async function main([option]: string[]): Promise<void> {
  if (option === '--measure') measure();
  else if (option !== '--check') make();
  const faults = check();
  if (faults.length) throw new Obstacle(faults.join('\n'));
}

function make(): void {
  writeWords('dictionary.txt', dictionary);
  writeWords('puzzles/profanity_list.txt', offensive);
  const [countries, themes] = [travel(readCountries()), readThemes()];
  const taken = new Set([...readSeries(0), ...readSeries(1)].map((row) => setOf(wordsOf(row))));
  for (const variant of [0, 1] as const) {
    writeSeries(variant, complete(readSeries(variant), variant, countries, themes, taken));
  }
  for (const [name, make] of Object.entries(packs)) if (!hasPack(name)) writePack(name, make(themes));
}
