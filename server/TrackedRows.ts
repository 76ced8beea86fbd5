import type Database from 'libsql';
import { intOf } from './values.ts';

/** In seconds. */
const DAY = 86_400;
/** Where a row has the second in which it was written. */
const SECOND = 9;
/** Finds the days that there are, without reading what lies between them. */
const DAYS = `WITH RECURSIVE days(day) AS (
  SELECT min(day) FROM tracked.events
  UNION ALL
  SELECT (SELECT min(day) FROM tracked.events WHERE day > days.day) FROM days WHERE day IS NOT NULL)`;
/** In characters. Games upload no row of more than 554. */
const LONGEST = 600;
/** In a second, which brings far fewer. Others would wait while all that has happened on a day leaves at once. */
const MOST_EXPIRED = 20_000;
/** What years of play leave. What is more, somebody has made up. */
const MOST = 200_000;
/**
 * A row begins with the id under which its game tracks, and a colon. The semicolon is what follows that. An id with a colon
 * of its own would find what others have done.
 */
const OWN = `instr(?1, ':') = 0 AND day IN (SELECT day FROM days) AND row >= ?1 || ':' AND row < ?1 || ';'`;

/**
 * What games tell of themselves, for whoever counts it. It soon comes to far more than all else that the servers know, so
 * it has a file of its own, and leaves after some days.
 */
export class TrackedRows {
  private readonly statements;
  private expiredAt = 0;

  constructor(
    database: Database.Database,
    private readonly days: number,
  ) {
    database.exec(`
      CREATE TABLE IF NOT EXISTS tracked.events (day INTEGER, row TEXT, PRIMARY KEY (day, row)) WITHOUT ROWID;
      -- They lay among all else before.
      DELETE FROM main.rows WHERE name = 'events';`);
    this.statements = {
      add: database.prepare('INSERT OR IGNORE INTO tracked.events VALUES (?, ?)'),
      expire: database.prepare(`
        DELETE FROM tracked.events WHERE (day, row) IN
          (SELECT day, row FROM tracked.events WHERE day < ? ORDER BY day, row LIMIT ${MOST_EXPIRED})`),
      of: database.prepare(
        `${DAYS} SELECT row FROM tracked.events WHERE ${OWN} AND octet_length(row) <= ${LONGEST} LIMIT ${MOST}`,
      ),
      remove: database.prepare(`
        ${DAYS} DELETE FROM tracked.events WHERE (day, row) IN
          (SELECT day, row FROM tracked.events WHERE ${OWN} LIMIT ${MOST})`),
    };
  }

  /** Keeps each row once, however often it comes: it has the same day each time. */
  add(rows: string[], now: number): void {
    const today = Math.floor(now / DAY);
    const oldest = today - this.days + 1;
    if (now !== this.expiredAt) this.statements.expire.run(oldest);
    this.expiredAt = now;
    for (const row of rows) {
      // By a clock that is years ahead, it would stay for years.
      const day = Math.min(Math.floor(intOf(row.split(':')[SECOND]) / DAY), today);
      if (day >= oldest && row.length <= LONGEST) this.statements.add.run(day, row);
    }
  }

  /** The player's, by the id under which their game tracks. */
  of(trackingId: string): string[] {
    return this.statements.of.all(trackingId).map((found) => (found as { row: string }).row);
  }

  /** Answers whether all have gone: while millions do, others would wait. */
  remove(trackingId: string): boolean {
    return this.statements.remove.run(trackingId).changes < MOST;
  }
}
