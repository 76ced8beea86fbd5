import { int, listOf, message, type Of, text } from '../protobuf.ts';

/** A friend from a linked social network. */
export const Contact = message({
  /** The player's own id in that network. */
  userQvId: [1, text],
  /** The friend's. */
  qvId: [2, text],
  syncId: [3, text],
  name: [4, text],
  picId: [5, text],
  network: [6, int],
  createdAt: [7, int],
  lastUpdatedAt: [8, int],
  lastOnline: [9, int],
});
export type Contact = Of<typeof Contact>;

/** All friends, as kept on the device in "contacts.pb". */
export const ContactList = message({
  lastFetchAt: [1, int],
  contacts: [2, listOf(Contact)],
});
export type ContactList = Of<typeof ContactList>;
