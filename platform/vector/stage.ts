/* Reads the animations' files and shows them. */

import * as files from '../files.ts';
import { loadLate } from '../LateFeature.ts';
import { type AnimationFile, type Film, readFilm } from './film.ts';
import { isOnDevice } from './films.ts';

export { post } from '../painting/threads.ts';
export { chance } from './film.ts';
export { picturesOf } from './places.ts';
export { Sheet } from './Sheet.ts';
export { View } from './View.ts';

/** Those that a mini-game fetches aren't packaged. */
const packaged = import.meta.glob<AnimationFile>('/art/animations/*.json', { import: 'default' });

export async function filmOf(name: string): Promise<Film> {
  if (isOnDevice(name)) return readFilm(JSON.parse(await readDownloaded(name)));
  const file = packaged[`/art/animations/${name}.json`];
  if (!file) throw new Error('there is no such file');
  return readFilm(await loadLate(file));
}

async function readDownloaded(path: string): Promise<string> {
  const file = files.large.get(path);
  if (!file) throw new Error('it was not downloaded');
  return file.text();
}
