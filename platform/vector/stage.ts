/* Reads the animations' files and shows them. */
import { loadLate } from '../LateFeature.ts';
import { type AnimationFile, type Film, readFilm } from './film.ts';

export { post } from '../painting/threads.ts';
export { chance } from './film.ts';
export { picturesOf } from './places.ts';
export { Sheet } from './Sheet.ts';
export { View } from './View.ts';

const files = import.meta.glob<AnimationFile>('/art/animations/**/*.json', { import: 'default' });

export async function filmOf(name: string): Promise<Film> {
  const file = files[`/art/animations/${name}.json`];
  if (!file) throw new Error('there is no such file');
  return readFilm(await loadLate(file));
}
