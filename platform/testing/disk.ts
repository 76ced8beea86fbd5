import { type Disk, StorageFull, type StoredFile } from '../Disk.ts';

/**
 * A device's storage that outlives the game on it: `setDisk(disk)` starts one on it, and whatever was written is there
 * for the next one.
 */
export class TestDisk implements Disk {
  readonly files = new Map<string, StoredFile>();
  readonly largeFiles = new Map<string, File>();
  isLasting = true;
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

  async load() {
    return { small: new Map(this.files), large: new Map(this.largeFiles) };
  }

  async save(path: string, file: StoredFile | undefined): Promise<void> {
    if (!file) {
      this.files.delete(path);
      return;
    }
    this.refuseWhenFull();
    this.files.set(path, file);
  }

  async saveLarge(path: string, file: File | undefined): Promise<void> {
    if (!file) {
      this.largeFiles.delete(path);
      return;
    }
    this.refuseWhenFull();
    this.largeFiles.set(path, file);
  }

  private refuseWhenFull(): void {
    if (this.isFull) throw new StorageFull('The storage of this device is full.');
  }
}
