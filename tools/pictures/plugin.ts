import { mkdir, writeFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import type { Plugin } from 'vite';
import { versionOf } from '../versionOf.ts';
import { catalogue } from './catalogue.ts';
import { paint } from './paint.ts';

const ART = join(import.meta.dirname, '../../art');

/**
 * Gives the game its pictures at the addresses that `platform/pictures.ts` writes: all of them beside a build,
 * and in the development server each when it is first asked for.
 */
export function pictures(): Plugin {
  const version = versionOf(ART);
  const packaged = new Map<string, string>();
  for (const [name, { isPackaged }] of catalogue) {
    if (isPackaged) packaged.set(`pictures/${name.replace(/\.\w+$/, '')}-${version}.webp`, name);
  }
  return {
    name: 'pictures',
    config: () => ({ define: { 'import.meta.env.VITE_PICTURES': JSON.stringify(version) } }),

    configureServer(server) {
      server.middlewares.use(async (request, response, next) => {
        const address = decodeURI(request.url?.slice(server.config.base.length) ?? '');
        // A page that was open before something was drawn asks for an older version.
        const name = packaged.get(address.replace(/-\w{8}\.webp$/, `-${version}.webp`));
        if (!name) return next();
        response.setHeader('content-type', 'image/webp');
        response.setHeader('cache-control', 'no-cache');
        response.end(await paint(name));
      });
    },

    async writeBundle({ dir = 'dist' }) {
      await Promise.all(
        [...packaged].map(async ([address, name]) => {
          const file = join(dir, address);
          await mkdir(dirname(file), { recursive: true });
          await writeFile(file, (await paint(name)) ?? '');
        }),
      );
    },
  };
}
