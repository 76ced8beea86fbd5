import type { Data } from '../wire/signing.ts';
import { type GameServer, Refusal } from './index.ts';
import { type Player, playerOf } from './players.ts';

/** A player's game, on all devices. */
export interface Game {
  /** Another one after each change. A request names the one that it builds on. */
  stamp: number;
  wallet: Wallet;
  progress: Data;
  /** The last requests of each device. */
  requests: Record<string, Request[]>;
}

type Wallet = Record<'ca' | 'nhi' | 'whi' | 'bhi', number>;

interface Request {
  /** The second in which it left. */
  start: string;
  /** Nothing if it hadn't come when the game asked for it. */
  answer?: Record<string, string>;
}

/** What every player begins with. */
const gift: Wallet = { ca: 200, nhi: 0, whi: 0, bhi: 0 };
/** A request that is older than so many others can't be on its way any more. */
const KEPT = 20;

/** The game that a request is about, with the last requests of the same device. */
export function find(data: Data, server: GameServer) {
  const player = playerOf(server, data.pi, data.gi);
  if (player.syncId !== data.sid) throw new Refusal();
  const game = gameOf(server, player);
  const requests = (game.requests[`${data.tr}`] ?? []).slice(-KEPT);
  game.requests[`${data.tr}`] = requests;
  return { player, game, requests };
}

function gameOf(server: GameServer, { joined, syncId }: Player): Game {
  const games = server.table<Game>('games');
  const id = joined ?? syncId;
  games[id] ??= { stamp: 0, wallet: { ...gift }, progress: {}, requests: {} };
  return games[id];
}

/**
 * A guest has logged in, and had an account already. What they have earned or bought as a guest comes along, and what is
 * still on its way from then counts there, too.
 */
export function joinGames(server: GameServer, guest: Player, account: Player): void {
  if (guest.joined) return;
  const [from, to] = [gameOf(server, guest), gameOf(server, account)];
  for (const key of Object.keys(gift) as (keyof Wallet)[]) to.wallet[key] += Math.max(0, from.wallet[key] - gift[key]);
  Object.assign(to.requests, from.requests);
  delete server.table<Game>('games')[guest.syncId];
  guest.joined = account.joined ?? account.syncId;
}
