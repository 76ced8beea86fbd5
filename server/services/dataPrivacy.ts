import { playerHash } from '../../wire/playerHash.ts';
import type { Data } from '../../wire/signing.ts';
import * as requests from '../help/dataRequests.ts';
import { type GameServer, type More, Refusal } from '../index.ts';
import { type Player, playerOf } from '../players.ts';
import { intOf } from '../values.ts';

/** Players ask for themselves alone. */
function find(data: Data, server: GameServer, more: More): Player {
  check(data, more);
  return playerOf(server, data.pi, data.gi);
}

function check({ hash, rid }: Data, { settings }: More): void {
  if (hash !== playerHash(`${rid}`, settings)) throw new Refusal();
}

/** When the request has left the phone, by the phone's clock. */
const leftAt = ({ hTs }: Data) => intOf(hTs);

export function createDataRetrievalRequest(data: Data, server: GameServer, more: More) {
  return { uuid: requests.openRequest(server, find(data, server, more).qvId, 'data_request', leftAt(data)).id };
}

export function createDataDeletionRequest(data: Data, server: GameServer, more: More) {
  return { uuid: requests.openRequest(server, find(data, server, more).qvId, 'data_deletion', leftAt(data)).id };
}

/** For a week, the player may change their mind. */
export function cancelDataDeletionRequest(data: Data, server: GameServer, more: More) {
  const { qvId } = find(data, server, more);
  const request = requests.requestBy(server, data.rqid);
  if (request?.playerId !== qvId || request.type !== 'data_deletion' || request.status === 'success') {
    throw new Refusal();
  }
  requests.cancel(server, request, leftAt(data));
  return { uuid: request.id };
}

export function getStatusForRequestID(data: Data, server: GameServer, more: More) {
  check(data, more);
  const request = requests.requestBy(server, data.rqid);
  if (!request) throw new Refusal();
  const isOwn =
    requests.isFormerPlayer(request, data.gi) || playerOf(server, data.pi, data.gi).qvId === request.playerId;
  if (!isOwn) throw new Refusal();
  const { type: requestType, status, updatedAt } = request;
  return { d: JSON.stringify({ requestType, status, ua: updatedAt * 1000 }) };
}

/** The deletions that may still be cancelled. */
export function getUserOpenRequests(data: Data, server: GameServer, more: More) {
  const all = requests.requestsOf(server, find(data, server, more).qvId);
  const open = all.filter(({ status, type }) => type === 'data_deletion' && status === 'requested');
  return { d: JSON.stringify(open.map(({ id: rqid }) => ({ rqid }))) };
}
