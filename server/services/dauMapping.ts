import type { Data } from '../../wire/signing.ts';
import type { GameServer } from '../index.ts';
import { playerBy } from '../players.ts';

/** Keeps under which ids a player is known elsewhere, without what signs the request. Games go on after a deletion. */
export function sync({ hInfo, hTs, hEngine, ...ids }: Data, server: GameServer) {
  const player = playerBy(server, `${ids.qv_id}`);
  if (player) server.table<Data>('ids').set(player.qvId, ids);
  return {};
}
