import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'libsql';
import { Refusal } from './index.ts';
import { privateFile } from './privateFiles.ts';
import { TrackedRows } from './TrackedRows.ts';

/** Things of one kind, each under an id of its own. A row that was changed is only kept when it is `set` again. */
export interface Table<Row> {
  get(id: string): Row | undefined;
  set(id: string, row: Row): void;
  delete(id: string): void;
  /** Deletes those whose ids begin so. */
  clear(prefix: string): void;
  /** Gives those whose ids begin so another beginning. */
  move(prefix: string, to: string): void;
  /** Deletes those that name somebody, in their ids or anywhere else. */
  clearNaming(id: string): void;
  /** All that name somebody stay, without that name. */
  unname(id: string): void;
  /** Those whose ids begin so, in the order of their ids: by ids like "club/player", it finds the players of a club. */
  all(prefix?: string): Row[];
  /**
   * The same, one after the other: all that somebody has may be more than there is memory. Each may be changed or deleted in
   * its turn.
   */
  each(prefix: string): Generator<Row>;
  /** Those that say so of themselves, of the kinds in `FOUND_BY`: nobody's question reads what is about others. */
  having(key: string & keyof Row, value: string): Row[];
}

/** By what rows are found besides their ids. */
const FOUND_BY: Record<string, string[]> = {
  players: ['syncId', 'joined'],
  tickets: ['playerId'],
  dataRequests: ['playerId', 'status', 'proof'],
  messages: ['from'],
};

/**
 * In characters. Some rows grow with each call of their player: without an end, everybody would wait while one is read. The
 * longest honest one has a quarter of it, after ten years of play.
 */
const LONGEST = 4_000_000;
/** The same for ids, which games choose in part: whoever looks for a row comes past those of others. */
const LONGEST_ID = 1000;
/** In bytes. The servers would end for lack of memory. */
const MOST_AT_ONCE = 100_000_000;

const indexOf = (table: string, key: string) => `"${table}, ${key}"`;
/** As SQLite has always written it: the one that makes a copy for the operator may be years old, and must know it. */
const fieldOf = (key: string) => `json_extract(row, '$.${key}')`;
const INDEXES = Object.entries(FOUND_BY).flatMap(([table, keys]) =>
  keys.map(
    (key) => `CREATE INDEX IF NOT EXISTS ${indexOf(table, key)} ON rows (${fieldOf(key)}) WHERE name = '${table}';`,
  ),
);

const ROWS = 'CREATE TABLE IF NOT EXISTS rows (name TEXT, id TEXT, row TEXT, PRIMARY KEY (name, id));';

/** Players could once write texts of any length, also where everybody reads them. Nothing honest is as long. */
const CUT = `
  UPDATE rows SET row = json_replace(row, '$.details', json('{}')) WHERE name = 'players' AND octet_length(row) > 10000;
  DELETE FROM rows WHERE name IN ('messages', 'plans') AND octet_length(row) > 10000;
  DELETE FROM rows WHERE name = 'tickets' AND octet_length(row) > 1000000;
  UPDATE rows SET row = json_replace(row, '$.badge', '1', '$.country', '')
    WHERE name = 'clubs' AND octet_length(row) > 10000;
  UPDATE rows SET row = json_replace(row, '$.name', 'A player', '$.picture', '', '$.reports', json('{}'), '$.written', json('{}'))
    WHERE name = 'members' AND octet_length(row) > 10000;
  PRAGMA main.user_version = 1;`;

