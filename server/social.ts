import { randomUUID } from 'node:crypto';
import type { GameServer } from './index.ts';

/* Plays the social network, as far as the game's servers ask it: whose access token is this? */

/** Everybody on this machine logs in as this member, and gets no other member's token. */
export const MEMBER = '1000200030004000';
/** Each start of a game takes a token, and uses it at once if at all. */
const KEPT = 100;

const tokensOf = (server: GameServer, id: unknown): string[] => server.table<string[]>('tokens').get(`${id}`) ?? [];

export function issueToken(server: GameServer, id: string): string {
  const token = randomUUID();
  server.table<string[]>('tokens').set(id, [...tokensOf(server, id), token].slice(-KEPT));
  return token;
}

/** Players of the game, whom the member knows from elsewhere. */
export function friendsOf(id: string): { id: string; name: string }[] {
  if (id !== MEMBER) return [];
  return ['Ines Rowan', 'Theo Marsh', 'Pia Lindgren', 'Sam Okafor', 'Noor Haddad'].map((name, i) => ({
    id: `${Number(MEMBER) + i + 1}`,
    name,
  }));
}

export function isTokenOf(server: GameServer, id: unknown, token: unknown): boolean {
  return tokensOf(server, id).includes(`${token}`);
}
