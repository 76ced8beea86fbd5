import { getSystemMessage } from '../../wire/chat.ts';
import type { GameServer } from '../index.ts';
import { intOf } from '../values.ts';
import { say } from './messages.ts';
import type { Club } from './records.ts';

/* Members ask their club for hints, and others give one each. Phones do so by messages of the chat. */

export interface Request {
  from: string;
  gift: string;
  /** In unix seconds. With the player, it names the request. */
  expiry: number;
  count: number;
  givers: string[];
  /** The player has taken what they got, in this step of the app's. */
  claim?: string;
}

const DAY = 86_400;

/** By "club/who asks/when it ends". */
const tableOf = (server: GameServer) => server.table<Request>('gifts');
const keep = (server: GameServer, clubId: string, request: Request) =>
  tableOf(server).set(`${clubId}/${request.from}/${request.expiry}`, request);

export const isFull = ({ count, givers }: Request) => givers.length >= count;

/** Passes a request on. Nothing when it makes no sense, or has come before. */
export function ask(server: GameServer, club: Club, from: string, details: string): Request | undefined {
  const [category = '', gift = '', asker, ...numbers] = details.split('/');
  const [expiry = 0, count = 0] = numbers.map(intOf);
  const now = server.second();
  const isSound = asker === from && expiry > now && expiry < now + 2 * DAY && count > 0 && count < 10;
  if (!isSound || find(server, club, from, expiry)) return undefined;
  const request = { from, gift, expiry, count, givers: [] };
  keep(server, club.id, request);
  say(server, club, from, getSystemMessage('gift', 'ask', [category, gift, from, expiry, count].join('/')));
  return request;
}

/** Passes a gift on. Nobody gives twice, to themselves, or more than was asked for. */
export function give(server: GameServer, club: Club, from: string, details: string): Request | undefined {
  const [category, , giver, expiry, asker = ''] = details.split('/');
  const request = find(server, club, asker, intOf(expiry));
  if (!request || giver !== from || asker === from || isFull(request) || request.givers.includes(from))
    return undefined;
  request.givers.push(from);
  keep(server, club.id, request);
  const told = [category, request.gift, from, request.expiry, asker].join('/');
  say(server, club, from, getSystemMessage('gift', 'give', told));
  return request;
}

function find(server: GameServer, club: Club, from: string, expiry: number): Request | undefined {
  return tableOf(server).get(`${club.id}/${from}/${expiry}`);
}

/** Those that somebody can still give to. */
export function openRequests(server: GameServer, club: Club): Request[] {
  const requests = tableOf(server).all(`${club.id}/`);
  return requests.filter((request) => !isFull(request) && request.expiry > server.second());
}

/** The player takes what they got for a request: how many, once. A step that is repeated gets the same answer. */
export function claim(server: GameServer, clubId: string, from: string, step: string): number {
  const requests = tableOf(server).all(`${clubId}/${from}/`);
  const request = requests.find((one) => one.claim === step) ?? requests.find((one) => isFull(one) && !one.claim);
  if (!request) return 0;
  request.claim = step;
  keep(server, clubId, request);
  return request.count;
}
