import type { Data } from '../../wire/signing.ts';
import { type EventType, eventsAt } from '../configs/events.ts';
import { type GameServer, Refusal } from '../index.ts';
import { playerOf } from '../players.ts';
import { follow, invite } from '../rivals.ts';
import { keepRoom, openRoom, type Part, type Room, roomAt, roomBy } from '../rooms.ts';
import { seasonAt } from '../seasons.ts';
import { intOf, mapOf, textOf } from '../values.ts';

/** Of a small game, a round is worth so many points, or a few more: with whom, and in which, depends on the rival. */
const about = (points: number) => (solved: number, rival: number) =>
  solved && points * solved + ((rival + 29 * solved) % 23);

/** What a rival's puzzles are worth. */
const scores: Record<EventType, (solved: number, rival: number) => number> = {
  /** A point for each word. Most puzzles have six, and nobody is in a room who hasn't found any. */
  tournament: (solved) => 3 + Math.floor(solved * 6.3),
  /** Four wheels for each of 15 puzzles, then three for each of five. */
  race: (solved) => Math.min(75, solved * 4, 15 + solved * 3),
  search: about(46),
  rush: about(34),
  blocks: about(50),
};

/** After so many puzzles a rival is at the finish. Whoever comes later must not find themselves before them. */
const most: Partial<Record<EventType, number>> = { race: 20 };

const HOUR = 3600;
/** For how many seconds the rivals have played when the player comes: but for the race, there is somebody to overtake. */
const lead: Record<EventType, number> = {
  tournament: 4 * HOUR,
  race: 0,
  search: 24 * HOUR,
  rush: 24 * HOUR,
  blocks: 24 * HOUR,
};
const isSmallGame = (type: EventType) => type !== 'tournament' && type !== 'race';

/** In which event the game's rooms of this name are. */
function typeOf(bucket: string): EventType {
  if (bucket === 'search' || bucket === 'rush' || bucket === 'blocks') return bucket;
  return bucket.startsWith('rr') ? 'race' : 'tournament';
}

/** How many puzzles a day the rivals solve, in the room that the game asks for. */
function pacesIn(bucket: string): number[] {
  if (isSmallGame(typeOf(bucket))) return Array.from({ length: 14 }, (_, i) => 0.3 * (i + 1));
  // Two of four come to the race's end, in their own time.
  if (bucket.startsWith('rr')) return [8, 18, 28, 40];
  const count = bucket === 'we' ? 24 : 49;
  return Array.from({ length: count }, (_, i) => 25 * ((i + 1) / count) ** 2);
}

/** Gives the player a room, or the one that they have from another device. */
export function fetch(data: Data, server: GameServer) {
  const { syncId } = playerOf(server, data.pi, data.gi);
  const bucket = `${data.bucket}`;
  const type = typeOf(bucket);
  const now = server.second();
  const [event] = eventsAt(type, now);
  if (`${event.id}` !== data.eventId && !isSmallGame(type)) throw new Refusal({ m: 'no such event' });

  const seat = roomAt(server, syncId, type, event.id);
  if (event.isLeftOut && !seat) throw new Refusal({ m: 'no such event' });
  const room =
    seat ??
    openRoom(server, syncId, {
      type,
      eventId: event.id,
      start: now - lead[type],
      end: Math.min(event.end, now + event.minutes * 60),
      player: { un: '', av: '', sc: 0, ua: 0, gsd: '{}' },
      rivals: invite(pacesIn(bucket), seasonAt(now)),
    });
  learn(room, data, server);
  return {
    ...answer(room, data, now),
    lbeto: '0',
    mM: `${room.rivals.length + 1}`,
    lbep: `${room.number}`,
    end: `${room.end}`,
  };
}

/**
 * Tells how everybody in the room is doing. Where it isn't known any more, that is nothing new: the event then ends as the
 * game has seen it last.
 */
export function refresh(data: Data, server: GameServer) {
  const room = roomOf(data, server);
  if (!room) return { lbid: '', lb: '[]' };
  learn(room, data, server);
  return answer(room, data, server.second());
}

export const refreshOpt = refresh;

export function update(data: Data, server: GameServer) {
  const room = roomOf(data, server);
  if (room) learn(room, data, server);
  return {};
}

/** In coins, for the first three of a small game's tournament. */
const prizes = [150, 100, 50];
/** In which step of their app somebody was paid, by "player/kind of event/event". */
const prizesOf = (server: GameServer) => server.table<string>('prizes');

/**
 * Tells what rank the player has had in the end, and pays them for it: once in each tournament, on whichever device, though a
 * step that is repeated gets the same answer.
 */
export function pay(data: Data, server: GameServer): Record<string, string> {
  const { syncId } = playerOf(server, data.pi, data.gi);
  const room = roomBy(server, data.lbId);
  if (!room?.rivals.length || !isSmallGame(room.type)) return {};
  const now = server.second();
  if (now <= room.end) throw new Refusal({ m: 'not over yet' });
  raise(room, data, server);
  const rank = 1 + rivalsIn(room, now).filter(({ sc }) => sc > room.player.sc).length;
  const coins = prizes[rank - 1];
  const prize = `${syncId}/${room.type}/${room.eventId}`;
  const step = textOf(data.step);
  if (!coins || (prizesOf(server).get(prize) ?? step) !== step) return {};
  prizesOf(server).set(prize, step);
  return { rank: `${rank}`, coins: `${coins}` };
}

/** Only its player knows a room's id. The account may have become another one since, by a login. */
function roomOf({ pi, gi, lbId }: Data, server: GameServer): Room | undefined {
  playerOf(server, pi, gi);
  return roomBy(server, lbId);
}

/** A player's devices may know different scores, and different things about them: the best score counts, and all of these. */
function learn(room: Room, data: Data, server: GameServer): void {
  const { username, avatar, gameSpecificData } = data;
  const gsd = JSON.stringify({ ...mapOf(room.player.gsd), ...mapOf(gameSpecificData) });
  Object.assign(room.player, { un: textOf(username), av: textOf(avatar), gsd });
  raise(room, data, server);
}

function raise(room: Room, { score, ua }: Data, server: GameServer): void {
  if (intOf(score) > room.player.sc) Object.assign(room.player, { sc: intOf(score), ua: intOf(ua) });
  keepRoom(server, room);
}

/** The player goes by the id under which their game asks: it may be the one from before a login. */
function answer(room: Room, { userId }: Data, now: number) {
  return { lbid: room.id, lb: JSON.stringify([{ uid: textOf(userId), ...room.player }, ...rivalsIn(room, now)]) };
}

function rivalsIn({ type, start, end, rivals }: Room, now: number): (Part & { uid: string })[] {
  return rivals.map((rival) => {
    const { solved, at } = follow(rival, start, end, now, most[type]);
    const gsd = JSON.stringify({ f: rival.frame });
    return {
      uid: rival.id,
      un: rival.name,
      av: rival.picture,
      sc: scores[type](solved, Number(rival.id)),
      ua: at,
      gsd,
    };
  });
}
