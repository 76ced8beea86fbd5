import { signal } from '@preact/signals';
import { int, layout, may, must, type Section, text } from '../../../platform/record.ts';
import { ActiveGiftRequests, GiftRequest } from '../../../wire/records/ActiveGiftRequests.ts';
import * as Config from '../../core/Config.ts';
import * as Log from '../../core/Log.ts';
import * as Util from '../../core/Util/index.ts';
import * as PushNotifController from '../help/PushNotifController.ts';
import * as ChatController from './ChatController.ts';
import { readRecord, writeRecord } from './records.ts';
import * as TeamGifting from './TeamGifting.ts';

/*
 * Players ask their club for gifts, and each of the others can give one. Requests and gifts are messages of the chat, with
 * five fields between slashes: category, gift, who writes, when the request ends, and then for a request how many gifts,
 * for a gift who gets it. No server knows of them; each phone keeps the open ones.
 */

const FILE = 'Gifts.pb';

export let activeGiftRequests = ActiveGiftRequests.create();
/** Counts on whenever a request has come, gone or changed. */
export const changes = signal(0);

export function loadData(): void {
  activeGiftRequests = readRecord(FILE, ActiveGiftRequests);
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
});
const giveMessage = layout({
  category: may('category', text),
  gift: may('gift', text),
  from: must('from', text),
  expiry: must('expiry', int),
});

/** The app around the game can ask and give for the player. */
export function handleNativeCall(message: Section): void {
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

/** A message about gifts has arrived. Nobody asks or gives in another's name. */
export function handleSystemMessage(action: string, details: string, sender: string): void {
  const fields = details.split('/');
  if (fields.length < 5 || fields[2] !== sender) return;
  if (action === 'ask') processAsk(details);
  else if (action === 'give') processGive(details);
}

function processAsk(details: string): void {
  const [category = '', giftType = '', from = '', ...numbers] = details.split('/');
  const [expiryAt, maxGifts] = numbers.map(Util.safeInt) as [number, number];
  if (expiryAt <= 0 || maxGifts <= 0) return;
  const at = Util.getCurrentTimestamp();
  const isOwn = from === Config.refId;
  // The chat brings it again when its own file was lost.
  if ((!isOwn && expiryAt < at) || findRequest(category, giftType, from, expiryAt)) return;
  const request = GiftRequest.create({ at, expiryAt, msg: details, category, giftType, from, maxGifts });
  activeGiftRequests[isOwn ? 'canReceive' : 'canSend'].push(request);
  saveData();
  if (isOwn && category === 'team') TeamGifting.updateTeamGiftData(at);
}

function processGive(details: string): void {
  const [category = '', gift = '', giver = '', expiry, asker = ''] = details.split('/');
  const request = findRequest(category, gift, asker, Util.safeInt(expiry));
  if (!request || request.responses.some(({ id }) => id === giver)) return;
  const isFull = request.responses.length >= request.maxGifts;
  if (!isFull) request.responses.push({ id: giver });
  // The last one tells who asked.
  if (giver === Config.refId && !isFull && request.responses.length === request.maxGifts) {
    const sender = request.responses.map(({ id }) => id).join(':');
    PushNotifController.sendPushNotif({
      syncId: asker,
      message: `${category}/${gift}`,
      sender,
      notifType: 'gift_receive_notif',
    });
  }
  // Nobody gives twice, or more than was asked for.
  const isDone = giver === Config.refId || request.responses.length >= request.maxGifts;
  if (asker !== Config.refId && isDone) remove(request);
  saveData();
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
}

/** A message has dropped out of the chat. */
export function handleGiftExpiryFromChat(action: string, details: string): void {
  const [category = '', gift = '', from = '', expiry] = details.split('/');
  const request = action === 'ask' && findRequest(category, gift, from, Util.safeInt(expiry));
  if (!request) return;
  remove(request);
  saveData();
}

/** Each second. A full request waits until the player takes what they got. */
export function checkAndExpireGiftRequests(now: number): void {
  const isOpen = ({ expiryAt, from, maxGifts, responses }: GiftRequest) =>
    expiryAt > now || (from === Config.refId && responses.length >= maxGifts);
  if (keep(isOpen)) saveData();
}
