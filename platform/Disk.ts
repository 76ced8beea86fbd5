/** There is no room on the device for the file. What was there before is still there. */
export class StorageFull extends Error {
  override name = 'StorageFull';
}

export interface StoredFile {
  readonly data: string | Uint8Array<ArrayBuffer>;
  /** Milliseconds since 1970. */
  readonly modified: number;
}

/** What keeps the files while no game runs. */
export interface Disk {
  /** Whether there is anything on the device that outlives the page. */
  readonly isLasting: boolean;
  /** All files, by path. Of a large one only the handle is loaded, not what it holds. */
  load(): Promise<{ small: Map<string, StoredFile>; large: Map<string, File> }>;
  /** Keeps a small file, or forgets it when there is none. Rejects with `StorageFull` and leaves it as it was. */
  save(path: string, file: StoredFile | undefined): Promise<void>;
  /** Likewise a large file. */
  saveLarge(path: string, file: File | undefined): Promise<void>;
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
