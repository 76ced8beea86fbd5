import {
  appendFileSync,
  closeSync,
  existsSync,
  ftruncateSync,
  openSync,
  readFileSync,
  readSync,
  rmSync,
  statSync,
  truncateSync,
  writeFileSync,
  writeSync,
} from 'node:fs';
import { dirname, join } from 'node:path';
import { privateFile, privateFolder } from './privateFiles.ts';

/** In bytes. */
const PIECE = 2 ** 20;

/** Files for people, in the servers' data folder: whoever runs the servers reads them and writes in them. */
export class Papers {
  private readonly kept = new Map<string, string>();

  /** Without a folder they are kept in memory. */
  constructor(private readonly folder?: string) {}

  read(name: string): string | undefined {
    const path = this.pathOf(name);
    if (!path) return this.kept.get(name);
    return existsSync(path) ? readFileSync(path, 'utf8') : undefined;
  }

  write(name: string, data: string | Uint8Array): void {
    const path = this.pathOf(name);
    if (path) writeFileSync(privateFile(path), data);
    else this.kept.set(name, `${data}`);
  }

  /** What stands in the file stays as it is, but for an end in whose place the text comes: as a whole, or not at all. */
  append(name: string, text: string, end = ''): void {
    const path = this.pathOf(name);
    if (!path) {
      const kept = this.kept.get(name) ?? '';
      this.kept.set(name, kept.slice(0, kept.length - end.length) + text);
      return;
    }
    const size = statSync(privateFile(path)).size - Buffer.byteLength(end);
    if (end) truncateSync(path, size);
    try {
      appendFileSync(path, text);
    } catch (error) {
      truncateSync(path, size);
      throw error;
    }
  }

  /**
   * Looks through a file that may be larger than memory, and puts in the place of each piece what `revise` makes of it, which
   * is never longer. Pieces end before a line that begins like this. Their characters are bytes.
   */
  revise(name: string, beginning: string, revise: (piece: string) => string): void {
    const path = this.pathOf(name);
    if (!path) {
      const kept = this.kept.get(name);
      if (!kept) return;
      const revised = revise(Buffer.from(kept).toString('latin1'));
      this.kept.set(name, Buffer.from(revised, 'latin1').toString());
      return;
    }
    if (!existsSync(path)) return;
    const file = openSync(path, 'r+');
    const buffer = Buffer.alloc(PIECE);
    let [size, seen, written] = [0, 0, 0];
    let text = '';
    const pass = (length: number) => {
      const piece = text.slice(0, length);
      const revised = revise(piece);
      if (revised !== piece || written < seen) writeSync(file, revised, written, 'latin1');
      seen += length;
      written += revised.length;
      text = text.slice(length);
    };
    try {
      do {
        size = readSync(file, buffer, 0, PIECE, seen + text.length);
        text += buffer.toString('latin1', 0, size);
        pass(size > 0 ? text.lastIndexOf(`\n${beginning}`) + 1 : text.length);
      } while (size > 0);
      if (written < seen) ftruncateSync(file, written);
    } finally {
      closeSync(file);
    }
  }

  remove(name: string): void {
    const path = this.pathOf(name);
    if (path) rmSync(path, { force: true });
    this.kept.delete(name);
  }

  private pathOf(name: string): string | undefined {
    if (!this.folder) return undefined;
    const folder = dirname(name);
    if (folder !== '.') privateFolder(join(this.folder, folder));
    return join(this.folder, name);
  }
}
