import * as files from '../platform/files.ts';
import type { Kind } from '../platform/record.ts';
import * as Config from './Config.ts';
import * as Util from './Util.ts';

/** A record with a file of its own. */
export class StoredRecord<T extends object> {
  readonly data: T;

  constructor(
    private readonly name: string,
    private readonly layout: Kind<T>,
  ) {
    this.data = layout.empty();
  }

  private get path(): string {
    return `/flutter-${Config.gid}-${this.name}`;
  }

  /** A damaged file counts as missing. */
  load(): void {
    const json = files.readText(this.path);
    if (!json) return;
    try {
      Object.assign(this.data, this.layout.read(JSON.parse(json)));
    } catch (error) {
      // The parser's own errors quote the text.
      Util.log(`${this.name} is damaged: ${error instanceof SyntaxError ? error.name : error}`);
    }
  }

  save(): void {
    files.write(this.path, JSON.stringify(this.layout.write(this.data)));
  }

  /** As if it had never been written. */
  clear(): void {
    Object.assign(this.data, this.layout.empty());
  }
}
