import { randomUUID } from 'node:crypto';
import type { Data } from '../../wire/signing.ts';
import type { GameServer } from '../index.ts';

/** In seconds. */
const DAY = 86_400;

/** Signs that players come from one of the maker's games, for whoever installs another one for them. */
export function sign(data: Data, server: GameServer) {
  const { v, t, s, n }: { v: number; t: number; s: number; n: Record<string, { c: number }> } = JSON.parse(
    `${data.campaigns}`,
  );
  const signed = Object.entries(n).map(([gameId, { c }]) => {
    return [gameId, { c, d: randomUUID(), e: !c, n: randomUUID(), s, t, ts: server.second() + DAY, v }];
  });
  return { signatures: JSON.stringify({ n: Object.fromEntries(signed) }) };
}
