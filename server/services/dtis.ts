import { randomUUID } from 'node:crypto';
import { makersGames } from '../../wire/makersGames.ts';
import type { Data } from '../../wire/signing.ts';
import type { GameServer } from '../index.ts';
import { innerMapOf, mapOf } from '../values.ts';

/** In seconds. */
const DAY = 86_400;

/** Signs that players come from one of the maker's games, for whoever installs another one for them. */
export function sign(data: Data, server: GameServer) {
  const { v, t, s, n } = mapOf(data.campaigns);
  const asked = Object.entries(innerMapOf(n)).slice(0, makersGames.length);
  const signed = asked.map(([gameId, campaign]) => {
    const { c } = innerMapOf(campaign);
    return [gameId, { c, d: randomUUID(), e: !c, n: randomUUID(), s, t, ts: server.second() + DAY, v }];
  });
  return { signatures: JSON.stringify({ n: Object.fromEntries(signed) }) };
}
