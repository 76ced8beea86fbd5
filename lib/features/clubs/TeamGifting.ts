import type { GiftRequest } from '../../../wire/records/ActiveGiftRequests.ts';
import * as Util from '../../core/Util/index.ts';
import * as GiftController from './GiftController/index.ts';
import * as TeamConfig from './TeamConfig.ts';
import * as TeamController from './TeamController/index.ts';

/* The club's rules for hints. Each of the player's three buttons tells whether it has done something. */

/** Asks the player's club for hints. */
export function canAskForGift(): boolean {
  const now = Util.getCurrentTimestamp();
  const {
    giftCurInventory,
    giftInventoryLimit,
    giftRequestCoolDown,
    giftRequestExpiry,
    giftType,
    nextGiftRequestAt,
    numGiftsPerRequest,
  } = TeamConfig.config.peek();
  if (now < nextGiftRequestAt) return false;
  if (giftInventoryLimit >= 1 && giftCurInventory >= giftInventoryLimit) {
    Util.showToastMiddle('Oops! Your Hint inventory is Full!');
    return false;
  }
  GiftController.askForGift('team', giftType, now + giftRequestExpiry, numGiftsPerRequest);
  // The club may hear it much later.
  setNextRequest(now + giftRequestCoolDown);
  return true;
}

/** Gives a hint to a member. */
export function canSendGift(gift: string, from: string, expiry: number): boolean {
  const request = GiftController.findRequest('team', gift, from, expiry);
  if (!request || !GiftController.canHelp(request)) return false;
  GiftController.noteHelp(request);
  GiftController.giveGift('team', gift, from, expiry);
  return true;
}

/** The player takes the hints that they got. The app around the game has them ready. */
export function claimGiftReceived(gift: string, from: string, expiry: number): boolean {
  const request = GiftController.findRequest('team', gift, from, expiry);
  if (!request || !GiftController.isOwn(request) || !GiftController.isFull(request)) return false;
  GiftController.handleGiftClaimAction(request);
  TeamController.makeNativeCall({ a: 'giftClaim', gift, count: 1, expiry });
  const { giftCurInventory } = TeamConfig.config.peek();
  TeamConfig.change({ giftCurInventory: giftCurInventory + request.maxGifts });
  return true;
}

/** The club has heard the player's request, maybe from another device and a while ago: the next one has to wait. */
export function updateTeamGiftData({ at, expiryAt }: GiftRequest): void {
  const { giftRequestCoolDown, giftRequestExpiry, nextGiftRequestAt } = TeamConfig.config.peek();
  const askedAt = Math.min(at, expiryAt - giftRequestExpiry);
  const nextRequestAt = Math.max(nextGiftRequestAt, askedAt + giftRequestCoolDown);
  setNextRequest(nextRequestAt);
  TeamController.makeNativeCall({ a: 'giftRequest', nextRequestAt });
}

/** When the player may ask again. */
export function setNextRequest(nextGiftRequestAt: number): void {
  if (TeamConfig.config.peek().nextGiftRequestAt !== nextGiftRequestAt) TeamConfig.change({ nextGiftRequestAt });
}
