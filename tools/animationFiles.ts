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
      return { code: await withPictures(text, (path) => this.addWatchFile(path)), map: null };
    },
  };
}

/** Makes an animation of the content server, such as "…/letterhunt/staging/animations/bag.flr". */
export async function servedAnimation(path: string): Promise<Uint8Array<ArrayBuffer> | undefined> {
  const [, folder, name] = path.match(/\/qv_core_web\/(\w+)\/\w+\/animations\/(\w+)\.flr$/) ?? [];
  const text = name && (await readFile(join(ROOT, 'art/animations', folder, `${name}.json`), 'utf8').catch(() => ''));
  return text ? new TextEncoder().encode(await withPictures(text)) : undefined;
}

async function withPictures(text: string, reads = (_path: string) => {}): Promise<string> {
  const file: { backdrop?: string[]; drawings: Record<string, { art?: string }> } = JSON.parse(text);
  const names = new Set([...(file.backdrop ?? []), ...Object.values(file.drawings).flatMap(({ art }) => art ?? [])]);
  const art: Record<string, string> = {};
  for (const name of names) {
    const path = join(ROOT, 'art/drawings', `${name}.svg`);
    reads(path);
    art[name] = await readFile(path, 'utf8');
  }
  return JSON.stringify({ ...file, art });
}
