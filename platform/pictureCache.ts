import sqlite3InitModule, { type Database } from '@sqlite.org/sqlite-wasm';
import { ask } from './ask.ts';

/*
 * Keeps pictures from the network on the device. Runs in a worker of its own: only there the browser gives a database
 * a file. It is asked with an address and a port, and answers on the port with the picture, or with nothing.
 */

const FILE = '/pictures.db';
/** When a picture changes under its old address, some players see the old one for this long. */
const FRESH = 7 * 24 * 60 * 60 * 1000;
const MOST = 300;

const database = openDatabase();

self.onmessage = async ({ data: url, ports: [port] }: MessageEvent<string>) => {
  port?.postMessage(await find(url).catch(() => undefined));
};

async function find(url: string): Promise<Blob | undefined> {
  const db = await database;
  const [kept] = db.exec('SELECT bytes, type, fetched FROM pictures WHERE url = ?', {
    bind: [url],
    returnValue: 'resultRows',
    rowMode: 'object',
  });
  const picture = kept && new Blob([kept.bytes as Uint8Array<ArrayBuffer>], { type: `${kept.type}` });
  if (kept && Math.abs(Date.now() - Number(kept.fetched)) < FRESH) {
    noteUse(url, db);
    return picture;
  }
  return (await download(url, db)) ?? picture;
}

function noteUse(url: string, db: Database): void {
  try {
    db.exec('UPDATE pictures SET used = ? WHERE url = ?', { bind: [Date.now(), url] });
  } catch {
    // A full device refuses even this, and has the picture all the same.
  }
}

async function download(url: string, db: Database): Promise<Blob | undefined> {
  // Up to Chromium 107 there is no file for the database. What the browser itself has kept then does without a network.
  const picture = (await ask(url)) ?? (await ask(url, { cache: 'force-cache' }));
  if (!picture || !(await canBeShown(picture))) return undefined;
  // A full device keeps no more pictures, but still shows them.
  await keep(url, picture, db).catch(() => {});
  return picture;
}

async function keep(url: string, picture: Blob, db: Database): Promise<void> {
  const now = Date.now();
  db.exec('REPLACE INTO pictures VALUES (?, ?, ?, ?, ?)', {
    bind: [url, new Uint8Array(await picture.arrayBuffer()), picture.type, now, now],
  });
  db.exec('DELETE FROM pictures WHERE url NOT IN (SELECT url FROM pictures ORDER BY used DESC LIMIT ?)', {
    bind: [MOST],
  });
}

/** Half a picture, or a network's own page in its place, isn't worth keeping. Drawings can't be tried in a worker. */
async function canBeShown(picture: Blob): Promise<boolean> {
  if (picture.type.startsWith('image/svg')) return true;
  try {
    (await createImageBitmap(picture)).close();
    return true;
  } catch {
    return false;
  }
}

async function openDatabase(): Promise<Database> {
  const sqlite = await sqlite3InitModule();
  try {
    // Only one page can have the files. Whoever comes too early, after a reload, must not delete them for it.
    const pool = await sqlite.installOpfsSAHPoolVfs({ name: 'pictures', preserveOnInitFailure: true });
    try {
      return prepare(new pool.OpfsSAHPoolDb(FILE));
    } catch {
      // A damaged one is as good as none.
      await pool.wipeFiles();
      return prepare(new pool.OpfsSAHPoolDb(FILE));
    }
  } catch {
    // Nor are there such files on plain http: the pictures are then kept until the page closes.
    return prepare(new sqlite.oo1.DB(':memory:'));
  }
}

function prepare(db: Database): Database {
  db.exec(
    'CREATE TABLE IF NOT EXISTS pictures (url TEXT PRIMARY KEY, bytes BLOB, type TEXT, fetched INTEGER, used INTEGER)',
  );
  return db;
}
