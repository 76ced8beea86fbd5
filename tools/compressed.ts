import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';
import type { Plugin } from 'vite';

/** Puts compressed copies beside the texts of the built game. Servers hand one out in the text's place. */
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
            const text = await readFile(path);
            await writeFile(`${path}.gz`, await promisify(gzip)(text, { level: 9 }));
            // An eighth smaller, but slow to make: only for what players wait for.
            if (/\.(css|js)$/.test(file)) await writeFile(`${path}.br`, await promisify(brotliCompress)(text));
          }),
        );
      },
    },
  };
}
