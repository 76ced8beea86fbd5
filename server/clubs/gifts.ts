import { getSystemMessage } from '../../wire/chat.ts';
import { REQUEST_COOL_DOWN, REQUEST_LIFETIME } from '../../wire/clubs.ts';
import type { GameServer } from '../index.ts';
import { intOf } from '../values.ts';
import { say } from './messages.ts';
import { type Club, inWeek, keepMember, type Member, memberOf, weekAt } from './records.ts';

/*
 * Members ask their club for hints, and others give one each. Phones do so by messages of the chat, which may come late, on
 * another device or never: what counts is kept here, and each phone hears it with the chat's news.
 */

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

const HOUR = 3600;
const DAY = 24 * HOUR;

/** Has what is no longer the club's: hints that were taken long ago, and those of players who have left it. */
const NO_CLUB = '';
const placesOf = (clubId: string) => [...new Set([clubId, NO_CLUB])];

/** A player in a club, or in none. */
type Place = Pick<Member, 'clubId' | 'id'>;

/** By "club/who asks/when it ends". */
const tableOf = (server: GameServer) => server.table<Request>('gifts');
const keep = (server: GameServer, clubId: string, request: Request) =>
  tableOf(server).set(`${clubId}/${request.from}/${request.expiry}`, request);
const drop = (server: GameServer, clubId: string, { expiry, from }: Request) =>
  tableOf(server).delete(`${clubId}/${from}/${expiry}`);
/** The request is its player's alone from now on. */
function putAside(server: GameServer, clubId: string, request: Request): void {
  drop(server, clubId, request);
  keep(server, NO_CLUB, request);
}
const requestsOf = (server: GameServer, clubId: string, playerId: string) =>
  tableOf(server).all(`${clubId}/${playerId}/`);

/** When players may ask again, by their ids. */
const nextRequests = (server: GameServer) => server.table<number>('nextGiftRequests');
export const nextRequestOf = (server: GameServer, playerId: string) => nextRequests(server).get(playerId) ?? 0;

export const isFull = ({ count, givers }: Request) => givers.length >= count;
const isOpen = (server: GameServer, request: Request) => !isFull(request) && request.expiry > server.second();
/** The player can take what they got. */
const isDue = (request: Request) => isFull(request) && !request.claim;

/** Passes a request on. Nothing when it makes no sense, or has come before. */
export function ask(server: GameServer, club: Club, from: string, details: string): Request | undefined {
  const [, gift = '', asker, ...numbers] = details.split('/');
  const [expiry = 0, count = 0] = numbers.map(intOf);
  const now = server.second();
  // Phones' clocks may be a little ahead.
  const isSound = asker === from && expiry > now && expiry < now + REQUEST_LIFETIME + HOUR && count > 0 && count < 10;
  if (!isSound || find(server, club, from, expiry)) return undefined;
  const request = { from, gift, expiry, count, givers: [] };
  keep(server, club.id, request);
  say(server, club, from, getSystemMessage('gift', 'ask', ['team', gift, from, expiry, count].join('/')));
  return request;
}

/**
 * The same for a player, who has to wait between two requests. The time runs from when they asked, which its end tells: their
 * phone may have been without a network.
 */
export function askInTurn(server: GameServer, club: Club, from: string, details: string): Request | undefined {
  const askedAt = intOf(details.split('/')[3]) - REQUEST_LIFETIME;
  const request = askedAt < nextRequestOf(server, from) ? undefined : ask(server, club, from, details);
  if (request) nextRequests(server).set(from, askedAt + REQUEST_COOL_DOWN);
  return request;
}

/** Passes a gift on, and counts it as a help. Nobody gives twice, to themselves, or more than was asked for. */
export function give(server: GameServer, club: Club, giver: Member, details: string): Request | undefined {
  const [, , sender, expiry, asker = ''] = details.split('/');
  const { id } = giver;
  const request = find(server, club, asker, intOf(expiry));
  if (!request || sender !== id || asker === id || isFull(request) || request.givers.includes(id)) return undefined;
  request.givers.push(id);
  keep(server, club.id, request);
  const helps = inWeek(giver.helps, weekAt(server.second()));
  keepMember(server, { ...giver, helps: { ...helps, now: helps.now + 1 } });
  say(server, club, id, getSystemMessage('gift', 'give', ['team', request.gift, id, request.expiry, asker].join('/')));
  return request;
}

