import { loadLate } from '../LateFeature.ts';
import type { Film } from './film.ts';

type Stage = typeof import('./stage.ts');

/** What reads and shows films. It comes with the first one, so that the first puzzle needn't wait for it. */
export let stage: Stage;

export interface Reel {
  /** Null if there is no such file, undefined while it is read. */
  film?: Film | null;
  readonly read: Promise<unknown>;
}

const reels = new Map<string, Reel>();

/**
 * A packaged file by its name: "gift_box", "gift_box.flr" or "assets/animations/gift_box.flr"; a downloaded one by its
 * path: "/LetterHunt/bag.flr".
 */
export function reelOf(file: string): Reel {
  const name = isOnDevice(file) ? file : file.replace(/^.*assets\/animations\//, '').replace(/\.flr$/, '');
  const known = reels.get(name);
  if (known) return known;
  const reel: Reel = {
    read: load(name).then((film) => {
      Object.assign(reel, { film });
      // It may still come from the network.
      if (!film && isOnDevice(name)) reels.delete(name);
    }),
  };
  reels.set(name, reel);
  return reel;
}

export const isOnDevice = (file: string) => file.startsWith('/');

async function load(name: string): Promise<Film | null> {
  try {
    await loadStage();
    return await stage.filmOf(name);
  } catch (error) {
    console.warn(`No animation ${name}:`, error);
    return null;
  }
}

export async function loadStage(): Promise<void> {
  stage = await loadLate(() => import('./stage.ts'));
}
