import { epoch } from './clock.ts';
import { DeviceDisk } from './DeviceDisk.ts';
import { type Disk, namesIn, pathsUnder, type StoredFile } from './Disk.ts';

export { StorageFull } from './Disk.ts';

/*
 * The app's documents folder. Small files live in memory, and each change is on its way to the device before the call
 * returns, so the game may be killed at any time; large ones have a storage of their own.
 */

let disk: Disk = new DeviceDisk();
let files = new Map<string, StoredFile>();
let largeFiles = new Map<string, File>();
/** What was written and hasn't reached the device, by path. */
const onTheWay = new Map<string, StoredFile>();
let opening: Promise<void> | undefined;

/** For tests: a device with other files on it. */
export function setDisk(next: Disk): void {
  disk = next;
  files = new Map();
  largeFiles = new Map();
  opening = undefined;
}

/** Loads the files, before anything reads them. A second call waits for the same. */
export function open(): Promise<void> {
  opening ??= disk.load().then(({ small, large }) => {
    files = small;
    largeFiles = large;
  });
  return opening;
}

/** Whether files outlive the page. Where a browser forbids it, writing them succeeds all the same. */
export function areLasting(): boolean {
  return disk.isLasting;
}

export function readText(path: string): string | undefined {
  const data = files.get(path)?.data;
  return data instanceof Uint8Array ? new TextDecoder().decode(data) : data;
}

export function readBytes(path: string): Uint8Array<ArrayBuffer> | undefined {
  const data = files.get(path)?.data;
  return typeof data === 'string' ? new TextEncoder().encode(data) : data?.slice();
}

/**
 * Replaces the whole file for all who read it. Resolves when the device has kept it, or rejects, with `StorageFull` where
 * there is no room: the next start then finds the file as it was.
 */
export function write(path: string, data: string | Uint8Array): Promise<void> {
  const file = { data: typeof data === 'string' ? data : new Uint8Array(data), modified: epoch() };
  files.set(path, file);
  onTheWay.set(path, file);
  const keeping = disk.save(path, file);
  const arrive = () => {
    if (onTheWay.get(path) === file) onTheWay.delete(path);
  };
  // Callers that don't wait for it go on all the same.
  keeping.then(arrive, () => {});
  return keeping;
}

/** Whether the next start finds the file as it is now. */
export function isKept(path: string): boolean {
  return !onTheWay.has(path);
}

/** Whether the next start finds all files as they are now. */
export function areKept(): boolean {
  return disk.isLasting && onTheWay.size === 0;
}

/** Keeps what couldn't be read beside its file: somebody may still get out of it what was lost. */
export function setAside(path: string, data: string | Uint8Array): Promise<void> {
  return write(path.replace(/(flutter-)?([^/]*)$/, '$1damaged-$2'), data);
}

/** Whether there is such a file or folder. */
export function exists(path: string): boolean {
  return files.has(path) || list(path).length > 0;
}

export function lastModified(path: string): Date | undefined {
  const file = files.get(path);
  return file && new Date(file.modified);
}

/** Removes a file, or a folder with all that it holds. */
export function remove(path: string): void {
  for (const one of pathsUnder(files.keys(), path)) {
    disk.save(one, undefined).catch(() => {});
    files.delete(one);
  }
}

/** The names of the files and folders that stand in a folder. */
export function list(folder: string): string[] {
  return namesIn(files.keys(), folder);
}

/** Packs, pictures and the like. Which there are is known at once, what they hold is read when somebody needs it. */
export const large = {
  get: (path: string): File | undefined => largeFiles.get(path),

  /** Replaces the whole file, or rejects with `StorageFull` and leaves it as it was. */
  async write(path: string, data: Blob | Uint8Array<ArrayBuffer>): Promise<void> {
    const file = new File([data], path, { lastModified: epoch() });
    await disk.saveLarge(path, file);
    largeFiles.set(path, file);
  },

  /** For what is needed now: where the device has no room for it, it lasts as long as the page. */
  async writeForNow(path: string, data: Blob | Uint8Array<ArrayBuffer>): Promise<void> {
    await large.write(path, data).catch(() => largeFiles.set(path, new File([data], path)));
  },

  /** Removes a file, or a folder with all that it holds. */
  async remove(path: string): Promise<void> {
    const paths = pathsUnder(largeFiles.keys(), path);
    for (const one of paths) largeFiles.delete(one);
    await Promise.all(paths.map((one) => disk.saveLarge(one, undefined)));
  },

  list: (folder: string): string[] => namesIn(largeFiles.keys(), folder),
};
