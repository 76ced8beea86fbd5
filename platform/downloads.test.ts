import { strToU8, zipSync } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { fetchArchive, fetchFile, keepFile } from './downloads.ts';
import * as files from './files.ts';
import { TestDisk } from './testing/disk.ts';

let disk: TestDisk;

beforeEach(() => {
  disk = new TestDisk();
  files.setDisk(disk);
});

function serve(body: string | Uint8Array<ArrayBuffer>, init?: ResponseInit): void {
  vi.stubGlobal('fetch', async () => new Response(body, init));
}

test.each([
  ['an error page', { status: 404 }, 404],
  ['the login page of a network', { headers: { 'content-type': 'text/html; charset=utf-8' } }, 200],
])('%s is no file', async (_, init, expected) => {
  serve('<html>', init);
  const onFailure = vi.fn();
  expect(await fetchFile('/a.json', onFailure)).toBeUndefined();
  expect(onFailure).toHaveBeenCalledExactlyOnceWith(expected);
});

test('an archive is laid into its folder, but for what leads out of it', async () => {
  serve(new Uint8Array(zipSync({ 'a/b.txt': strToU8('b'), '../c.txt': strToU8('c'), 'd.txt': strToU8('d') })));
  await expect(fetchArchive('/all.zip', 'icons')).rejects.toThrow('leads out');
  expect([...disk.largeFiles.keys()]).toEqual(['/icons/a/b.txt', '/icons/d.txt']);
  await expect(keepFile('icons', 'a/../../e.txt', new Blob())).rejects.toThrow('leads out');
});
