import type { Data } from '../../wire/signing.ts';
import type { GameServer } from '../index.ts';

/** Keeps under which ids a player is known elsewhere, without what signs the request. */
export function sync({ hInfo, hTs, hEngine, ...ids }: Data, server: GameServer) {
  server.table<Data>('ids').set(`${ids.qv_id}`, ids);
  return {};
}
