import { createHash, randomUUID } from 'node:crypto';
import { type GameServer, Refusal } from '../index.ts';
import { playerBy } from '../players.ts';
import { accountsOf, erase, writeCopy } from './personalData.ts';
import { answer, ticketsOf } from './tickets.ts';

/* Players may have a copy of their data, or have it deleted. Times are unix seconds. */

interface DataRequest {
  id: string;
  /** Empty once the player is gone. */
  playerId: string;
  type: 'data_request' | 'data_deletion';
  status: 'requested' | 'processing' | 'success' | 'user-cancelled';
  createdAt: number;
  /** When it came to its status. */
  updatedAt: number;
  /** When the player has turned back, by their phone. */
  cancelledAt?: number;
  /** Of a player who is gone: what tells their game, which still asks, from others. */
  proof?: string;
  /** Those of their accounts that have still to go. */
  left?: string[];
  /** Tracking ids of which rows have still to go. */
  tracked?: string[];
}

const MINUTE = 60;
/** The copy of a busy server takes its time; that of an account is deleted after a week in which its player may turn back. */
const PROCESSING = 2 * MINUTE;
const READY = 10 * MINUTE;
const DELETION = 7 * 24 * 60 * MINUTE;
/** The network keeps nothing back for longer. */
const LATE = 10 * MINUTE;

const tableOf = (server: GameServer) => server.table<DataRequest>('dataRequests');
const keep = (server: GameServer, request: DataRequest) => tableOf(server).set(request.id, request);

export const requestBy = (server: GameServer, id: unknown) => tableOf(server).get(`${id}`);

export const requestsOf = (server: GameServer, playerId: string) => tableOf(server).having('playerId', playerId);

const open: DataRequest['status'][] = ['requested', 'processing'];
const isOpen = (status: DataRequest['status']) => open.includes(status);

/**
 * What was asked for already and isn't done yet is the same request. So is what has left the phone before its player turned
 * back, and comes late or twice: nobody would know that the account is to be deleted after all.
 */
export function openRequest(
  server: GameServer,
  playerId: string,
  type: DataRequest['type'],
  askedAt: number,
): DataRequest {
  // Another phone's clock, or this one's since, may be far behind.
  const isTakenBack = ({ cancelledAt = 0 }: DataRequest) => askedAt <= cancelledAt && cancelledAt - askedAt < LATE;
  const known = requestsOf(server, playerId).find(
    (request) => request.type === type && (isOpen(request.status) || isTakenBack(request)),
  );
  if (known) return known;
  const now = server.second();
  const request = { id: randomUUID(), playerId, type, status: 'requested', createdAt: now, updatedAt: now } as const;
  keep(server, request);
  return request;
}

export function cancel(server: GameServer, request: DataRequest, cancelledAt: number): void {
  move(server, Object.assign(request, { cancelledAt }), 'user-cancelled');
}

function move(server: GameServer, request: DataRequest, status: DataRequest['status']): void {
  keep(server, Object.assign(request, { status, updatedAt: server.second() }));
}

export function joinRequests(server: GameServer, guestId: string, accountId: string): void {
  for (const request of requestsOf(server, guestId)) keep(server, { ...request, playerId: accountId });
}

const looks = new WeakMap<GameServer, number>();
/** Their turn comes last: what fails once may do so each time. */
const failed = new Set<string>();
/** In milliseconds. Somebody's call waits for it. */
const PATIENCE = 200;
/** What is left then waits for so many seconds, so that most calls pass in between. */
const PAUSE = 2;

/** Does what is due, looking once a minute. */
export function carryOutRequests(server: GameServer): void {
  const now = server.second();
  if (Math.abs(now - (looks.get(server) ?? 0)) < MINUTE) return;
  looks.set(server, now);
  const due = open
    .flatMap((status) => tableOf(server).having('status', status))
    .filter((request) => isDue(request, now))
    .sort((a, b) => Number(failed.has(a.id)) - Number(failed.has(b.id)) || a.createdAt - b.createdAt);
  const end = Date.now() + PATIENCE;
  for (const { id } of due) {
    if (Date.now() > end) {
      looks.set(server, now - MINUTE + PAUSE);
      break;
    }
    try {
      // Another server on the same folder may just have done it.
      server.tables.transact(() => carryOut(server, requestBy(server, id), now));
    } catch (error) {
      // The others are done all the same, and so is the call that has led here.
      failed.add(id);
      if (!(error instanceof Refusal)) console.error(error);
    }
  }
  if (due.some(({ id }) => requestBy(server, id)?.proof)) server.tables.forget();
}

