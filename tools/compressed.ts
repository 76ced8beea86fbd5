import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { Plugin } from 'vite';

/** Puts a compressed copy beside each text of the built game. Servers hand it out in the text's place. */
export function compressed(): Plugin {
  return {
    name: 'compressed',
    writeBundle: {
      // The other plugins' files are there by then.
      order: 'post',
      sequential: true,
      async handler({ dir = 'dist' }) {
        const files = await readdir(dir, { recursive: true });
        const texts = files.filter((file) => /\.(css|html|js|json|txt|wasm)$/.test(file));
        await Promise.all(
          texts.map(async (file) => {
            const path = join(dir, file);
            await writeFile(`${path}.gz`, await promisify(gzip)(await readFile(path), { level: 9 }));
          }),
        );
      },
    },
  };
}
