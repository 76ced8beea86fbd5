import { int, listOf, message, type Of, text } from '../protobuf.ts';

const Response = message({
  /** The giver's. */
  id: [1, text],
});

/** Somebody asks their club for gifts. Times are unix seconds. */
export const GiftRequest = message({
  at: [1, int],
  /** Together with who asks for what, this tells one request from another. */
  expiryAt: [2, int],
  /** The details of the message that asked. */
  msg: [3, text],
  /** "team". */
  category: [4, text],
  giftType: [5, text],
  /** The player who asks. */
  from: [6, text],
  /** How many gifts are wanted. */
  maxGifts: [7, int],
  responses: [8, listOf(Response)],
});
export type GiftRequest = Of<typeof GiftRequest>;

/** The open requests, as kept on the device in "Gifts.pb". */
export const ActiveGiftRequests = message({
  /** Of others, whom the player can still help. */
  canSend: [1, listOf(GiftRequest)],
  /** The player's own. */
  canReceive: [2, listOf(GiftRequest)],
});
export type ActiveGiftRequests = Of<typeof ActiveGiftRequests>;
