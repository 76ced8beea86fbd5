import {
  anything,
  type Kind,
  layout,
  listOf,
  mapOf,
  may,
  must,
  parseJson,
  soft,
  text,
} from '../../../../platform/record.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import type { LeaderboardUser } from './LeaderboardData.ts';

/** A number in any form. One that is too large for a saved game counts as none. */
const count: Kind<number> = {
  empty: () => 0,
  read(value) {
    const number = Util.safeInt(value);
    return Number.isSafeInteger(number) ? number : 0;
  },
  write: String,
};

const texts = mapOf(text);
/** What another player's game adds. */
const extras: Kind<Record<string, string>> = {
  empty: texts.empty,
  read: (value) => texts.read(parseJson(`${value}`)),
  write: JSON.stringify,
};

/** Another player's game may be newer than this one, or wrong: whoever has an id takes part. */
const row = layout({
  refid: must('uid', text),
  image: soft('av', text),
  score: may('sc', count),
  username: soft('un', text),
  fbid: soft('fbid', text),
  updatedAt: may('ua', count),
  gameSpecificData: soft('gsd', extras),
});

/** The players of a room as the servers list them. One that can't be read is left out. */
export function readRows(json: string | undefined): LeaderboardUser[] {
  return listOf(anything)
    .read(parseJson(json) ?? [])
    .flatMap((value) => {
      try {
        return [row.read(value)];
      } catch {
        Log.e('eventsdb: a player of the room could not be read');
        return [];
      }
    });
}
