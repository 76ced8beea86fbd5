import type { Data } from '../../wire/signing.ts';
import { hasHints } from '../clubs/gifts.ts';
import { type Push, push, register, take } from '../clubs/pushes.ts';
import { clubOf, memberOf, membersOf } from '../clubs/records.ts';
import { type GameServer, Refusal } from '../index.ts';
import { playerOf } from '../players.ts';
import { textOf } from '../values.ts';

/** The name under which one of the player's apps asks for news. */
export function updateFirebaseId({ pi, gi, firebaseId }: Data, server: GameServer) {
  if (!/^[\w-]{8,64}$/.test(textOf(firebaseId))) throw new Refusal();
  register(server, playerOf(server, pi, gi).qvId, textOf(firebaseId));
  return {};
}

/**
 * Members of one club reach each other, and nobody else. What they read is the servers' own. These tell of hints by
 * themselves: the game that gave the last one may be closed, and another one of its player's hears of it later.
 */
export function sendPushNotif({ pi, gi, syncId, notifType }: Data, server: GameServer) {
  const { qvId } = playerOf(server, pi, gi);
  const club = clubOf(server, qvId);
  const me = club && memberOf(server, club, qvId);
  if (!me) throw new Refusal();
  if (notifType === 'gift_receive_notif') return {};
  const named = new Set(`${syncId}`.split(':'));
  for (const { id } of membersOf(server, club)) {
    if (id === qvId || !named.has(id)) continue;
    push(server, id, { about: 'chat', from: [qvId], name: me.name, picture: me.picture, text: '' });
  }
  return {};
}

/** For the app: what it is to show. */
export function read({ pi, gi, firebaseId }: Data, server: GameServer) {
  const { qvId } = playerOf(server, pi, gi);
  // They may have taken their hints before the app has asked.
  const isTrue = ({ about }: Push) => about !== 'gift' || hasHints(server, qvId, clubOf(server, qvId)?.id);
  return { pushes: JSON.stringify(take(server, qvId, textOf(firebaseId)).filter(isTrue)) };
}
