import type { GameServer } from '../index.ts';
import { type Club, memberOf, membersOf } from './records.ts';

/* News for players who are elsewhere in the game. Their app asks for it under the name that it has given itself. */

/** A message, as phones show it. Where there is none, it only says that there is something new in the chat. */
export interface Push {
  about: 'chat' | 'gift';
  from: string[];
  name: string;
  /** The sender's, by its name. */
  picture: string;
  text: string;
}

/** So many wait for an app that doesn't ask. */
const KEPT = 20;

/** So many of a player's apps hear of news, as whoever sends some writes to each. An app says its name anew with each start. */
const APPS = 50;

/** The apps of each player, by "player/app". */
const tokensOf = (server: GameServer) => server.table<string>('pushTokens');
/** By "player/app". */
const pushesOf = (server: GameServer) => server.table<{ list: Push[] }>('pushes');

export function register(server: GameServer, playerId: string, token: string): void {
  const others = tokensOf(server).all(`${playerId}/`);
  for (const other of others.slice(0, 1 - APPS)) {
    for (const table of [tokensOf(server), pushesOf(server)]) table.delete(`${playerId}/${other}`);
  }
  tokensOf(server).set(`${playerId}/${token}`, token);
}

export function push(server: GameServer, playerId: string, news: Push): void {
  for (const token of tokensOf(server).all(`${playerId}/`)) {
    const { list } = pushesOf(server).get(`${playerId}/${token}`) ?? { list: [] };
    pushesOf(server).set(`${playerId}/${token}`, { list: [...list, news].slice(-KEPT) });
  }
}

/** What has come since the app last asked. */
export function take(server: GameServer, playerId: string, token: string): Push[] {
  const { list } = pushesOf(server).get(`${playerId}/${token}`) ?? { list: [] };
  if (list.length > 0) pushesOf(server).delete(`${playerId}/${token}`);
  return list;
}

/** The last of the hints has come that the player had asked for. */
export function tellOfGifts(server: GameServer, club: Club, to: string, givers: readonly string[]): void {
  const members = membersOf(server, club).filter(({ id }) => givers.includes(id));
  if (!memberOf(server, club, to) || members.length === 0) return;
  const names = members.map(({ name }) => name);
  const name = [names.slice(0, -1).join(', '), ...names.slice(-1)].filter(Boolean).join(' and ');
  push(server, to, {
    about: 'gift',
    from: members.map(({ id }) => id),
    name,
    picture: members[0]?.picture ?? '',
    text: 'Your hints are here. Take them!',
  });
}
