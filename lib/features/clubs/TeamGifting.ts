import type { GiftRequest } from '../../../wire/records/ActiveGiftRequests.ts';
import * as Config from '../../core/Config.ts';
import * as Util from '../../core/Util/index.ts';
import * as GiftController from './GiftController.ts';
import * as TeamConfig from './TeamConfig.ts';
import * as TeamController from './TeamController/index.ts';

/* The club's rules for hints. Each of the player's three buttons tells whether it has done something. */

/** For so many seconds, what was sent may still come back through the chat. */
const PATIENCE = 60;

/** When the player last asked, and helped whom. A second tap does nothing. */
let askedAt = 0;
const helpedAt = new WeakMap<GiftRequest, number>();

/** The player asks their club for hints. */
export function canAskForGift(): boolean {
  const now = Util.getCurrentTimestamp();
  const { giftCurInventory, giftInventoryLimit, giftRequestExpiry, giftType, nextGiftRequestAt, numGiftsPerRequest } =
    TeamConfig.config.peek();
  if (now < nextGiftRequestAt || now < askedAt + PATIENCE) return false;
  if (giftInventoryLimit >= 1 && giftCurInventory >= giftInventoryLimit) {
    Util.showToastMiddle('Oops! Your Hint inventory is Full!');
    return false;
  }
  askedAt = now;
  GiftController.askForGift('team', giftType, now + giftRequestExpiry, numGiftsPerRequest);
  return true;
}

/** The player gives a hint. */
export function canSendGift(gift: string, from: string, expiry: number): boolean {
  const now = Util.getCurrentTimestamp();
  const request = GiftController.findRequest('team', gift, from, expiry);
  if (!request || isOwn(request) || GiftController.isFull(request)) return false;
  if (now < (helpedAt.get(request) ?? 0) + PATIENCE) return false;
  helpedAt.set(request, now);
  GiftController.giveGift('team', gift, from, expiry);
  return true;
}

/** The player takes the hints that they got. The app around the game has them ready. */
export function claimGiftReceived(gift: string, from: string, expiry: number): boolean {
  const request = GiftController.findRequest('team', gift, from, expiry);
  if (!request || !isOwn(request) || !GiftController.isFull(request)) return false;
  GiftController.handleGiftClaimAction(request);
  TeamController.makeNativeCall({ a: 'giftClaim', gift, count: 1 });
  const { giftCurInventory } = TeamConfig.config.peek();
  TeamConfig.change({ giftCurInventory: giftCurInventory + request.maxGifts });
  return true;
}

const isOwn = ({ from }: GiftRequest) => from === Config.refId;

/** The club has heard the player's request: the next one has to wait. */
export function updateTeamGiftData(time: number): void {
  askedAt = 0;
  const nextGiftRequestAt = time + TeamConfig.config.peek().giftRequestCoolDown;
  TeamConfig.change({ nextGiftRequestAt });
  TeamController.makeNativeCall({ a: 'giftRequest', nextRequestAt: nextGiftRequestAt });
}
