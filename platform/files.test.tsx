import { beforeEach, expect, test, vi } from 'vitest';
import { DeviceDisk } from './DeviceDisk.ts';
import * as files from './files.ts';
import { ManualTime } from './testing/manualTime.ts';

async function restart() {
  files.setDisk(new DeviceDisk());
  await files.open();
}

beforeEach(async () => {
  // It stands still: a busy machine may take longer than the game waits for a database.
  new ManualTime(Date.now());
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

test.each([['garbage'], ['1767193373000 1767193'], ['1767193373000'], ['']])(
  'takes the sound copy where the other one is damaged: "%s"',
  async (damaged) => {
    await files.write('/save', 'sound');
    localStorage.setItem('file:/save', damaged);
    await restart();
    expect(files.readText('/save')).toBe('sound');
  },
);

const fail = (name: string) => () => {
  throw new DOMException('No.', name);
};

test('counts as full only when neither place has room, and then keeps what was there', async () => {
  const long = 'x'.repeat(6_000_000);
  await files.write('/save', long);
  await restart();
  expect(files.readText('/save')).toBe(long);

  const put = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(fail('QuotaExceededError'));
  await files.write('/save', 'short');
  await expect(files.write('/save', long)).rejects.toThrow(files.StorageFull);
  await files.large.writeForNow('/photo', new Blob(['7']));
  expect(files.large.get('/photo')?.size).toBe(1);
  put.mockRestore();
  await restart();
  expect(files.readText('/save')).toBe('short');
});

const noLocalStorage = () => vi.spyOn(window, 'localStorage', 'get').mockImplementation(fail('SecurityError'));
const noDatabase = () => vi.spyOn(IDBFactory.prototype, 'open').mockImplementation(fail('SecurityError'));
/** As up to Chromium 127. */
const noHastyReads = () => {
  const { commit } = IDBTransaction.prototype;
  return vi.spyOn(IDBTransaction.prototype, 'commit').mockImplementation(function (this: IDBTransaction) {
    if (this.mode === 'readonly') this.abort();
    else commit.call(this);
  });
};

test.each([
  ['without localStorage', [noLocalStorage], 'new'],
  ['without localStorage in an old browser', [noLocalStorage, noHastyReads], 'new'],
  ['without a database', [noDatabase], 'new'],
  ['without any storage', [noLocalStorage, noDatabase], undefined],
])('%s the game is played all the same', async (_, forbid, next) => {
  vi.stubGlobal('reportError', () => {});
  const forbidden = forbid.map((one) => one());
  await restart();
  await files.write('/save', 'new');
  await files.large.write('/pack', new Uint8Array([7]));
  expect([files.readText('/save'), files.large.get('/pack')?.size]).toEqual(['new', 1]);
  await restart();
  expect(files.readText('/save')).toBe(next);
  for (const one of forbidden) one.mockRestore();
  vi.unstubAllGlobals();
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

const refuse = () => {
  throw new DOMException('BlobURLs are not yet supported.', 'DataCloneError');
};

test.each([
  ['refuses', refuse],
  ['forgets', () => undefined],
])('keeps large files also where the database %s them', async (_, take) => {
  const { put } = IDBObjectStore.prototype;
  const spy = vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, value, key) {
    return put.call(this, value instanceof File ? take() : value, key);
  });
  await files.large.write('/flag.png', new Uint8Array([1, 2, 3]));
  spy.mockRestore();
  const written = files.large.get('/flag.png')?.lastModified;
  await restart();
  const file = files.large.get('/flag.png');
  expect([file?.size, file?.lastModified]).toEqual([3, written]);
});