function find(server: GameServer, club: Club, from: string, expiry: number): Request | undefined {
  return tableOf(server).get(`${club.id}/${from}/${expiry}`);
}

/** Those that somebody can still give to. */
export function openRequests(server: GameServer, club: Club): Request[] {
  return tableOf(server)
    .all(`${club.id}/`)
    .filter((request) => isOpen(server, request));
}

/** What a member's phone is to show: the others whom they can help, and their own until they have taken what they got. */
export function requestsFor(server: GameServer, club: Club, playerId: string): Request[] {
  return tableOf(server)
    .all(`${club.id}/`)
    .filter((request) =>
      request.from === playerId
        ? isDue(request) || isOpen(server, request)
        : isOpen(server, request) && !request.givers.includes(playerId),
    );
}

/** Forgets requests that nobody waits for any more. A gift may still come from a phone that was without a network. */
export function tidy(server: GameServer, club: Club): void {
  for (const request of tableOf(server).all(`${club.id}/`)) {
    if (request.expiry + DAY > server.second()) continue;
    const isResidents = memberOf(server, club, request.from)?.resident !== undefined;
    if (isResidents || !isFull(request)) drop(server, club.id, request);
    // Players take theirs when they like, and may be told again that they have. The club's list would grow for good.
    else if (request.claim) putAside(server, club.id, request);
  }
}

/**
 * The player takes what they got for a request, or for all when none is named: how many hints, once. A step that is repeated
 * gets the same answer. They may have left the club since.
 */
export function claim(server: GameServer, clubId: string, from: string, step: string, expiry: number): number {
  const requests = placesOf(clubId).flatMap((place) =>
    requestsOf(server, place, from).map((request) => ({ place, request })),
  );
  const known = requests.filter(({ request }) => request.claim === step);
  const due = requests.filter(({ request }) => isDue(request) && (!expiry || request.expiry === expiry));
  const taken = known.length > 0 ? known : due;
  for (const { place, request } of taken) keep(server, place, { ...request, claim: step });
  return taken.reduce((sum, { request }) => sum + request.count, 0);
}

/** Whether hints wait for the player: from that club, or else from one that they have left. */
export function hasHints(server: GameServer, playerId: string, clubId = NO_CLUB): boolean {
  return requestsOf(server, clubId, playerId).some(isDue);
}

/** Somebody leaves the club. What they got there goes with them, and nobody gives any more. */
export function leaveWith(server: GameServer, club: Club, playerId: string): void {
  for (const request of requestsOf(server, club.id, playerId)) {
    if (isFull(request)) putAside(server, club.id, request);
    else drop(server, club.id, request);
  }
}

/**
 * A guest has logged in to an account, and what they have asked for is the account's now. Where that is in another club, it
 * goes on there. Answers the requests that wait for givers.
 */
export function handOver(server: GameServer, guest: Place, account: Place): Request[] {
  const next = Math.max(nextRequestOf(server, guest.id), nextRequestOf(server, account.id));
  if (next) nextRequests(server).set(account.id, next);
  // Nobody helps a second time under the other name. What is no club's is everybody's, and has all its givers.
  for (const request of guest.clubId === NO_CLUB ? [] : tableOf(server).all(`${guest.clubId}/`)) {
    const givers = request.givers.map((id) => (id === guest.id ? account.id : id));
    if (request.givers.includes(guest.id)) keep(server, guest.clubId, { ...request, givers });
  }
  return placesOf(guest.clubId).flatMap((place) =>
    requestsOf(server, place, guest.id).flatMap((request) => {
      drop(server, place, request);
      const moved = { ...request, from: account.id };
      keep(server, isFull(moved) && place !== account.clubId ? NO_CLUB : account.clubId, moved);
      return isOpen(server, moved) ? moved : [];
    }),
  );
}
