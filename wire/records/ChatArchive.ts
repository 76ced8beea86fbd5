import { int, listOf, message, type Of, text, unchanging } from '../protobuf.ts';

export const ChatMessage = message({
  /** When it was filed, in unix seconds on the device's clock. */
  messageAt: [1, int],
  /** Some say something to the game: "sys:team:jt:…". */
  messageText: [2, text],
  /** The sender's id. */
  messageFrom: [3, text],
});
export type ChatMessage = Of<typeof ChatMessage>;

export const ChatHistory = message({
  /** A player's id, or a group's: "t_" and the club's id. */
  contact: [1, text],
  /** The newest first. */
  messages: [2, listOf(unchanging(ChatMessage))],
  lastMessageAt: [3, int],
  /** The number of the last message that the app has delivered: none of them is filed twice. */
  lastNumber: [4, int],
});
export type ChatHistory = Of<typeof ChatHistory>;

/** All conversations, as kept on the device in "ChatArchives.pb". */
export const ChatArchive = message({
  history: [1, listOf(ChatHistory)],
});
export type ChatArchive = Of<typeof ChatArchive>;
