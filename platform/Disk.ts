/** Nothing on the device can hold the file. What was there before is still there. */
export class StorageFull extends Error {
  override name = 'StorageFull';
}

export interface StoredFile {
  readonly data: string | Uint8Array<ArrayBuffer>;
  /** Milliseconds since 1970. */
  readonly modified: number;
}

export interface LargeFiles {
  read(path: string): Promise<Blob | undefined>;
  /** Replaces the whole file, or rejects with `StorageFull` and leaves it as it was. */
  write(path: string, data: Blob | Uint8Array<ArrayBuffer>): Promise<void>;
  exists(path: string): Promise<boolean>;
  /** Removes a file, or a folder with all that it holds. */
  remove(path: string): Promise<void>;
  /** The names of the files and folders that stand in a folder. */
  list(folder: string): Promise<string[]>;
}

/** What keeps the files while no game runs. */
export interface Disk {
  /** All small files, by path. */
  load(): Promise<Map<string, StoredFile>>;
  /** Keeps the file, or forgets it when there is none. Throws `StorageFull` and leaves it as it was. */
  save(path: string, file: StoredFile | undefined): void;
  readonly large: LargeFiles;
}

/** The path itself and all paths below it. */
export function pathsUnder(paths: Iterable<string>, path: string): string[] {
  return [...paths].filter((one) => one === path || one.startsWith(`${path}/`));
}

export function namesIn(paths: Iterable<string>, folder: string): string[] {
  const start = `${folder}/`;
  const inside = [...paths].filter((path) => path.startsWith(start));
  return [...new Set(inside.map((path) => path.slice(start.length).replace(/\/.*/, '')))];
}
