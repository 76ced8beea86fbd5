import type { Data } from '../../wire/signing.ts';
import { idOf } from '../games.ts';
import { type GameServer, Refusal } from '../index.ts';
import { ownerOf, type Player, playerBy } from '../players.ts';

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
  const player = playerBy(server, `${gps}`);
  if (!gps || player) keep(server, sound, player);
  return { ...answer, savedCount: `${sound.length}` };
}

/**
 * All rows of a call come from one game, and begin with its tracking id. Where that is somebody else's, because they have
 * played on this phone before or have shown it in a screenshot, the rows go to whoever tells them.
 */
function keep(server: GameServer, rows: string[], player?: Player): void {
  const isOwn = (id = '') => {
    const owner = ownerOf(server, id);
    return !owner || owner.isUnused || (player && idOf(owner) === idOf(player));
  };
  const [told] = `${rows[0]}`.split(':');
  const id = [told, player?.trackingId ?? told].find(isOwn);
  if (id === undefined) return;
  const own = rows.map((row) => id + row.slice(row.indexOf(':')));
  server.tables.tracked.add(own, server.second());
}
