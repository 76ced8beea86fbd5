import { forget } from '../clubs/membership.ts';
import { messagesOf } from '../clubs/messages.ts';
import { clubOf } from '../clubs/records.ts';
import { idOf } from '../games.ts';
import type { GameServer } from '../index.ts';
import type { Player } from '../players.ts';
import { removeMember } from '../social.ts';
import { feedbackOf, removeFeedback, removeTicket, ticketsOf } from './tickets.ts';

/*
 * All that the servers know of a player, to be given out or deleted. Whoever lets them know more enters it here.
 */

/** A row by its id, or with a slash at the end all rows whose ids begin so. */
type Place = readonly [about: string, table: string, id: string];

/** Somebody may have played as a guest before they logged in: that was they, too. */
function accountsOf(server: GameServer, player: Player): Player[] {
  const players = server.table<Player>('players').all();
  return players.filter((other) => other.qvId === player.qvId || idOf(other) === idOf(player));
}

function placesOf(server: GameServer, player: Player): Place[] {
  const { qvId, syncId, trackingId, logins } = player;
  const gameId = idOf(player);
  return [
    ['Your account', 'players', qvId],
    ['Games that have asked for it', 'askers', `${trackingId}/${qvId}`],
    ...logins.flatMap((login): Place[] => [
      ['Your logins', 'logins', login],
      ['You in the social network', 'networkMembers', memberIdOf(login)],
    ]),
    ['Names by which you are known elsewhere', 'ids', qvId],
    ['Your game', 'games', gameId],
    ['What your devices have sent last', 'requests', `${gameId}/`],
    ['Quests that you were paid for', 'claims', `${gameId}/`],
    ['Variants of the game that you have', 'experiments', syncId],
    ['Where you have met rivals', 'seats', `${syncId}/`],
    ...server
      .table<string>('seats')
      .all(`${syncId}/`)
      .map((room): Place => ['Where you have met rivals', 'rooms', room]),
    ['Tournaments that have paid you', 'prizes', `${syncId}/`],
    ['Your devices that hear of news', 'pushTokens', `${qvId}/`],
    ['News waiting for you', 'pushes', `${qvId}/`],
    ['Hints that clubs have given you', 'gifts', `/${qvId}/`],
    ['When you may ask for hints again', 'nextGiftRequests', qvId],
    ['Your devices with quests', 'questDevices', `${qvId}/`],
    ...questPlaces(server, player),
    ...clubPlaces(server, qvId),
  ];
}

/** Logins are kept as "facebook 1234". */
const memberIdOf = (login: string) => login.split(' ')[1] ?? '';

/** A guest's quests stay behind when they log in, and the maker's games on a device share some. */
function questPlaces(server: GameServer, player: Player): Place[] {
  const own = new Set([`27 ${idOf(player)}`, `27 ${player.syncId}`]);
  const shared = server.table<string>('questDevices').all(`${player.qvId}/`);
  return [...own, ...shared].flatMap((copy): Place[] => [
    ['Your quests', 'quests', copy],
    ['What your devices know of your quests', 'knownQuests', `${copy}/`],
  ]);
}

function clubPlaces(server: GameServer, id: string): Place[] {
  const club = clubOf(server, id);
  if (!club) return [];
  return [
    ['You in your club', 'members', `${club.id}/${id}`],
    ['You in your club', 'visits', `${club.id}/${id}`],
    ['Hints that you have asked for', 'gifts', `${club.id}/${id}/`],
  ];
}

/** As a text that people and programs can read. What would let others in as this player isn't in it. */
export function writeCopy(server: GameServer, player: Player): string {
  const copy: Record<string, unknown[]> = {};
  const add = (about: string, rows: unknown[]) => {
    copy[about] = [...(copy[about] ?? []), ...rows];
  };
  for (const account of accountsOf(server, player)) {
    for (const [about, name, id] of placesOf(server, account)) {
      const table = server.table<unknown>(name);
      if (id.endsWith('/')) add(about, table.all(id));
      else add(about, [table.get(id)].filter(Boolean));
    }
    add('What you have said in clubs', messagesOf(server, account.qvId));
    add('What has happened in your game', server.tables.tracked.of(account.trackingId));
    add('What you have written to us', [...ticketsOf(server, account.qvId), ...feedbackOf(server, account)]);
  }
  return JSON.stringify(copy, (key, value) => (/^(hash|xpromoHash|token)$/.test(key) ? undefined : value), 2);
}

export function erase(server: GameServer, player: Player): void {
  for (const account of accountsOf(server, player)) {
    server.tables.tracked.remove(account.trackingId);
    removeFeedback(server, account);
    for (const login of account.logins) removeMember(server, memberIdOf(login));
    for (const ticket of ticketsOf(server, account.qvId)) removeTicket(server, ticket);
    forget(server, account.qvId);
    for (const [, name, id] of placesOf(server, account)) {
      if (id.endsWith('/')) server.table(name).clear(id);
      else server.table(name).delete(id);
    }
  }
}
