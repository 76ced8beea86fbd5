import { every } from '../../../platform/clock.ts';
import { askServers } from '../../askServers.ts';
import { idOf } from '../../device.ts';
import type { Host } from '../../index.ts';
import { savedPlayer } from '../../savedGame.ts';
import { mayDisturb } from '../gamePages.ts';
import { getClubId } from './chat.ts';

interface Push {
  about: 'chat' | 'gift';
  name: string;
  picture: string;
  text: string;
}

/** In milliseconds. */
const INTERVAL = 10_000;

/**
 * Asks for what others have sent to the player while nobody thinks about a puzzle. Of a message in the chat it only tells
 * that it is there: the chat shows it.
 */
export function listen(host: Host, onChat: () => unknown, onGift: (push: Push) => void): void {
  /** Whom the servers know under the token. */
  let known = '';
  const ask = async () => {
    const { qvId, syncId } = savedPlayer();
    if (!getClubId() || !qvId || globalThis.document?.hidden || !mayDisturb()) return;
    // Under this name, the servers keep what is sent to this device.
    const firebaseId = idOf('push');
    if (known !== qvId) host.send({ route: 'push_notif', action: 'updateFirebaseId', firebaseId, syncId });
    known = qvId;
    const reply = await askServers('push_notif', 'read', { firebaseId });
    const pushes: Push[] = JSON.parse(reply?.data.pushes ?? '[]');
    if (pushes.some(({ about }) => about === 'chat')) onChat();
    const gift = pushes.findLast(({ about }) => about === 'gift');
    if (gift) onGift(gift);
  };
  every(INTERVAL, ask);
}
