import type { GiftRequest } from '../../../../wire/records/ActiveGiftRequests.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ChatController from '../ChatController.ts';
import * as PushNotifController from '../PushNotifController.ts';
import * as TeamController from '../TeamController/index.ts';
import * as TeamGifting from '../TeamGifting.ts';
import {
  activeGiftRequests,
  findAsked,
  findRequest,
  hasHelped,
  isFull,
  isOwn,
  keep,
  loadRecord,
  readRequest,
  remove,
  saveData,
} from './state.ts';

/*
 * Players ask their club for gifts, and each of the others can give one. Requests and gifts are messages of the chat, as
 * `wire/chat.ts` describes them. Each phone keeps the open requests.
 */

/** A note in the player's own chat, which nobody sees: without it, a lost file would bring the request back. */
const CLAIM = 'claim';

export function loadData(): void {
  if (!loadRecord()) recall();
}

/** The file is lost. What its requests have come from still stands in the chat. */
function recall(): void {
  const messages = ChatController.getChatHistoryForContact(TeamController.getTeamGroupId())?.messages ?? [];
  for (const { messageAt, messageFrom, messageText } of [...messages].reverse()) {
    const { category, action = '', details = '' } = ChatController.readSystemMessage(messageText) ?? {};
    if (category !== 'gift') continue;
    enter(action, details, messageFrom, messageAt);
    if (action === CLAIM) keep((request) => request.msg !== details);
  }
}

/** A message about gifts has arrived. */
export function handleSystemMessage(action: string, details: string, sender: string): void {
  const at = Util.getCurrentTimestamp();
  const request = enter(action, details, sender, at);
  if (!request) return;
  saveData();
  if (sender !== Config.refId) return;
  if (action === 'ask' && request.category === 'team') TeamGifting.updateTeamGiftData(request);
  // The last one tells who asked.
  if (action === 'give' && isFull(request)) {
    PushNotifController.sendPushNotif({
      syncId: request.from,
      message: `${request.category}/${request.giftType}`,
      sender: request.responses.map(({ id }) => id).join(':'),
      notifType: 'gift_receive_notif',
    });
  }
}

/** Takes over what a message says, and answers the request that it has changed. Nobody asks or gives in another's name. */
function enter(action: string, details: string, sender: string, at: number): GiftRequest | undefined {
  const fields = details.split('/');
  if (fields.length < 5 || fields[2] !== sender) return undefined;
  if (action === 'ask') return processAsk(details, at);
  if (action === 'give') return processGive(details);
}

function processAsk(details: string, at: number): GiftRequest | undefined {
  const request = readRequest(details, at);
  if (request.expiryAt <= 0 || request.maxGifts <= 0) return undefined;
  // The chat brings it again when its own file was lost.
  if ((!isOwn(request) && request.expiryAt < at) || findAsked(details)) return undefined;
  activeGiftRequests[isOwn(request) ? 'canReceive' : 'canSend'].push(request);
  return request;
}

function processGive(details: string): GiftRequest | undefined {
  const [category = '', gift = '', giver = '', expiry, asker = ''] = details.split('/');
  const request = findRequest(category, gift, asker, Util.safeInt(expiry));
  if (!request) return undefined;
  const isKnown = hasHelped(request, giver);
  if (isOwn(request) && (isKnown || isFull(request))) return undefined;
  if (!isKnown) request.responses.push({ id: giver });
  // Nobody gives twice, or more than was asked for. The player's own gift has been noted before it came.
  const others = request.responses.filter(({ id }) => id !== Config.refId);
  if (!isOwn(request) && (giver === Config.refId || others.length >= request.maxGifts)) remove(request);
  return request;
}

/** The player has got what they had asked for. */
export function handleGiftClaimAction(request: GiftRequest): void {
  remove(request);
  saveData();
  const note = ChatController.getSystemMessage('gift', CLAIM, request.msg);
  ChatController.addMessage(request.from, note, TeamController.getTeamGroupId());
}

/** A message has dropped out of the chat. */
export function handleGiftExpiryFromChat(action: string, details: string): void {
  const request = action === 'ask' && findAsked(details);
  if (!request) return;
  remove(request);
  saveData();
}
