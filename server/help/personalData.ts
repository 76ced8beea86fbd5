import { forget } from '../clubs/membership.ts';
import { messagesOf } from '../clubs/messages.ts';
import { clubOf } from '../clubs/records.ts';
import { idOf } from '../games.ts';
import type { GameServer } from '../index.ts';
import { ownerOf, type Player } from '../players.ts';
import { removeMember } from '../social.ts';
import { feedbackOf, removeFeedback, removeTicket, ticketsOf } from './tickets.ts';

/*
 * All that the servers know of a player, to be given out or deleted. Whoever lets them know more enters it here.
 */

/** A row by its id, or with a slash at the end all rows whose ids begin so. */
type Place = readonly [about: string, table: string, id: string];

/** Somebody may have played as a guest before they logged in: that was they, too. */
export function accountsOf(server: GameServer, player: Player): Player[] {
  const players = server.table<Player>('players');
  const id = idOf(player);
  // Whoever else has the same number, as two players could once, isn't they.
  const account = player.joined ? players.having('syncId', id) : [player];
  return [...account, ...players.having('joined', id)];
}

const isOwnGame = (server: GameServer, { qvId, trackingId }: Player) => ownerOf(server, trackingId)?.qvId === qvId;

/** Where one place leads to others, these come first. */
function* placesOf(server: GameServer, player: Player): Generator<Place> {
  const { qvId, syncId, trackingId, logins } = player;
  const gameId = idOf(player);
  yield* [
    ['Your account', 'players', qvId],
    ['Games that have asked for it', 'askers', `${trackingId}/${qvId}`],
    ...logins.flatMap((login): Place[] => [
      ['Your logins', 'logins', login],
      ['You in the social network', 'networkMembers', memberIdOf(login)],
    ]),
    ['Names by which you are known elsewhere', 'ids', qvId],
    ['Your game', 'games', gameId],
    ['What your devices have sent last', 'requests', `${gameId}/`],
    ['Quests and prizes that you were paid for', 'claims', `${gameId}/`],
    ['Variants of the game that you have', 'experiments', syncId],
  ] satisfies Place[];
  for (const room of server.table<string>('seats').each(`${syncId}/`)) {
    yield ['Where you have met rivals', 'rooms', room];
  }
  yield* [
    ['Where you have met rivals', 'seats', `${syncId}/`],
    ['Tournaments that have paid you', 'prizes', `${syncId}/`],
    ['Your devices that hear of news', 'pushTokens', `${qvId}/`],
    ['News waiting for you', 'pushes', `${qvId}/`],
    ['Hints that clubs have given you', 'gifts', `/${qvId}/`],
    ['When you may ask for hints again', 'nextGiftRequests', qvId],
    ['How much you have written to us in a day', 'messagesToUs', qvId],
    ...clubPlaces(server, qvId),
  ] satisfies Place[];
  yield* questPlaces(server, player);
  yield ['Your devices with quests', 'questDevices', `${qvId}/`];
}

/** Logins are kept as "facebook 1234". What somebody calls their Apple id may be another one's number there. */
const memberIdOf = (login: string) => login.match(/^facebook (.+)/)?.[1] ?? '';

/** A guest's quests stay behind when they log in, and the maker's games on a device share some. */
function* questPlaces(server: GameServer, player: Player): Generator<Place> {
  const placesOf = (copy: string): Place[] => [
    ['Your quests', 'quests', copy],
    ['What your devices know of your quests', 'knownQuests', `${copy}/`],
  ];
  for (const copy of new Set([`27 ${idOf(player)}`, `27 ${player.syncId}`])) yield* placesOf(copy);
  for (const copy of server.table<string>('questDevices').each(`${player.qvId}/`)) yield* placesOf(copy);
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

function* rowsOf(server: GameServer, accounts: Player[]): Generator<[about: string, row: unknown]> {
  const told = new Set<string>();
  for (const player of accounts) {
    for (const [about, name, id] of placesOf(server, player)) {
      const place = `${name}/${id}`;
      // All accounts of somebody lead to one game.
      if (told.has(place)) continue;
      told.add(place);
      const table = server.table<unknown>(name);
      for (const row of id.endsWith('/') ? table.each(id) : [table.get(id)]) yield [about, row];
    }
    for (const ticket of ticketsOf(server, player.qvId)) yield ['What you have written to us', ticket];
    for (const message of messagesOf(server, player.qvId)) yield ['What you have said in clubs', message];
    const events = isOwnGame(server, player) ? server.tables.tracked.of(player.trackingId) : [];
    for (const event of events) yield ['What has happened in your game', event];
  }
  for (const said of feedbackOf(server, accounts)) yield ['What you have written to us', said];
}

/** In characters and rows: years of play. What is more, somebody has made up, and it may not fit into memory. */
const LONGEST = 30_000_000;
const MOST = 200_000;
/** Nobody honest has been as many guests. */
const MOST_ACCOUNTS = 500;

/** As a text that people and programs can read. What would let others in as this player isn't in it. */
export function writeCopy(server: GameServer, player: Player): string {
  const copy: Record<string, unknown[]> = {};
  let [length, count] = [0, 0];
  for (const [about, row] of rowsOf(server, accountsOf(server, player).slice(0, MOST_ACCOUNTS))) {
    if (!row) continue;
    length += JSON.stringify(row).length;
    if (length > LONGEST || ++count > MOST) break;
    copy[about] ??= [];
    copy[about].push(row);
  }
  return JSON.stringify(copy, (key, value) => (/^(hash|xpromoHash|token)$/.test(key) ? undefined : value), 2);
}

/** Answers the tracking ids of their games. What these have told may be much, and is left to the caller. */
export function erase(server: GameServer, accounts: Player[]): string[] {
  const trackingIds: string[] = [];
  removeFeedback(server, accounts);
  for (const account of accounts) {
    if (isOwnGame(server, account)) trackingIds.push(account.trackingId);
    for (const login of account.logins) removeMember(server, memberIdOf(login));
    for (const ticket of ticketsOf(server, account.qvId)) removeTicket(server, ticket);
    forget(server, account.qvId);
    for (const [, name, id] of placesOf(server, account)) {
      if (id.endsWith('/')) server.table(name).clear(id);
      else server.table(name).delete(id);
    }
  }
  return trackingIds;
}
