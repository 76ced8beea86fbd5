import { readFileSync } from 'node:fs';
import { extname, join, resolve, sep } from 'node:path';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/**
 * A file of the folder, or nothing when it has no such file. It is read at once: a game in a test waits for its own time
 * alone, not for the disk.
 */
export function fileResponse(folder: string, path: string): Response | undefined {
  const file = resolve(join(folder, decodeURIComponent(path)));
  if (!file.startsWith(resolve(folder) + sep)) return undefined;
  try {
    return new Response(readFileSync(file), {
      headers: {
        'content-type': types[extname(file)] ?? 'application/octet-stream',
        // Names with a hash never change their content; everything else is asked for again.
        'cache-control': /-[\w-]{8}\.\w+$/.test(file) ? 'max-age=31536000, immutable' : 'no-cache',
      },
    });
  } catch {
    return undefined;
  }
}
