import { NO_ACCOUNT } from '../../wire/refusals.ts';
import type { Data } from '../../wire/signing.ts';
import { joinMemberships } from '../clubs/membership.ts';
import { emptyWallet, joinGames } from '../games.ts';
import { deletionOf, joinRequests } from '../help/dataRequests.ts';
import { joinTickets } from '../help/tickets.ts';
import { type GameServer, Refusal } from '../index.ts';
import {
  addLogin,
  keepPlayer,
  newPlayer,
  type Player,
  playerBy,
  playerOf,
  playerOfGame,
  playerOfLogin,
  updatePlayer,
  writePlayer,
} from '../players.ts';
import { isTokenOf } from '../social.ts';
import { partOfId, textOf } from '../values.ts';

/** Tells the server's time, which every reply carries. */
export function ping() {
  return {};
}

/** Gives a new player an account, and one who logs in with a social network the account that belongs to it. */
export function login2(data: Data, server: GameServer) {
  const isKnown = playerBy(server, `${data.refId}`) !== undefined;
  const player = isKnown ? playerOf(server, data.refId, data.gi) : welcome(data, server);
  updatePlayer(server, player, data);

  const login = loginOf(data, server);
  const owner = login && playerOfLogin(server, login);
  if (login && !owner) addLogin(server, player, login);
  const older = owner && owner.qvId !== player.qvId ? owner : undefined;
  if (older && player.logins.length === 0) {
    joinGames(server, player, older);
    joinMemberships(server, player.qvId, older.qvId);
    joinTickets(server, player.qvId, older);
    joinRequests(server, player.qvId, older.qvId);
  }
  keepPlayer(server, player);

  return {
    user: writePlayer(player),
    xid: player.xpromoId,
    gpsid: player.gpsid,
    xh: player.xpromoHash,
    gi: player.hash,
    agi: older ? older.hash : '',
    additionalUser: older ? writePlayer(older) : '',
  };
}

/** Gives an account to a game that has none, or none any more. */
function welcome(data: Data, server: GameServer): Player {
  const deletion = data.refId ? deletionOf(server, data.gi) : undefined;
  if (deletion) throw new Refusal({ e: NO_ACCOUNT, deletion: deletion.id });
  const [trackingId, deviceId] = [partOfId(textOf(data.trackingRefId)), textOf(data.deviceId)];
  // A game that never got its answer asks again, and isn't to get a second account.
  const known = playerOfGame(server, trackingId, deviceId);
  if (known) return known;
  const player = newPlayer(server, trackingId, deviceId);
  if (data.refId) emptyWallet(server, player);
  return player;
}

/** Names the player as a social network does. Apple's answer carries no proof. */
function loginOf({ lt, fbid, fbAccessToken, appleid }: Data, server: GameServer): string | undefined {
  if (lt === '1' && isTokenOf(server, fbid, fbAccessToken)) return `facebook ${fbid}`;
  if (lt === '3' && appleid) return `apple ${textOf(appleid)}`;
}

export function updateChosen2(data: Data, server: GameServer) {
  updatePlayer(server, playerOf(server, data.refId, data.gi), data);
  return {};
}

export const markPayer2 = updateChosen2;

/** The player goes on with another account's state. */
export function updateSyncId(data: Data, server: GameServer) {
  playerOf(server, data.refId, data.gi);
  return {};
}
