import { beforeEach, expect, test } from 'vitest';
import { DeviceDisk } from './DeviceDisk.ts';
import * as files from './files.ts';

async function restart() {
  files.setDisk(new DeviceDisk());
  await files.open();
}

beforeEach(async () => {
  await restart();
  files.remove('');
  await files.large.remove('');
});

/** Waits until the second copy is as new as the first. */
async function copied() {
  await files.large.write('/last', new Uint8Array());
}

test('finds after a restart what was written before, byte for byte', async () => {
  const bytes = Uint8Array.from({ length: 20_000 }, (_, i) => i);
  files.write('/a/text.json', '{"word":"ÑANDÚ 🦤"}\n text');
  files.write('/a/b/record.pb', bytes);
  files.write('/a/empty', '');
  files.write('/gone', 'soon');
  files.remove('/gone');
  const written = files.lastModified('/a/text.json');

  await restart();
  expect(files.readText('/a/text.json')).toBe('{"word":"ÑANDÚ 🦤"}\n text');
  expect(files.readBytes('/a/b/record.pb')).toEqual(bytes);
  expect(files.readText('/a/empty')).toBe('');
  expect(files.exists('/gone')).toBe(false);
  expect(files.lastModified('/a/text.json')).toEqual(written);
  expect(files.list('')).toEqual(['a']);
  expect(files.list('/a').sort()).toEqual(['b', 'empty', 'text.json']);
});

test('takes the later copy, whichever storage lost the last seconds', async () => {
  files.write('/save', 'old');
  files.write('/removed', 'old');
  await copied();
  const early = { ...localStorage };
  files.write('/save', 'new');
  files.remove('/removed');
  await copied();
  for (const [key, text] of Object.entries(early)) localStorage.setItem(key, text);
  await restart();
  expect(files.readText('/save')).toBe('new');
  expect(files.exists('/removed')).toBe(false);

  // A page that dies while it writes leaves nothing in the database.
  const database = Object.getOwnPropertyDescriptor(IDBObjectStore.prototype, 'put');
  IDBObjectStore.prototype.put = function () {
    return this.get('');
  };
  files.write('/save', 'newest');
  Object.defineProperty(IDBObjectStore.prototype, 'put', database as PropertyDescriptor);
  await restart();
  expect(files.readText('/save')).toBe('newest');
});

test('says that the storage is full, and keeps what was there', async () => {
  files.write('/save', 'small');
  expect(() => files.write('/save', 'x'.repeat(6_000_000))).toThrow(files.StorageFull);
  expect(files.readText('/save')).toBe('small');
  await restart();
  expect(files.readText('/save')).toBe('small');
});

test('keeps large files in their own storage', async () => {
  await files.large.write('/packs/es.zip', new Uint8Array(8_000_000).fill(7));
  const written = files.large.get('/packs/es.zip')?.lastModified;
  await restart();
  const file = files.large.get('/packs/es.zip');
  expect(file?.lastModified).toBe(written);
  expect(new Uint8Array((await file?.arrayBuffer()) ?? []).every((byte) => byte === 7)).toBe(true);
  expect(file?.size).toBe(8_000_000);
  expect(files.large.list('/packs')).toEqual(['es.zip']);
  expect(files.exists('/packs/es.zip')).toBe(false);
  await files.large.remove('/packs');
  await restart();
  expect(files.large.get('/packs/es.zip')).toBeUndefined();
});