function isDue({ createdAt, status, type }: DataRequest, now: number): boolean {
  const age = now - createdAt;
  if (type === 'data_deletion') return age >= DELETION;
  return age >= (status === 'requested' ? PROCESSING : READY);
}

function carryOut(server: GameServer, request: DataRequest | undefined, now: number): void {
  if (!request || !isOpen(request.status) || !isDue(request, now)) return;
  if (request.type === 'data_deletion') remove(server, request);
  else if (now - request.createdAt >= READY) handOut(server, request);
  else move(server, request, 'processing');
}

const fileOf = (id: string) => `copies/${id}.json`;

/**
 * The copy lies at an address that nobody can guess. The player reads it where they have asked: it has the data of all their
 * accounts, and is for all that have asked for one.
 */
function handOut(server: GameServer, request: DataRequest): void {
  const player = playerBy(server, request.playerId);
  if (!player) return;
  const accounts = accountsOf(server, player);
  // What somebody who is gone has told would pass for that of whoever has read their tracking id. It is soon gone, too.
  const leaving = tableOf(server)
    .having('status', 'processing')
    .flatMap(({ tracked = [] }) => tracked);
  if (accounts.some(({ trackingId }) => leaving.includes(trackingId))) return;
  server.papers.write(fileOf(request.id), writeCopy(server, player));
  for (const { qvId } of accounts) {
    const asked = requestsOf(server, qvId).filter(({ status, type }) => type === 'data_request' && isOpen(status));
    const ticket = asked.length > 0 && ticketsOf(server, qvId).at(-1);
    if (ticket) answer(server, ticket, 'The copy of your data is ready. You can find it here:', fileOf(request.id));
    for (const one of asked) move(server, one, 'success');
  }
}

/** Few people have more accounts. All that clubs know is looked through for each, and others wait. */
const MOST_AT_ONCE = 5;

/** Deletes the account. If its player was many guests before, these follow with the next looks: nobody plays with them. */
function remove(server: GameServer, request: DataRequest): void {
  const player = playerBy(server, request.playerId);
  if (player) {
    const left = accountsOf(server, player).map(({ qvId }) => qvId);
    Object.assign(request, { playerId: '', proof: proofOf(player.hash), left });
  }
  const { left = [], tracked = [] } = request;
  const accounts = left.splice(0, MOST_AT_ONCE).flatMap((id) => playerBy(server, id) ?? []);
  for (const { id } of accounts.flatMap(({ qvId }) => requestsOf(server, qvId))) {
    server.papers.remove(fileOf(id));
    tableOf(server).delete(id);
  }
  tracked.push(...erase(server, accounts));
  // Somebody may have made up millions. The others' wait for the next look, too.
  while (tracked[0] !== undefined && server.tables.tracked.remove(tracked[0])) tracked.shift();
  request.tracked = tracked;
  move(server, request, left.length + tracked.length > 0 ? 'processing' : 'success');
}

/** Whether this is the game of the player who is gone. */
export const isFormerPlayer = ({ proof }: DataRequest, hash: unknown) => proof !== undefined && proof === proofOf(hash);
/** The deletion by which this game's account has gone. */
export const deletionOf = (server: GameServer, hash: unknown) => tableOf(server).having('proof', proofOf(hash))[0];
const proofOf = (hash: unknown) => createHash('sha256').update(`${hash}`).digest('hex');

/** A copy that was made, by its address on the content server. */
export function copyAt(server: GameServer, path: string): string | undefined {
  const [, id] = path.match(/^\/copies\/([0-9a-f-]{36})\.json$/) ?? [];
  return id && server.papers.read(fileOf(id));
}
