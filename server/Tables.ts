import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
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
      const saved = this.folder ? this.read(name) : '{}';
      // Only its own keys: a game may call its player "constructor".
      table = { rows: Object.assign(Object.create(null), JSON.parse(saved)), saved };
      this.tables.set(name, table);
    }
    return table.rows as Record<string, Row>;
  }

  /** Writes what has changed. Neither a killed server nor a power cut leaves only half of a table. */
  save(): void {
    if (!this.folder) return;
    for (const [name, table] of this.tables) {
      const text = JSON.stringify(table.rows);
      if (text === table.saved) continue;
      const [file, next, last] = this.files(name);
      writeFileSync(next, text, { flush: true });
      if (existsSync(file)) renameSync(file, last);
      renameSync(next, file);
      table.saved = text;
    }
  }

  private read(name: string): string {
    const texts = this.files(name)
      .filter((file) => existsSync(file))
      .map((file) => readFileSync(file, 'utf8'));
    return texts.find(isWhole) ?? texts[0] ?? '{}';
  }

  /** The table's file, the one that is about to take its place, and the one before it. The first whole one counts. */
  private files(name: string): [string, string, string] {
    const file = join(this.folder ?? '', `${name}.json`);
    return [file, `${file}.next`, `${file}.last`];
  }
}

function isWhole(json: string): boolean {
  try {
    JSON.parse(json);
    return true;
  } catch {
    return false;
  }
}
