import { randomInt, randomUUID } from 'node:crypto';
import { NO_ACCOUNT } from '../wire/refusals.ts';
import type { Data } from '../wire/signing.ts';
import { type GameServer, Refusal } from './index.ts';
import { textOf } from './values.ts';

/** An account. Times are unix seconds. */
export interface Player {
  qvId: string;
  syncId: string;
  gpsid: string;
  xpromoId: string;
  xpromoHash: string;
  /** Whoever has it is this player. */
  hash: string;
  /** Until the first call that proves itself by the hash: its game may never have heard of the account. */
  isUnused?: boolean;
  /** The game that asked for the account, and its device. Not every app tells one. */
  trackingId: string;
  deviceId: string;
  created: number;
  lastUpdate: number;
  isPayer: boolean;
  /** Logins of social networks, by which the player finds the account from another device. */
  logins: string[];
  /** Of a guest who has logged in to an older account: its `syncId`. */
  joined?: string;
  details: Partial<Record<(typeof details)[number], string>>;
}

const details = ['name', 'email', 'gender', 'chosenName', 'chosenEmail'] as const;

/** The player with this id, who must prove it by the hash from the last login. */
export function playerOf(server: GameServer, id: unknown, hash: unknown): Player {
  const player = playerBy(server, textOf(id));
  if (!player) throw new Refusal({ e: NO_ACCOUNT });
  if (!player.hash || player.hash !== hash) throw new Refusal();
  if (player.isUnused) {
    delete player.isUnused;
    keepPlayer(server, player);
  }
  return player;
}

export function newPlayer(server: GameServer, trackingId: string, deviceId: string): Player {
  const now = server.second();
  const player: Player = {
    qvId: randomUUID(),
    syncId: freeSyncId(server),
    gpsid: randomUUID(),
    xpromoId: randomUUID(),
    xpromoHash: randomUUID(),
    hash: randomUUID(),
    isUnused: true,
    trackingId,
    deviceId,
    created: now,
    lastUpdate: now,
    isPayer: false,
    logins: [],
    details: {},
  };
  if (playersOfGame(server, trackingId).length < MOST_ASKERS) {
    server.table<string>('askers').set(`${trackingId}/${player.qvId}`, player.qvId);
  }
  keepPlayer(server, player);
  return player;
}

/** By one tracking id. Whoever asks on has read it somewhere, and everybody would wait while all their accounts are read. */
const MOST_ASKERS = 20;

/** Part of the name that a guest goes by, so it's short. Two players who had the same would share a game. */
function freeSyncId(server: GameServer): string {
  for (;;) {
    const id = String(randomInt(10_000_000, 100_000_000));
    if (server.table<Player>('players').having('syncId', id).length === 0) return id;
  }
}

/** Notes what has changed in an account. */
export function keepPlayer(server: GameServer, player: Player): void {
  server.table<Player>('players').set(player.qvId, player);
}

/** People have few. */
const MOST_LOGINS = 20;

/** From now on, this login leads to the account. */
export function addLogin(server: GameServer, player: Player, login: string): void {
  if (player.logins.length === MOST_LOGINS) throw new Refusal();
  player.logins.push(login);
  server.table<string>('logins').set(login, player.qvId);
}

/** All accounts that were asked for with this tracking id, the oldest first. */
function playersOfGame(server: GameServer, trackingId: string): Player[] {
  return server
    .table<string>('askers')
    .all(`${trackingId}/`)
    .flatMap((id) => playerBy(server, id) ?? [])
    .filter((one) => one.trackingId === trackingId)
    .sort((a, b) => a.created - b.created);
}

/**
 * The account that this game has asked for on this device, if it has. Players show their tracking id to others: where the
 * device is unknown, nobody gets an account by it that somebody plays with.
 */
export function playerOfGame(server: GameServer, trackingId: string, deviceId: string): Player | undefined {
  return playersOfGame(server, trackingId).find((one) => (one.deviceId ? one.deviceId === deviceId : one.isUnused));
}

/** Whose tracking id it is. Whoever has asked for an account with it since has read it somewhere. */
export const ownerOf = (server: GameServer, trackingId: string): Player | undefined =>
  playersOfGame(server, trackingId)[0];

export function playerOfLogin(server: GameServer, login: string): Player | undefined {
  return playerBy(server, server.table<string>('logins').get(login));
}

export const playerBy = (server: GameServer, id = '') => server.table<Player>('players').get(id);

/** Takes over what a game says about its player. What it leaves empty stays. */
export function updatePlayer(server: GameServer, player: Player, data: Data): void {
  for (const name of details) if (data[name]) player.details[name] = textOf(data[name]);
  player.deviceId ||= textOf(data.deviceId);
  player.isPayer ||= data.isPayer === '1';
  player.lastUpdate = server.second();
  keepPlayer(server, player);
}

/** The account as the game reads it. */
export function writePlayer({ qvId, created, lastUpdate, isPayer, syncId, details }: Player): string {
  const { email, chosenEmail, name, chosenName, gender } = details;
  const fields = [qvId, created, lastUpdate, isPayer ? 1 : 0, syncId, '', '', email, chosenEmail, name, chosenName];
  return [...fields, gender, ''].map((field = '') => `${field}`.replaceAll('^', ' ')).join('^');
}
