import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** What the servers know, one file a table. Without a folder it is kept in memory. */
export class Tables {
  private readonly tables = new Map<string, { rows: Record<string, unknown>; saved: string }>();

  constructor(private readonly folder?: string) {
    if (folder) mkdirSync(folder, { recursive: true });
  }

  get<Row>(name: string): Record<string, Row> {
    let table = this.tables.get(name);
    if (!table) {
      const saved = this.read(name);
      table = { rows: JSON.parse(saved), saved };
      this.tables.set(name, table);
    }
    return table.rows as Record<string, Row>;
  }

  /** Writes what has changed. A table's file is replaced in one step, so a killed server leaves no half of one. */
  save(): void {
    if (!this.folder) return;
    for (const [name, table] of this.tables) {
      const text = JSON.stringify(table.rows);
      if (text === table.saved) continue;
      const path = this.path(name);
      writeFileSync(`${path}.new`, text);
      renameSync(`${path}.new`, path);
      table.saved = text;
    }
  }

  private read(name: string): string {
    try {
      return this.folder ? readFileSync(this.path(name), 'utf8') : '{}';
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return '{}';
      throw error;
    }
  }

  private path(name: string): string {
    return join(this.folder ?? '', `${name}.json`);
  }
}
