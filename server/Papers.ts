import { appendFileSync, existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { privateFile, privateFolder } from './privateFiles.ts';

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

  /** What stands in the file stays as it is. */
  append(name: string, text: string): void {
    const path = this.pathOf(name);
    if (path) appendFileSync(privateFile(path), text);
    else this.kept.set(name, (this.kept.get(name) ?? '') + text);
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
