import { type Disk, type LargeFiles, namesIn, pathsUnder, StorageFull, type StoredFile } from '../Disk.ts';

/**
 * A device's storage that outlives the game on it: `setDisk(disk)` starts one on it, and whatever was written is there
 * for the next one.
 */
export class TestDisk implements Disk {
  readonly files = new Map<string, StoredFile>();
  readonly largeFiles = new Map<string, Blob>();
  /** Whether writes fail from now on. */
  isFull = false;

  constructor(files: Record<string, string | Uint8Array<ArrayBuffer>> = {}, modified = 0) {
    for (const [path, data] of Object.entries(files)) this.files.set(path, { data, modified });
  }

  /** What the game has written there. */
  readText(path: string): string | undefined {
    const data = this.files.get(path)?.data;
    return data instanceof Uint8Array ? new TextDecoder().decode(data) : data;
  }

  async load(): Promise<Map<string, StoredFile>> {
    return new Map(this.files);
  }

  save(path: string, file: StoredFile | undefined): void {
    if (!file) {
      this.files.delete(path);
      return;
    }
    this.refuseWhenFull();
    this.files.set(path, file);
  }

  readonly large: LargeFiles = {
    read: async (path) => this.largeFiles.get(path),
    write: async (path, data) => {
      this.refuseWhenFull();
      this.largeFiles.set(path, new Blob([data]));
    },
    exists: async (path) => pathsUnder(this.largeFiles.keys(), path).length > 0,
    remove: async (path) => {
      for (const one of pathsUnder(this.largeFiles.keys(), path)) this.largeFiles.delete(one);
    },
    list: async (folder) => namesIn(this.largeFiles.keys(), folder),
  };

  private refuseWhenFull(): void {
    if (this.isFull) throw new StorageFull('The storage of this device is full.');
  }
}
