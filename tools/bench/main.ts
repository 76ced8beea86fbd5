import { build } from 'vite';
import { installChromium } from '../chromium.ts';
import type { Built } from '../firstDownload.ts';
import { framesAtRest } from './atRest.ts';
import { fingerBesideChess } from './finger.ts';
import { movingElements } from './movingElements.ts';
import { paintingBehind } from './painting.ts';
import { puzzleMoves, puzzlesInARow } from './puzzle.ts';
import { servers } from './servers.ts';
import { starts } from './starts.ts';

/** What is measured, the number, its unit, and the most that a cheap phone bears. */
export type Row = readonly [what: string, value: number, unit: string, most: number];

/** Everything that is measured; each entry gives its rows. */
const measures: ((built: Built) => Promise<Row[]>)[] = [
  starts,
  framesAtRest,
  movingElements,
  puzzleMoves,
  fingerBesideChess,
  paintingBehind,
  puzzlesInARow,
  servers,
];

/** Where the measured game is built: a running `npm start` serves the one in `dist/`. */
export const BUILT = '.cache/bench';

/** How many times slower than this machine the measured phone is. */
export const SLOWDOWN = 4;

/** Measures everything, or only what is named: `npm run bench -- starts servers`. */
export async function main(names: string[]): Promise<void> {
  installChromium();
  const built = await build({ logLevel: 'error', build: { outDir: BUILT } });
  // Otherwise the sources would be served as if they were built, too.
  delete process.env.NODE_ENV;
  console.log(`${'On a processor slowed four times'.padEnd(60)}       now   at most`);
  // One after the other, since they would slow each other down.
  for (const measure of measures) {
    if (names.length > 0 && !names.includes(measure.name)) continue;
    for (const [what, value, unit, most] of await measure(built)) {
      const mark = value > most ? '  too much' : '';
      console.log(`${what.padEnd(60)}${value.toFixed(1).padStart(10)}${`${most}`.padStart(10)} ${unit}${mark}`);
    }
  }
}
