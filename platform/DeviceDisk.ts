import { bytesOf, spell } from './bytesAsText.ts';
import { epoch } from './clock.ts';
import { type Disk, StorageFull, type StoredFile } from './Disk.ts';
import * as database from './database.ts';
import * as tabs from './tabs.ts';

/** One of the two copies of a small file. Of a removed file only the change is left. */
interface Copy {
  readonly path: string;
  readonly change: number;
  readonly file?: StoredFile | undefined;
}

/** What a large file holds, where the database keeps no files: in WebKit's private tabs. */
interface Bytes {
  readonly bytes: ArrayBuffer;
  readonly modified: number;
}

const PREFIX = 'file:';

/**
 * Keeps each small file twice, since neither place is enough: what localStorage takes outlives the page at once, but
 * reaches the disk up to a minute later; the database is on the disk within milliseconds, but may lose what a dying
 * page was just writing. The copy of the later change counts.
 *
 * Where one of them is forbidden, broken or full, the other one is enough. Without both, files last as long as the page.
 */
export class DeviceDisk implements Disk {
  private readonly local = findLocalStorage();
  private database: IDBDatabase | undefined;
  private lastChange = 0;

  get isLasting(): boolean {
    return Boolean(this.local || this.database);
  }

  async load() {
    const { kept, large } = await this.readDatabase();
    const copies = new Map(kept.map((copy) => [copy.path, copy]));
    for (const copy of this.local ? readCopies(this.local) : []) {
      if (copy.change <= (copies.get(copy.path)?.change ?? 0)) continue;
      copies.set(copy.path, copy);
      this.keepInDatabase(copy)?.catch(reportError);
    }
    const small = new Map<string, StoredFile>();
    for (const { path, change, file } of copies.values()) {
      this.lastChange = Math.max(this.lastChange, change);
      if (file) small.set(path, file);
    }
    return { small, large };
  }

  private async readDatabase(): Promise<{ kept: Copy[]; large: Map<string, File> }> {
    try {
      const opened = await database.open();
      const [kept, paths, files] = await Promise.all([
        database.request<Copy[]>(opened, 'small', 'readonly', (store) => store.getAll()),
        database.request(opened, 'large', 'readonly', (store) => store.getAllKeys() as IDBRequest<string[]>),
        database.request<(File | Bytes | undefined)[]>(opened, 'large', 'readonly', (store) => store.getAll()),
      ]);
      // Phones close it now and then while the game sleeps in the background.
      opened.onclose = () => void this.load();
      this.database = opened;
      const large = new Map<string, File>();
      for (const [i, file] of files.entries()) if (file) large.set(paths[i], toFile(paths[i], file));
      return { kept, large };
    } catch (error) {
      reportError(error);
      this.database = undefined;
      return { kept: [], large: new Map() };
    }
  }

  async save(path: string, file: StoredFile | undefined): Promise<void> {
    if (!tabs.hasFiles()) throw new Error('The files belong to a newer tab.');
    // The clock may have been set back.
    this.lastChange = Math.max(this.lastChange + 1, epoch());
    const copy = { path, change: this.lastChange, file };
    const copies = [this.local && writeCopy(this.local, copy), this.keepInDatabase(copy)].filter(
      (one) => one !== undefined,
    );
    const failures: unknown[] = [];
    await Promise.all(copies.map((one) => one.catch((error) => void failures.push(error))));
    if (failures.length > 0 && failures.length === copies.length) throw plain(failures[0]);
  }

  private keepInDatabase(copy: Copy): Promise<unknown> | undefined {
    return this.database && database.request(this.database, 'small', 'readwrite', (store) => store.put(copy));
  }

  async saveLarge(path: string, file: File | undefined): Promise<void> {
    const opened = this.database;
    if (!opened) return;
    const put = (value: File | Bytes) =>
      database.request<File | Bytes | undefined>(opened, 'large', 'readwrite', (store) => {
        store.put(value, path);
        return store.get(path);
      });
    try {
      if (!file) {
        await database.request(opened, 'large', 'readwrite', (store) => store.delete(path));
        return;
      }
      // Older versions refuse it, newer ones forget it at once.
      const kept = await put(file).catch(() => undefined);
      if (!kept) await put({ bytes: await file.arrayBuffer(), modified: file.lastModified });
    } catch (error) {
      throw plain(error);
    }
  }
}

/** Some browsers forbid it, some web views don't have it. */
function findLocalStorage(): Storage | undefined {
  try {
    return localStorage ?? undefined;
  } catch {
    return undefined;
  }
}

function toFile(path: string, kept: File | Bytes): File {
  return kept instanceof File ? kept : new File([kept.bytes], path, { lastModified: kept.modified });
}

function plain(error: unknown): unknown {
  const isFull = error instanceof DOMException && /quota/i.test(error.name);
  return isFull ? new StorageFull('The storage of this device is full.', { cause: error }) : error;
}

async function writeCopy(local: Storage, copy: Copy): Promise<void> {
  local.setItem(PREFIX + copy.path, toText(copy));
}

/** A copy that is damaged counts as missing: the other one may be sound. */
function readCopies(local: Storage): Copy[] {
  return Object.entries(local).flatMap(([key, text]) =>
    key.startsWith(PREFIX) ? (fromText(key.slice(PREFIX.length), text) ?? []) : [],
  );
}

function toText({ change, file }: Copy): string {
  if (!file) return `${change}`;
  const { data, modified } = file;
  return typeof data === 'string' ? `${change} ${modified} text ${data}` : `${change} ${modified} bytes ${spell(data)}`;
}

function fromText(path: string, text: string): Copy | undefined {
  const [head, change, modified, kind] = /^(\d+)(?: (\d+) (text|bytes) |$)/.exec(text) ?? [];
  if (head === undefined) return undefined;
  if (modified === undefined) return { path, change: Number(change) };
  const data = text.slice(head.length);
  return {
    path,
    change: Number(change),
    file: { modified: Number(modified), data: kind === 'text' ? data : bytesOf(data) },
  };
}
