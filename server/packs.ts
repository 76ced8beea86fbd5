import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { strToU8, zipSync } from 'fflate';
import { encrypt } from '../wire/encryption.ts';
import type { CipherKey } from '../wire/Settings.ts';
import { questCenterPictures } from './configs/questCenter.ts';
import type { MakeContent } from './index.ts';

/** A mini-game's puzzles from the folder `packs/`, as the game downloads them: encrypted one by one, and zipped. */
export function packAt(path: string, key: CipherKey): Uint8Array<ArrayBuffer> | undefined {
  const [, name] = path.match(/^\/qv_core_web\/content\/(\w+)_enc\.txt\.zip$/) ?? [];
  const file = join(import.meta.dirname, 'packs', `${name}.txt`);
  if (!existsSync(file)) return undefined;
  const puzzles = readFileSync(file, 'utf8').trim().split('\n');
  const lines = puzzles.map((puzzle) => `${encrypt(puzzle, key)}\n`);
  return new Uint8Array(zipSync({ [`${name}_enc.txt`]: strToU8(lines.join('')) }));
}

/** The pictures of the quest centre, in one file. */
export async function picturePackAt(path: string, make: MakeContent): Promise<Uint8Array<ArrayBuffer> | undefined> {
  if (!path.endsWith('/quest_center_pack.zip')) return undefined;
  const pictures = await Promise.all(
    questCenterPictures().map(async (name) => {
      const picture = await make(`/${name}`);
      if (!picture) throw new Error(`There is no picture "${name}".`);
      return [name, picture] as const;
    }),
  );
  // They are compressed already.
  return new Uint8Array(zipSync(Object.fromEntries(pictures), { level: 0 }));
}
