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
/** Between these are all rows: to SQLite, every text comes before bytes. */
const ALL = ['', Buffer.alloc(0)];

/**
 * Between which two texts a player's rows are: each begins with the id under which its game tracks, and a colon. The
 * semicolon is what follows that. An id with a colon of its own would find what others have done.
 */
const placeOf = (trackingId: string) => (trackingId.includes(':') ? ['', ''] : [`${trackingId}:`, `${trackingId};`]);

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
      days: database.prepare(`${DAYS} SELECT day FROM days WHERE day IS NOT NULL`),
      of: database.prepare(`
        ${DAYS} SELECT row FROM tracked.events
          WHERE day IN (SELECT day FROM days) AND row >= ? AND row < ? AND octet_length(row) <= ${LONGEST} LIMIT ${MOST}`),
      // Up to the row that is one too many. By a list of rows, SQLite would read all that the day has.
      remove: database.prepare(`
        DELETE FROM tracked.events WHERE day = ?1 AND row >= ?2 AND row < coalesce(
          (SELECT row FROM tracked.events WHERE day = ?1 AND row >= ?2 AND row < ?3 ORDER BY row LIMIT 1 OFFSET ?4), ?3)`),
    };
  }

  /** Keeps each row once, however often it comes: it has the same day each time. */
  add(rows: string[], now: number): void {
    const today = Math.floor(now / DAY);
    const oldest = today - this.days + 1;
    if (now !== this.expiredAt) this.clear(ALL, MOST_EXPIRED, oldest);
    this.expiredAt = now;
    for (const row of rows) {
      // By a clock that is years ahead, it would stay for years.
      const day = Math.min(Math.floor(intOf(row.split(':')[SECOND]) / DAY), today);
      if (day >= oldest && row.length <= LONGEST) this.statements.add.run(day, row);
    }
  }

  /** The player's, by the id under which their game tracks. */
  of(trackingId: string): string[] {
    return this.statements.of.all(...placeOf(trackingId)).map((found) => (found as { row: string }).row);
  }

  /** Answers whether all have gone: while millions do, others would wait. */
  remove(trackingId: string): boolean {
    return this.clear(placeOf(trackingId), MOST);
  }

  private clear(place: (string | Buffer)[], most: number, before = Number.POSITIVE_INFINITY): boolean {
    let left = most;
    for (const { day } of this.statements.days.all() as { day: number }[]) {
      if (day >= before || left === 0) break;
      left -= this.statements.remove.run(day, ...place, left).changes;
    }
    return left > 0;
  }
}
