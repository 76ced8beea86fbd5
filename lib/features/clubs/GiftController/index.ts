/** Hints that members of a club ask for and give each other: what this phone knows of them, and how it hears and tells. */
export {
  handleGiftClaimAction,
  handleGiftExpiryFromChat,
  handleSystemMessage,
  loadData,
} from './messages.ts';
export { askForGift, giveGift, handleNativeCall } from './native.ts';
export {
  activeGiftRequests,
  canHelp,
  changes,
  checkAndExpireGiftRequests,
  findAsked,
  findRequest,
  isFull,
  isOwn,
  noteHelp,
} from './state.ts';
