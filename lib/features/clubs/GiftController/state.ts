import { signal } from '@preact/signals';
import { ActiveGiftRequests, GiftRequest } from '../../../../wire/records/ActiveGiftRequests.ts';
import * as Config from '../../../core/Config.ts';
import { ProtoBufStorage } from '../../../core/storage/ProtoBufStorage.ts';
import * as Util from '../../../core/Util/index.ts';
import { writeRecord } from '../records.ts';

const FILE = 'Gifts.pb';

export let activeGiftRequests = ActiveGiftRequests.create();
/** Counts on whenever a request has come, gone or changed. */
export const changes = signal(0);

/** Tells whether there was a record. */
export function loadRecord(): boolean {
  const kept = new ProtoBufStorage(FILE).readRecord(ActiveGiftRequests);
  activeGiftRequests = kept ?? ActiveGiftRequests.create();
  return kept !== undefined;
}

export function saveData(): void {
  writeRecord(FILE, ActiveGiftRequests, activeGiftRequests);
  changes.value++;
}

/** Puts these requests in the place of all others. */
export function replaceAll(requests: GiftRequest[]): void {
  const next = { canSend: requests.filter((request) => !isOwn(request)), canReceive: requests.filter(isOwn) };
  if (JSON.stringify(next) === JSON.stringify(activeGiftRequests)) return;
  activeGiftRequests = next;
  saveData();
}

/** What a message asks for, by its details. */
export function readRequest(details: string, at: number): GiftRequest {
  const [category = '', giftType = '', from = '', ...numbers] = details.split('/');
  const [expiryAt, maxGifts] = numbers.map(Util.safeInt) as [number, number];
  return GiftRequest.create({ at, expiryAt, msg: details, category, giftType, from, maxGifts });
}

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

export function remove(request: GiftRequest): void {
  keep((other) => other !== request);
}

/** Tells whether any had to go. */
export function keep(isKept: (request: GiftRequest) => boolean): boolean {
  const { canReceive, canSend } = activeGiftRequests;
  activeGiftRequests = { canSend: canSend.filter(isKept), canReceive: canReceive.filter(isKept) };
  return activeGiftRequests.canReceive.length < canReceive.length || activeGiftRequests.canSend.length < canSend.length;
}

/** Each second. */
export function checkAndExpireGiftRequests(now: number): void {
  if (keep((request) => isOpen(request, now))) saveData();
}

/** A full request waits until the player takes what they got. */
export function isOpen(request: GiftRequest, now: number): boolean {
  return request.expiryAt > now || (isOwn(request) && isFull(request));
}

export const isOwn = ({ from }: GiftRequest): boolean => from === Config.refId;
export const isFull = ({ maxGifts, responses }: GiftRequest): boolean => responses.length >= maxGifts;

export const hasHelped = ({ responses }: GiftRequest, id: string | null): boolean =>
  responses.some((response) => response.id === id);

/** Whether the player can give a hint for it. */
export const canHelp = (request: GiftRequest): boolean =>
  !isOwn(request) && !isFull(request) && !hasHelped(request, Config.refId);

/** The player has given a hint. It counts from now on, even if it waits for a network. */
export function noteHelp(request: GiftRequest): void {
  request.responses.push({ id: Config.refId ?? '' });
  saveData();
}
