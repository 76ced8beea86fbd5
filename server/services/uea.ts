import type { Data } from '../../wire/signing.ts';
import type { GameServer } from '../index.ts';
import { playerOf } from '../players.ts';

/** What the servers know of a player's experiments. */
export interface Held {
  /** "name:version:variant,…" */
  experiments: string;
  /** In unix seconds. */
  changedAt: number;
}

const tableOf = (server: GameServer) => server.table<Held>('experiments');

/** Tells which variants the player has, on whatever device they were given. */
export function fe({ pi, gi }: Data, server: GameServer) {
  const { syncId } = playerOf(server, pi, gi);
  return { userExp: JSON.stringify({ s: syncId, e: tableOf(server).get(syncId)?.experiments ?? '' }) };
}

/** Keeps the variants that a device has given out. */
export function ue({ pi, gi, userExp }: Data, server: GameServer) {
  const { syncId } = playerOf(server, pi, gi);
  const experiments = `${userExp ?? ''}`;
  if (tableOf(server).get(syncId)?.experiments !== experiments) {
    tableOf(server).set(syncId, { experiments, changedAt: server.second() });
  }
  return {};
}
