import type { Data } from '../../wire/signing.ts';
import type { GameServer } from '../index.ts';
import { playerOf } from '../players.ts';
import { friendsOf, isTokenOf } from '../social.ts';
import { listOf } from '../values.ts';

/** Names the player's friends in the social network that their game doesn't know yet. */
export function s({ contacts, fbAccessToken, fbId, gi, pi }: Data, server: GameServer) {
  playerOf(server, pi, gi);
  const known = listOf(contacts).map((contact) => Object(contact).i);
  const friends = isTokenOf(server, fbId, fbAccessToken) ? friendsOf(server, `${fbId}`) : [];
  const now = server.second();
  const told = friends
    .filter(({ id }) => !known.includes(id))
    .map(({ id, name }) => ({ ne: 1, i: id, n: name, p: id, ca: now, l: now }));
  return { j: JSON.stringify(told) };
}
