import { randomUUID } from 'node:crypto';
import type { EventType } from './configs/events.ts';
import type { GameServer } from './index.ts';
import type { Rival } from './rivals.ts';

/** Where a player meets rivals for the length of an event. Times are unix seconds. */
export interface Room {
  id: string;
  /** How many had been opened when it was. */
  number: number;
  type: EventType;
  eventId: number;
  start: number;
  end: number;
  player: Part;
  /** None are left once the room is closed. */
  rivals: Rival[];
}

/** How somebody is doing, as games read it. */
export interface Part {
  /** Name, picture and score. */
  un: string;
  av: string;
  sc: number;
  /** When the score changed last. */
  ua: number;
  /** What the game adds, as JSON. */
  gsd: string;
}

const tableOf = (server: GameServer) => server.table<Room>('rooms');
/** The rooms' ids by "player/kind of event/event". Only its player is to know a room's id. */
const seatsOf = (server: GameServer) => server.table<string>('seats');

/** So many of each kind stay open: the player's other devices may still ask how these events have ended. */
const OPEN = 4;

export const roomBy = (server: GameServer, id: unknown) => tableOf(server).get(`${id}`);

/** The player's room in an event, whichever device it was opened from. */
export function roomAt(server: GameServer, syncId: string, type: EventType, eventId: number): Room | undefined {
  return roomBy(server, seatsOf(server).get(`${syncId}/${type}/${eventId}`));
}

/** The player's rooms in all events of a kind, the newest last. */
export function roomsOf(server: GameServer, syncId: string, type: EventType): Room[] {
  const ids = seatsOf(server).all(`${syncId}/${type}/`);
  return ids.flatMap((id) => roomBy(server, id) ?? []);
}

export function keepRoom(server: GameServer, room: Room): void {
  tableOf(server).set(room.id, room);
}

export function openRoom(server: GameServer, syncId: string, details: Omit<Room, 'id' | 'number'>): Room {
  const counts = server.table<number>('counts');
  const number = (counts.get('rooms') ?? 0) + 1;
  counts.set('rooms', number);
  const room = { ...details, id: randomUUID(), number };
  seatsOf(server).set(`${syncId}/${room.type}/${room.eventId}`, room.id);
  keepRoom(server, room);
  close(server, roomsOf(server, syncId, room.type).slice(0, -OPEN));
  return room;
}

/** Rivals would soon be most of what the servers keep. The player's own part stays: it counts for season frames. */
function close(server: GameServer, rooms: Room[]): void {
  for (const room of rooms) if (room.rivals.length > 0) keepRoom(server, { ...room, rivals: [] });
}
