import { cp } from 'node:fs/promises';
import { join } from 'node:path';
import type { Plugin } from 'vite';

/** Puts the files of `assets/` beside the built game; the development server finds them where they are. */
export function assets(): Plugin {
  return {
    name: 'assets',
    async writeBundle({ dir = 'dist' }) {
      await cp(join(import.meta.dirname, '../assets'), join(dir, 'assets'), { recursive: true });
    },
  };
}
