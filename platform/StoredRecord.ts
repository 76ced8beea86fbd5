import * as files from './files.ts';
import { giveBack, isMap, type Kind, parseJson } from './record.ts';

/** A record with a file of its own. What is damaged in it counts as missing, and the old file is kept aside. */
export class StoredRecord<T extends object> {
  readonly data: T;

  /** The path may only be known when the record is first loaded. */
  constructor(
    private readonly path: () => string,
    private readonly layout: Kind<T>,
  ) {
    this.data = layout.empty();
  }

  load(): void {
    const json = files.readText(this.path());
    if (!json) return;
    try {
      const saved = parseJson(json);
      if (!isMap(saved)) throw new TypeError('not a record');
      giveBack(saved, (sound) => Object.assign(this.data, this.layout.read(sound)));
    } catch (error) {
      console.warn(`${this.path()} is damaged:`, error);
      files.setAside(this.path(), json);
    }
  }

  /** Resolves when the device has kept the record, or rejects. */
  save(): Promise<void> {
    return files.write(this.path(), JSON.stringify(this.layout.write(this.data)));
  }

  /** As if it had never been written. */
  clear(): void {
    Object.assign(this.data, this.layout.empty());
  }
}
