import { signal } from '@preact/signals';
import type { FieldsOf, Heard, Said } from '../../../platform/contractTypes.ts';
import { int, layout, may, must, text } from '../../../platform/record.ts';
import { ActiveGiftRequests, GiftRequest } from '../../../wire/records/ActiveGiftRequests.ts';
import * as Config from '../../core/Config.ts';
import * as Log from '../../core/Log.ts';
import { ProtoBufStorage } from '../../core/storage/ProtoBufStorage.ts';
import * as Util from '../../core/Util/index.ts';
import * as ChatController from './ChatController.ts';
import * as PushNotifController from './PushNotifController.ts';
import { writeRecord } from './records.ts';
import * as TeamController from './TeamController/index.ts';
import * as TeamGifting from './TeamGifting.ts';

/*
 * Players ask their club for gifts, and each of the others can give one. Requests and gifts are messages of the chat, as
 * `wire/chat.ts` describes them. Each phone keeps the open requests.
 */

const FILE = 'Gifts.pb';
/** A note in the player's own chat, which nobody sees: without it, a lost file would bring the request back. */
const CLAIM = 'claim';

export let activeGiftRequests = ActiveGiftRequests.create();
/** Counts on whenever a request has come, gone or changed. */
export const changes = signal(0);

export function loadData(): void {
  const kept = new ProtoBufStorage(FILE).readRecord(ActiveGiftRequests);
  activeGiftRequests = kept ?? ActiveGiftRequests.create();
  if (!kept) recall();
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

function saveData(): void {
  writeRecord(FILE, ActiveGiftRequests, activeGiftRequests);
  changes.value++;
}

const askMessage = layout({
  category: may('category', text),
  gift: may('gift', text),
  expiry: must('expiry', int),
  numGifts: must('numGifts', int),
} satisfies FieldsOf<Said<'gift'>>);
const giveMessage = layout({
  category: may('category', text),
  gift: may('gift', text),
  from: must('from', text),
  expiry: must('expiry', int),
} satisfies FieldsOf<Said<'gift'>>);

/** The app around the game can ask and give for the player. */
export function handleNativeCall(message: Heard<'gift'>): void {
  if (message.action === 'ask') {
    const { category, gift, expiry, numGifts } = askMessage.read(message);
    askForGift(category, gift, expiry, numGifts);
  } else if (message.action === 'give') {
    const { category, gift, from, expiry } = giveMessage.read(message);
    giveGift(category, gift, from, expiry);
  } else Log.d('gift: Case of no matches for action');
}

export function askForGift(category: string, gift: string, expiry: number, numGifts: number): void {
  send('ask', [category, gift, Config.refId, expiry, numGifts]);
}

export function giveGift(category: string, gift: string, from: string, expiry: number): void {
  send('give', [category, gift, Config.refId, expiry, from]);
}

function send(action: string, fields: unknown[]): void {
  ChatController.sendSystemMessageToGroup('gift', action, fields.join('/'));
}

/** A message about gifts has arrived. */
export function handleSystemMessage(action: string, details: string, sender: string): void {
  const at = Util.getCurrentTimestamp();
  const request = enter(action, details, sender, at);
  if (!request) return;
  saveData();
  if (sender !== Config.refId) return;
  if (action === 'ask' && request.category === 'team') TeamGifting.updateTeamGiftData(at);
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
  const [category = '', giftType = '', from = '', ...numbers] = details.split('/');
  const [expiryAt, maxGifts] = numbers.map(Util.safeInt) as [number, number];
  if (expiryAt <= 0 || maxGifts <= 0) return undefined;
  const isOwn = from === Config.refId;
  // The chat brings it again when its own file was lost.
  if ((!isOwn && expiryAt < at) || findAsked(details)) return undefined;
  const request = GiftRequest.create({ at, expiryAt, msg: details, category, giftType, from, maxGifts });
  activeGiftRequests[isOwn ? 'canReceive' : 'canSend'].push(request);
  return request;
}

function processGive(details: string): GiftRequest | undefined {
  const [category = '', gift = '', giver = '', expiry, asker = ''] = details.split('/');
  const request = findRequest(category, gift, asker, Util.safeInt(expiry));
  if (!request || isFull(request) || request.responses.some(({ id }) => id === giver)) return undefined;
  request.responses.push({ id: giver });
  // Nobody gives twice, or more than was asked for.
  if (asker !== Config.refId && (giver === Config.refId || isFull(request))) remove(request);
  return request;
}

export const isFull = ({ maxGifts, responses }: GiftRequest): boolean => responses.length >= maxGifts;

/** The open request for which a message has asked. */
export function findAsked(details: string): GiftRequest | undefined {
  const [category = '', gift = '', from = '', expiry] = details.split('/');
  return findRequest(category, gift, from, Util.safeInt(expiry));
}

/** An open request: one of the player's own, or one that they can still help with. */
export function findRequest(category: string, gift: string, from: string, expiry: number): GiftRequest | undefined {
  const { canReceive, canSend } = activeGiftRequests;
  return (from === Config.refId ? canReceive : canSend).find(
    (request) =>
      request.category === category &&
      request.giftType === gift &&
      request.from === from &&
      request.expiryAt === expiry,
  );
}

function remove(request: GiftRequest): void {
  keep((other) => other !== request);
}

function keep(isKept: (request: GiftRequest) => boolean): boolean {
  const { canReceive, canSend } = activeGiftRequests;
  activeGiftRequests = { canReceive: canReceive.filter(isKept), canSend: canSend.filter(isKept) };
  return activeGiftRequests.canReceive.length < canReceive.length || activeGiftRequests.canSend.length < canSend.length;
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

/** Each second. A full request waits until the player takes what they got. */
export function checkAndExpireGiftRequests(now: number): void {
  const isOpen = (request: GiftRequest) => request.expiryAt > now || (request.from === Config.refId && isFull(request));
  if (keep(isOpen)) saveData();
}
