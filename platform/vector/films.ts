import { type AnimationFile, type Film, readFilm } from './film.ts';

const files = import.meta.glob<AnimationFile>('/art/animations/**/*.json', { import: 'default' });

export interface Reel {
  /** Null if there is no such file, undefined while it is read. */
  film?: Film | null;
  readonly read: Promise<unknown>;
}

const reels = new Map<string, Reel>();

/** A file by its name: "gift_box", "gift_box.flr" or "assets/animations/gift_box.flr". */
export function reelOf(file: string): Reel {
  const name = file.replace(/^.*assets\/animations\//, '').replace(/\.flr$/, '');
  const known = reels.get(name);
  if (known) return known;
  const reel: Reel = { read: load(name).then((film) => Object.assign(reel, { film })) };
  reels.set(name, reel);
  return reel;
}

async function load(name: string): Promise<Film | null> {
  try {
    const file = files[`/art/animations/${name}.json`];
    if (!file) throw new Error('there is no such file');
    return readFilm(await file());
  } catch (error) {
    console.warn(`No animation ${name}:`, error);
    return null;
  }
}
