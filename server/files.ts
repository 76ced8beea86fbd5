import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { basename, dirname, extname, join, resolve, sep } from 'node:path';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** How the build's compressed copies end, by their encodings. The first are smaller, and browsers take them only by https. */
const copies = { br: '.br', gzip: '.gz' };

/**
 * A file of the folder as the request wants it, or nothing when the folder has no such file. It is read at once: a game
 * in a test waits for its own time alone, not for the disk.
 */
export function fileResponse(folder: string, path: string, asked: Headers, query = ''): Response | undefined {
  try {
    const named = resolve(join(folder, decodeURIComponent(path)));
    if (!named.startsWith(resolve(folder) + sep)) return undefined;
    const isThere = existsSync(named);
    const file = isThere ? named : renewedPicture(named);
    if (!file) return undefined;
    const modified = statSync(file).mtime.toUTCString();
    if (asked.get('if-modified-since') === modified) return new Response(null, { status: 304 });
    // Names with a hash never change their content; everything else is asked for again.
    const isKept = isThere && (/-[\w-]{8}\.\w+$/.test(file) || isVersion(query, folder));
    const headers = new Headers({
      'content-type': types[extname(file)] ?? 'application/octet-stream',
      'cache-control': isKept ? 'max-age=31536000, immutable' : 'no-cache',
      'last-modified': modified,
      'accept-ranges': 'bytes',
    });
    const forms = Object.entries(copies).filter(([, ending]) => existsSync(file + ending));
    // Not on pictures and music: a browser that an update teaches another encoding would ask for all of them again.
    if (forms.length > 0) headers.set('vary', 'accept-encoding');
    const range = asked.get('range');
    if (range) return partOf(readFileSync(file), range, headers);
    const [encoding, ending = ''] = forms.find(([name]) => takes(name, asked)) ?? [];
    if (encoding) headers.set('content-encoding', encoding);
    return new Response(readFileSync(file + ending), { headers });
  } catch {
    return undefined;
  }
}

/**
 * Whether the game that lies here asks by this version. One that was open before it was renewed, or that the browser has
 * kept, gets the newer file too, but mustn't keep it under the old address: the old game may be put back one day.
 */
function isVersion(query: string, folder: string): boolean {
  return query !== '' && readFileSync(join(folder, 'assets/versions.json'), 'utf8').includes(`"${query.slice(1)}"`);
}

/** Pictures have their version in their names. For one that such a game asks for, this is the file that there is today. */
function renewedPicture(file: string): string | undefined {
  const [name, picture = ''] = basename(file).match(/^(.+-)\w{8}\.webp$/) ?? [];
  if (!name) return undefined;
  const newer = readdirSync(dirname(file)).find((other) => other.startsWith(picture) && other.length === name.length);
  return newer && join(dirname(file), newer);
}

/** Some browsers play no music that doesn't come in the parts that they ask for. */
function partOf(bytes: Buffer<ArrayBuffer>, range: string, headers: Headers): Response {
  const [, from, to] = range.match(/^bytes=(\d*)-(\d*)$/) ?? [];
  if (!from && !to) return new Response(bytes, { headers });
  const start = from ? Number(from) : Math.max(0, bytes.length - Number(to));
  const end = from && to ? Math.min(Number(to) + 1, bytes.length) : bytes.length;
  const isThere = start < end;
  headers.set('content-range', `bytes ${isThere ? `${start}-${end - 1}` : '*'}/${bytes.length}`);
  return new Response(bytes.subarray(start, end), { status: isThere ? 206 : 416, headers });
}

/** The same answer in fewer bytes, if it is a text that doesn't come compressed already. */
export function compress(answer: Response, asked: Headers): Response {
  const headers = new Headers(answer.headers);
  const isText = /^(text\/|application\/json)/.test(headers.get('content-type') ?? '');
  if (!answer.body || answer.status !== 200 || !isText || headers.has('content-encoding') || !takes('gzip', asked)) {
    return answer;
  }
  headers.set('content-encoding', 'gzip');
  return new Response(answer.body.pipeThrough(new CompressionStream('gzip')), { headers });
}

function takes(encoding: string, asked: Headers): boolean {
  return (asked.get('accept-encoding') ?? '').split(/[ ,;]+/).includes(encoding);
}
