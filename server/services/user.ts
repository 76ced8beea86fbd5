import type { Data } from '../../wire/signing.ts';
import { joinGames } from '../games.ts';
import type { GameServer } from '../index.ts';
import { newPlayer, type Player, playerOf, updatePlayer, writePlayer } from '../players.ts';
import { isTokenOf } from '../social.ts';

/** Tells the server's time, which every reply carries. */
export function ping() {
  return {};
}

/** Gives a new player an account, and one who logs in with a social network the account that belongs to it. */
export function login2(data: Data, server: GameServer) {
  const players = Object.values(server.table<Player>('players'));
  const [trackingId, deviceId] = [`${data.trackingRefId}`, `${data.deviceId}`];
  // A game that never got its answer asks again, and isn't to get a second account.
  const asking = players.find((one) => one.trackingId === trackingId && ['', deviceId].includes(one.deviceId));
  const player = data.refId
    ? playerOf(server, data.refId, data.gi)
    : (asking ?? newPlayer(server, trackingId, deviceId));
  updatePlayer(server, player, data);

  const login = loginOf(data, server);
  const owner = login && players.find(({ logins }) => logins.includes(login));
  if (login && !owner) player.logins.push(login);
  const older = owner && owner !== player ? owner : undefined;
  if (older && player.logins.length === 0) joinGames(server, player, older);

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

/** Names the player as a social network does. Apple's answer carries no proof. */
function loginOf({ lt, fbid, fbAccessToken, appleid }: Data, server: GameServer): string | undefined {
  if (lt === '1' && isTokenOf(server, fbid, fbAccessToken)) return `facebook ${fbid}`;
  if (lt === '3' && appleid) return `apple ${appleid}`;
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
