import { after, type Stop } from '../../../platform/clock.ts';
import type { Heard } from '../../../platform/contractTypes.ts';
import type { Section } from '../../../platform/record.ts';
import * as Config from '../../core/Config.ts';
import * as User from '../../core/identity/User/index.ts';
import * as Log from '../../core/Log.ts';
import { chatServer } from '../../core/requests/Controller.ts';
import * as TeamController from './TeamController/index.ts';

/*
 * Players hear of their club while they are elsewhere: by notifications that the servers send when another player's game
 * asks for it.
 */

let reqInProgress = false;
/** One message tells the others that there is talk; more would only annoy them. */
let canSendChatPushNotification = true;

/** The app tells under which name this device can be reached, and may have something sent itself. */
export function handleNativeCall(message: Heard<'push_notif'>): void {
  Log.d(`push_notif: handling message from native ${message.action}`);
  if (message.action === 'updateFirebaseId') syncFirebaseIDForNotifs(message);
  else if (message.action === 'sendPushNotif') sendPushNotif(message);
  else Log.d('push_notif: Case of no matches for action');
}

/** In milliseconds. */
const RETRY = 20_000;
let retry: Stop = () => {};

/** Until the servers know the name, nothing arrives here: they are told again when they couldn't be reached. */
async function syncFirebaseIDForNotifs(message: Section): Promise<void> {
  retry();
  const { firebaseId, syncId } = message;
  if (!firebaseId || !syncId) return;
  const hasArrived = !reqInProgress && (await request('updateFirebaseId', { syncId, firebaseId }));
  if (!hasArrived) retry = after(RETRY, () => syncFirebaseIDForNotifs(message));
}

/** `syncId` is who is to get it: one player, or several joined by ":". Answers whether it is on its way. */
export function sendPushNotif({ syncId, message, sender, notifType }: Section): boolean {
  return send('sendPushNotif', { syncId, message, sender, notifType });
}

/** Tells the others in a conversation, on their phones, that the player has written. */
export function processSendPushNotification({ contactId, ...push }: Section): void {
  if (contactId !== TeamController.getTeamGroupId()) {
    sendPushNotif(push);
    return;
  }
  const syncId = TeamController.getTeamMemberIDsAsString();
  if (syncId === undefined || !canSendChatPushNotification) return;
  // When nobody else is there yet, or another one is on its way, the next message calls them.
  canSendChatPushNotification = !sendPushNotif({ syncId, message: 'team', ...push });
}

/** One request at a time: what comes meanwhile is left out. */
function send(action: string, data: Section & { syncId: unknown }): boolean {
  if (reqInProgress || !data.syncId) return false;
  request(action, data);
  return true;
}

/** Answers whether the servers have heard it. */
async function request(action: string, data: Section): Promise<boolean> {
  reqInProgress = true;
  const [pi, gi] = [User.getQvId(), User.getGameUserInfoHash()];
  const reply = await chatServer().ask('push_notif', action, { gameId: `${Config.gid}`, ...data, pi, gi });
  reqInProgress = false;
  Log.d(`push_notif: ${action} ${reply?.success ? 'success' : 'failed'}`);
  return reply !== undefined;
}
