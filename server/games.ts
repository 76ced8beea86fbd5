import type { Data } from '../wire/signing.ts';
import { forgetClaims } from './claims.ts';
import { type GameServer, Refusal } from './index.ts';
import { type Player, playerOf } from './players.ts';
import { intOf } from './values.ts';

/** A player's game, on all devices. */
export interface Game {
  /** Another one after each change. A request names the one that it builds on. */
  stamp: number;
  wallet: Wallet;
  progress: Data;
  /** Of the servers, in which it was changed last. */
  run?: string;
  breaks?: Break[];
}

/** Coins, then normal, wind and burst hints, by the names that games know. */
type Wallet = Record<(typeof kinds)[number], number>;

/**
 * The servers have started anew, maybe from an older copy of their records. Then the player's devices know stamps from
 * between these two, and what was in the wallet by then.
 */
interface Break {
  after: number;
  before: number;
  wallet: Wallet;
}

interface Request {
  /** The second in which it left. */
  start: string;
  /** Nothing if it hadn't come when the game asked for it. */
  answer?: Record<string, string>;
}

/** The last requests of one device. */
interface Requests {
  list: Request[];
}

/** What every player begins with. */
const gift: Wallet = { ca: 200, nhi: 0, whi: 0, bhi: 0 };
const kinds = ['ca', 'nhi', 'whi', 'bhi'] as const;
/** A request that is older than so many others can't be on its way any more. */
const KEPT = 20;
/** Whoever comes after so many starts brings nothing back. */
const KEPT_BREAKS = 20;

const gamesOf = (server: GameServer) => server.table<Game>('games');
/** By "game/device". */
const requestsOf = (server: GameServer) => server.table<Requests>('requests');

/** The game that a request is about, with the last requests of the same device. `keep` notes what has changed in both. */
export function find(data: Data, server: GameServer) {
  const player = playerOf(server, data.pi, data.gi);
  if (player.syncId !== data.sid) throw new Refusal();
  const id = idOf(player);
  const device = `${id}/${data.tr}`;
  const game = gameBy(server, id);
  const requests = requestsOf(server).get(device)?.list ?? [];
  const keep = () => {
    gamesOf(server).set(id, game);
    requestsOf(server).set(device, { list: requests.slice(-KEPT) });
  };
  return { id, player, game, requests, keep };
}

/** Guests who have logged in share the account's game. */
export const idOf = ({ joined, syncId }: Player) => joined ?? syncId;

/** As a game has heard of it: the counts, in their order. */
export function readWallet(counts: unknown): Wallet {
  const [ca, nhi, whi, bhi] = `${counts}`.split(':').map(intOf);
  return { ca: ca ?? 0, nhi: nhi ?? 0, whi: whi ?? 0, bhi: bhi ?? 0 };
}

/** Whoever has played on comes with a full wallet, and tells of it as if all had just come. */
export const emptyWallet = (server: GameServer, { syncId }: Player) =>
  gamesOf(server).set(syncId, { stamp: 0, wallet: { ca: 0, nhi: 0, whi: 0, bhi: 0 }, progress: {} });

function gameBy(server: GameServer, id: string): Game {
  const game = gamesOf(server).get(id) ?? { stamp: 0, wallet: { ...gift }, progress: {} };
  const { breaks = [], run, stamp, wallet } = game;
  if (run === server.run) return game;
  const before = Math.max(stamp + 1, server.now());
  // After a start without a change, it is the same break: what is lost in two would come back twice.
  const known = breaks.find(({ after }) => after === stamp);
  const last = { after: stamp, wallet: { ...wallet }, ...known, before };
  return { ...game, run: server.run, breaks: [...breaks.filter((one) => one !== known), last].slice(-KEPT_BREAKS) };
}

/** Marks a change. */
export function stampAnew(game: Game, server: GameServer): void {
  game.stamp = Math.max(game.stamp + 1, game.breaks?.at(-1)?.before ?? 0, server.now());
}

/** A device tells what was in the wallet at this stamp. If that was lost with it, it comes back, and what came later stays. */
export function recover(game: Game, stamp: number, heard: Wallet): void {
  const { breaks = [], wallet } = game;
  const isLost = ({ after, before }: Break) => after < stamp && (stamp < before || stamp > game.stamp);
  const lost = breaks.findLast(isLost);
  if (!lost) return;
  for (const key of kinds) wallet[key] = Math.max(0, wallet[key] + heard[key] - lost.wallet[key]);
  Object.assign(lost, { after: stamp, wallet: heard });
  game.stamp = Math.max(game.stamp, stamp);
}

/** A point for each word that the player has found, as far as the servers have heard. */
export function scoreOf(server: GameServer, player: Player): number {
  return intOf(gameBy(server, idOf(player)).progress.ws);
}

/**
 * A guest has logged in, and had an account already. What they have earned or bought as a guest comes along, and what is
 * still on its way from then counts there, too.
 */
export function joinGames(server: GameServer, guest: Player, account: Player): void {
  if (guest.joined) return;
  const [fromId, toId] = [idOf(guest), idOf(account)];
  const [from, to] = [gameBy(server, fromId), gameBy(server, toId)];
  for (const key of kinds) to.wallet[key] += Math.max(0, from.wallet[key] - gift[key]);
  gamesOf(server).set(toId, to);
  gamesOf(server).delete(fromId);
  requestsOf(server).move(`${fromId}/`, `${toId}/`);
  // The account's own quests count, and may pay the same.
  forgetClaims(server, fromId);
  guest.joined = toId;
}
