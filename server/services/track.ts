import type { Data } from '../../wire/signing.ts';
import { type GameServer, Refusal } from '../index.ts';
import { playerBy } from '../players.ts';

/**
 * Keeps what a game tells of itself. Of an account that is gone it keeps nothing, and says that it has: the game would send
 * it again. A new player's game names no account yet.
 */
export function sync({ gps, tr, tid }: Data, server: GameServer) {
  const rows = `${tr}`.split('^').slice(0, -1);
  const answer = { trackId: `${tid}`, lastSync: `${server.second()}` };
  const damaged = rows.findIndex((row) => row.split(':').length !== 13);
  if (damaged === 0) throw new Refusal(answer);
  const sound = damaged < 0 ? rows : rows.slice(0, damaged);
  if (!gps || playerBy(server, `${gps}`)) server.tables.tracked.add(sound, server.second());
  return { ...answer, savedCount: `${sound.length}` };
}
