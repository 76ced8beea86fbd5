import { epoch } from './clock.ts';
import { type Disk, StorageFull, type StoredFile } from './Disk.ts';

/** One of the two copies of a small file. Of a removed file only the change is left. */
interface Copy {
  readonly path: string;
  readonly change: number;
  readonly file?: StoredFile | undefined;
}

const PREFIX = 'file:';

/**
 * Keeps each small file twice, since neither place is enough: what localStorage takes outlives the page at once, but
 * reaches the disk up to a minute later; the database is on the disk within milliseconds, but may lose what a dying
 * page was just writing. The copy of the later change counts.
 */
export class DeviceDisk implements Disk {
  private database: IDBDatabase | undefined;
  private lastChange = 0;

  async load() {
    await this.connect();
    const [small, large] = await Promise.all([this.loadSmall(), this.loadLarge()]);
    return { small, large };
  }

  private async loadSmall(): Promise<Map<string, StoredFile>> {
    const copies = new Map<string, Copy>();
    if (this.database) {
      const kept = await this.request<Copy[]>('small', 'readonly', (store) => store.getAll());
      for (const copy of kept) copies.set(copy.path, copy);
    }
    for (const [key, text] of Object.entries(localStorage)) {
      if (!key.startsWith(PREFIX)) continue;
      const copy = fromText(key.slice(PREFIX.length), text);
      if (copy.change <= (copies.get(copy.path)?.change ?? 0)) continue;
      copies.set(copy.path, copy);
      this.keep(copy);
    }
    const files = new Map<string, StoredFile>();
    for (const { path, change, file } of copies.values()) {
      this.lastChange = Math.max(this.lastChange, change);
      if (file) files.set(path, file);
    }
    return files;
  }

  private async loadLarge(): Promise<Map<string, File>> {
    if (!this.database) return new Map();
    const [paths, files] = await Promise.all([
      this.request<string[]>('large', 'readonly', (store) => store.getAllKeys() as IDBRequest<string[]>),
      this.request<File[]>('large', 'readonly', (store) => store.getAll()),
    ]);
    return new Map(files.map((file, i) => [paths[i], file]));
  }

  save(path: string, file: StoredFile | undefined): void {
    // Counted by the clock, the later of two open pages wins; yet the count never follows a clock that is set back.
    this.lastChange = Math.max(this.lastChange + 1, epoch());
    const copy = { path, change: this.lastChange, file };
    try {
      localStorage.setItem(PREFIX + path, toText(copy));
    } catch (error) {
      throw plain(error);
    }
    this.keep(copy);
  }

  async saveLarge(path: string, file: File | undefined): Promise<void> {
    await this.request(
      'large',
      'readwrite',
      (store): IDBRequest => (file ? store.put(file, path) : store.delete(path)),
    );
  }

  /** The second copy. The first one is safe already, so whoever wrote the file needn't hear of a failure here. */
  private keep(copy: Copy): void {
    if (this.database) this.request('small', 'readwrite', (store) => store.put(copy)).catch(reportError);
  }

  private request<T>(
    store: 'small' | 'large',
    mode: IDBTransactionMode,
    ask: (store: IDBObjectStore) => IDBRequest<T>,
  ): Promise<T> {
    return new Promise((resolve, reject) => {
      if (!this.database) throw new Error('There is no database on this device.');
      const transaction = this.database.transaction(store, mode);
      const request = ask(transaction.objectStore(store));
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(plain(transaction.error));
      // Otherwise the browser first waits for more requests, and a page that dies in the meantime takes all of them along.
      transaction.commit();
    });
  }

  /** Without a database, the game goes on with the other copy. */
  private connect(): Promise<void> {
    return new Promise((resolve) => {
      const opening = indexedDB.open('files', 1);
      opening.onupgradeneeded = () => {
        opening.result.createObjectStore('small', { keyPath: 'path' });
        opening.result.createObjectStore('large');
      };
      opening.onsuccess = () => {
        this.database = opening.result;
        // Phones close it now and then while the game sleeps in the background.
        this.database.onclose = () => {
          this.database = undefined;
          this.load().catch(reportError);
        };
        resolve();
      };
      opening.onerror = () => {
        reportError(opening.error);
        resolve();
      };
    });
  }
}

function plain(error: unknown): unknown {
  const isFull = error instanceof DOMException && /quota/i.test(error.name);
  return isFull ? new StorageFull('The storage of this device is full.', { cause: error }) : error;
}

function toText({ change, file }: Copy): string {
  if (!file) return `${change}`;
  const { data, modified } = file;
  return typeof data === 'string' ? `${change} ${modified} text ${data}` : `${change} ${modified} bytes ${spell(data)}`;
}

function fromText(path: string, text: string): Copy {
  const [change, modified, kind] = text.split(' ', 3);
  if (modified === undefined) return { path, change: Number(change) };
  const data = text.slice(change.length + modified.length + kind.length + 3);
  return {
    path,
    change: Number(change),
    file: { modified: Number(modified), data: kind === 'text' ? data : Uint8Array.from(data, (c) => c.charCodeAt(0)) },
  };
}

/** One character for each byte, the shortest text that localStorage takes. */
function spell(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; at += 8192) text += String.fromCharCode(...bytes.subarray(at, at + 8192));
  return text;
}
