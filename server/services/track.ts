import type { Data } from '../../wire/signing.ts';
import { type GameServer, Refusal } from '../index.ts';

/** Counts every event once, however often a lost answer makes the game send it. */
export function sync({ rid, tr, tid }: Data, server: GameServer) {
  const rows = `${tr}`.split('^').slice(0, -1);
  const answer = { trackId: `${tid}`, lastSync: `${server.second()}` };
  const damaged = rows.findIndex((row) => row.split(':').length !== 13);
  if (damaged === 0) throw new Refusal(answer);
  const sound = damaged < 0 ? rows : rows.slice(0, damaged);
  const events = server.table<string>('events');
  for (const row of sound) events.set(`${rid}/${row}`, row);
  return { ...answer, savedCount: `${sound.length}` };
}
