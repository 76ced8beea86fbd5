import { readdirSync } from 'node:fs';
import { cp, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Plugin } from 'vite';
import { versionOf } from './versionOf.ts';

const ASSETS = join(import.meta.dirname, '../assets');
/** A new player has this many puzzles before the whole series has come. */
const FIRST = 10;
const firstFiles = [0, 1].map((series) => `puzzles/first_content_${series}.json`);

/**
 * Puts the files of `assets/` beside the built game; the development server finds them where they are. The first puzzles
 * of each series come in a file of their own besides. `platform/assets.ts` asks for all of them, each in the version of
 * its folder: a list of all files' versions would make the first download larger.
 */
export function assets(): Plugin {
  const versions = Object.fromEntries(readdirSync(ASSETS).map((name) => [name, versionOf(join(ASSETS, name))]));
  return {
    name: 'assets',

    // While somebody works on the game, no file is kept.
    config: (_, { command }) =>
      command === 'build' ? { define: { 'import.meta.env.VITE_ASSETS': JSON.stringify(versions) } } : {},

    configureServer(server) {
      server.middlewares.use(async (request, response, next) => {
        const file = firstFiles.find((name) => request.url === `${server.config.base}assets/${name}`);
        if (file) response.end(await firstPuzzles(file));
        else next();
      });
    },

    async writeBundle({ dir = 'dist' }) {
      await cp(ASSETS, join(dir, 'assets'), { recursive: true });
      for (const file of firstFiles) await writeFile(join(dir, 'assets', file), await firstPuzzles(file));
      // The servers know by it whether a page asks for these files or for older ones.
      await writeFile(join(dir, 'assets/versions.json'), JSON.stringify(versions));
    },
  };
}

async function firstPuzzles(file: string): Promise<string> {
  const series = await readFile(join(ASSETS, file.replace('first', 'ws')), 'utf8');
  return JSON.stringify(JSON.parse(series).slice(0, FIRST));
}
