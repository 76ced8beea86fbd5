import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'libsql';
import { privateFile } from './privateFiles.ts';
import { TrackedRows } from './TrackedRows.ts';

/** Things of one kind, each under an id of its own. A row that was changed is only kept when it is `set` again. */
export interface Table<Row> {
  get(id: string): Row | undefined;
  set(id: string, row: Row): void;
  delete(id: string): void;
  /** Deletes those whose ids begin so. */
  clear(prefix: string): void;
  /** Deletes those that name somebody, in their ids or anywhere else. */
  clearNaming(id: string): void;
  /** All that name somebody stay, without that name. */
  unname(id: string): void;
  /** Those whose ids begin so, in the order of their ids: by ids like "club/player", it finds the players of a club. */
  all(prefix?: string): Row[];
}

/** Above every character that an id can have. */
const LAST = '\u{10FFFF}';

/** In milliseconds. Others may work on the same folder: each waits for its turn, and no longer. */
const PATIENCE = 10_000;

/** Two files as one: an action that fails is undone in both. */
function open(path: string, trackedPath: string): Database.Database {
  const database = new Database(path);
  database.exec(`PRAGMA busy_timeout = ${PATIENCE}`);
  database.prepare('ATTACH ? AS tracked').run(trackedPath);
  letOthersRead(database);
  // What was committed survives a power cut, too, and what was deleted is overwritten.
  database.exec(`
    PRAGMA main.synchronous = FULL;
    PRAGMA tracked.synchronous = FULL;
    PRAGMA secure_delete = ON;`);
  return database;
}

/** While one writes. Two servers that make the files in the same moment are both refused this, and not made to wait. */
function letOthersRead(database: Database.Database): void {
  const end = Date.now() + PATIENCE;
  for (;;) {
    try {
      database.exec('PRAGMA journal_mode = WAL');
      return;
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'SQLITE_BUSY' || Date.now() > end) throw error;
    }
  }
}

/** What the servers know. Without a folder it is kept in memory. */
export class Tables {
  readonly tracked: TrackedRows;
  private readonly database: Database.Database;
  private readonly statements;

  /** Tracked rows leave after so many days. */
  constructor(folder?: string, trackedDays = 30) {
    if (folder) mkdirSync(folder, { recursive: true });
    const pathOf = (name: string) => (folder ? privateFile(join(folder, name)) : ':memory:');
    this.database = open(pathOf('servers.db'), pathOf('tracked.db'));
    this.database.exec(
      'CREATE TABLE IF NOT EXISTS rows (name TEXT, id TEXT, row TEXT, PRIMARY KEY (name, id)) WITHOUT ROWID',
    );
    this.tracked = new TrackedRows(this.database, trackedDays);
    this.statements = {
      get: this.database.prepare('SELECT row FROM rows WHERE name = ? AND id = ?'),
      set: this.database.prepare('INSERT OR REPLACE INTO rows VALUES (?, ?, ?)'),
      delete: this.database.prepare('DELETE FROM rows WHERE name = ? AND id = ?'),
      clear: this.database.prepare('DELETE FROM rows WHERE name = ? AND id >= ? AND id < ?'),
      clearNaming: this.database.prepare("DELETE FROM rows WHERE name = ? AND instr(id || ' ' || row, ?) > 0"),
      unname: this.database.prepare(
        "UPDATE rows SET row = replace(row, ?2, '') WHERE name = ?1 AND instr(row, ?2) > 0",
      ),
      all: this.database.prepare('SELECT row FROM rows WHERE name = ? AND id >= ? AND id < ? ORDER BY id'),
    };
  }

  table<Row>(name: string): Table<Row> {
    const { statements } = this;
    const read = (found: unknown): Row => JSON.parse((found as { row: string }).row);
    return {
      get(id) {
        const found = statements.get.get(name, id);
        return found ? read(found) : undefined;
      },
      set: (id, row) => void statements.set.run(name, id, JSON.stringify(row)),
      delete: (id) => void statements.delete.run(name, id),
      clear: (prefix) => void statements.clear.run(name, prefix, prefix + LAST),
      clearNaming: (id) => void statements.clearNaming.run(name, id),
      unname: (id) => void statements.unname.run(name, id),
      all: (prefix = '') => statements.all.all(name, prefix, prefix + LAST).map(read),
    };
  }

  /** Keeps all that the action changes, or nothing of it when it throws. */
  transact<T>(action: () => T): T {
    this.database.exec('BEGIN IMMEDIATE');
    try {
      const result = action();
      this.database.exec('COMMIT');
      return result;
    } catch (error) {
      // A full disk may have ended it already.
      if (this.database.inTransaction) this.database.exec('ROLLBACK');
      throw error;
    }
  }

  /** Lets go of what was deleted: until then it can still be read in the files of the last changes. */
  forget(): void {
    this.database.exec('PRAGMA wal_checkpoint(TRUNCATE)');
  }
}