/** The same for the names of steps in which they have paid for a club or taken hints. */
const CUT_STEPS = `
  UPDATE rows SET row = json_replace(row, '$.price.step', 'paid') WHERE name = 'clubs' AND octet_length(row) > 10000;
  UPDATE rows SET row = json_replace(row, '$.claim', 'taken') WHERE name = 'gifts' AND octet_length(row) > 10000;
  PRAGMA main.user_version = 3;`;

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
    this.database.exec(ROWS);
    if (this.version() === 0) this.database.exec(CUT);
    if (this.version() < 3) {
      // Before, as there may be no room left, and after: all would lie on the disk twice, or fill one that is too small.
      this.forget();
      try {
        this.transact(() => this.layApart());
        this.database.exec(CUT_STEPS);
      } finally {
        this.forget();
      }
    }
    this.database.exec(INDEXES.join(''));
    this.tracked = new TrackedRows(this.database, trackedDays);
    this.statements = {
      get: this.database.prepare('SELECT row FROM rows WHERE name = ? AND id = ?'),
      set: this.database.prepare('INSERT OR REPLACE INTO rows VALUES (?, ?, ?)'),
      delete: this.database.prepare('DELETE FROM rows WHERE name = ? AND id = ?'),
      clear: this.database.prepare('DELETE FROM rows WHERE name = ? AND id >= ? AND id < ?'),
      move: this.database.prepare(
        'UPDATE OR REPLACE rows SET id = ?4 || substr(id, length(?2) + 1) WHERE name = ?1 AND id >= ?2 AND id < ?3',
      ),
      clearNaming: this.database.prepare("DELETE FROM rows WHERE name = ? AND instr(id || ' ' || row, ?) > 0"),
      unname: this.database.prepare(
        "UPDATE rows SET row = replace(row, ?2, '') WHERE name = ?1 AND instr(row, ?2) > 0",
      ),
      all: this.reading('rows WHERE name = ? AND id >= ? AND id < ?'),
      // By the hundred, as each call of the database takes longer than reading a short row. Long ones may not fit into memory.
      next: this.database.prepare(`
        SELECT id, iif(octet_length(row) < 10000, row, NULL) AS row FROM rows
          WHERE name = ? AND id > ? AND id < ? ORDER BY id LIMIT 100`),
    };
  }

  private version(): number {
    return (this.database.prepare('PRAGMA main.user_version').get() as { user_version: number }).user_version;
  }

  /**
   * Rows once lay in the tree of their ids, where whoever looked for one read others on the way, however long they were. They
   * move few at a time, into the room of those before them: all at once would take three times as much of the disk.
   */
  private layApart(): void {
    // Another server on the same folder may just have done it.
    if (this.version() >= 2) return;
    this.database.exec(`ALTER TABLE rows RENAME TO old; ${ROWS}`);
    const first = 'FROM old ORDER BY name, id LIMIT 5';
    const copy = this.database.prepare(
      `INSERT INTO rows SELECT * FROM (SELECT * ${first}) WHERE length(id) <= ${LONGEST_ID}`,
    );
    const remove = this.database.prepare(`DELETE FROM old WHERE (name, id) IN (SELECT name, id ${first})`);
    do copy.run();
    while (remove.run().changes > 0);
    this.database.exec('DROP TABLE old; PRAGMA main.user_version = 2;');
  }

  /** Reads all of these, unless they are more than there is memory. */
  private reading(which: string): (...values: string[]) => unknown[] {
    const size = this.database.prepare(`SELECT total(octet_length(row)) AS bytes FROM ${which}`);
    const rows = this.database.prepare(`SELECT row FROM ${which} ORDER BY id`);
    return (...values) => {
      const { bytes } = size.get(...values) as { bytes: number };
      if (bytes > MOST_AT_ONCE) throw new Refusal();
      return rows.all(...values);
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
      set(id, row) {
        const text = JSON.stringify(row);
        if (id.length > LONGEST_ID || id.length + text.length > LONGEST) throw new Refusal();
        statements.set.run(name, id, text);
      },
      delete: (id) => void statements.delete.run(name, id),
      clear: (prefix) => void statements.clear.run(name, prefix, prefix + LAST),
      move: (prefix, to) => void statements.move.run(name, prefix, prefix + LAST, to),
      clearNaming: (id) => void statements.clearNaming.run(name, id),
      unname: (id) => void statements.unname.run(name, id),
      all: (prefix = '') => statements.all(name, prefix, prefix + LAST).map(read),
      *each(prefix) {
        const after = (id: string) =>
          statements.next.all(name, id, prefix + LAST) as { id: string; row: string | null }[];
        for (let found = after(prefix); found.length > 0; found = after(`${found.at(-1)?.id}`)) {
          for (const one of found) yield read(one.row ? one : statements.get.get(name, one.id));
        }
      },
      having: (key, value) => {
        const which = `rows INDEXED BY ${indexOf(name, key)} WHERE name = '${name}' AND ${fieldOf(key)} = ?`;
        return this.reading(which)(value).map(read);
      },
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
