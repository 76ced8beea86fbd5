import { ask } from './ask.ts';
import * as files from './files.ts';
import { breathe } from './stillness.ts';

/*
 * Brings files from the servers into folders of the device, among the large ones. An error page is no file, and what
 * would lie outside of its folder is refused.
 */

/** With the status, or 0 when none came. */
type OnFailure = (status: number) => void;

/** What there is at an address; nothing when it can't be had. */
export async function fetchFile(url: string, onFailure?: OnFailure): Promise<Blob | undefined> {
  const file = await ask(url, {}, onFailure);
  // Some networks answer every question with a page of their own, on which people are to log in.
  if (!file?.type.startsWith('text/html')) return file;
  onFailure?.(200);
}

/** Keeps a file in a folder and answers its path. Rejects when there is no room, or when the name leads elsewhere. */
export async function keepFile(
  folder: string,
  name: string,
  file: Blob | Uint8Array<ArrayBuffer>,
  write = files.large.write,
): Promise<string> {
  // Names come from the servers too.
  if (name.split(/[/\\]/).includes('..')) throw new Error(`"${name}" leads out of the folder "${folder}"`);
  const path = `/${folder}/${name}`;
  await write(path, file);
  return path;
}

/**
 * Fetches a zip archive and keeps what it holds in a folder. Tells whether it came; rejects when it is damaged, or when
 * something in it can't be kept, which costs no other file of it.
 */
export async function fetchArchive(
  url: string,
  folder: string,
  { onFailure, write }: { onFailure?: OnFailure; write?: typeof files.large.write } = {},
): Promise<boolean> {
  const archive = await fetchFile(url, onFailure);
  if (!archive) return false;
  const { unzip } = await import('./unzip.ts');
  const entries = Object.entries(unzip(new Uint8Array(await archive.arrayBuffer())));
  const inside = entries.filter(([name]) => !name.endsWith('/'));
  const keeping = inside.map(async ([name, file]) => {
    await breathe();
    return keepFile(folder, name, file as Uint8Array<ArrayBuffer>, write);
  });
  const lost = (await Promise.allSettled(keeping)).find((result) => result.status === 'rejected');
  if (lost) throw lost.reason;
  return true;
}

/** An address as logs and rows may show it: what follows it can be somebody's secret. */
export function bare(url: string): string {
  return url.replace(/[?#].*/s, '');
}
