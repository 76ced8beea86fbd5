import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Plugin } from 'vite';

const ROOT = join(import.meta.dirname, '..');

/** Puts the pictures that an animation is drawn with into its file, so that the game loads one thing and not forty. */
export function animationFiles(): Plugin {
  return {
    name: 'animation-files',
    enforce: 'pre',
    async transform(text, id) {
      if (!/\/art\/animations\/.*\.json$/.test(id)) return;
      const file: { drawings: Record<string, { art?: string }> } = JSON.parse(text);
      const names = new Set(Object.values(file.drawings).flatMap(({ art }) => art ?? []));
      const art: Record<string, string> = {};
      for (const name of names) {
        const path = join(ROOT, 'art/drawings', `${name}.svg`);
        this.addWatchFile(path);
        art[name] = await readFile(path, 'utf8');
      }
      return { code: JSON.stringify({ ...file, art }), map: null };
    },
  };
}
