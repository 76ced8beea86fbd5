/** The app's documents folder. Small files live in memory and are written through at once; large ones have their own storage. */

/** Nothing on the device can hold the file. What was there before is still there. */
export class StorageFull extends Error {
  override name = 'StorageFull';
}

export interface LargeFiles {
  read(path: string): Promise<Blob | undefined>;
  write(path: string, data: Blob | Uint8Array<ArrayBuffer>): Promise<void>;
  exists(path: string): Promise<boolean>;
  remove(path: string): Promise<void>;
  list(folder: string): Promise<string[]>;
}

/** Once, before anything reads. */
export async function open(): Promise<void> {}

export function readText(_path: string): string | undefined {
  return undefined;
}

export function readBytes(_path: string): Uint8Array<ArrayBuffer> | undefined {
  return undefined;
}

/** Replaces the whole file, or throws `StorageFull` and leaves it as it was. */
export function write(_path: string, _data: string | Uint8Array): void {}

export function exists(_path: string): boolean {
  return false;
}

export function lastModified(_path: string): Date | undefined {
  return undefined;
}

export function remove(_path: string): void {}

/** The names of the files and folders that stand in a folder. */
export function list(_folder: string): string[] {
  return [];
}

export declare const large: LargeFiles;
