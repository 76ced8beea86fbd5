import { int, layout, type Of, optional, soft, text } from '../../../../platform/record.ts';

/* What the support keeps on the device and exchanges with the servers. What is damaged in it counts as missing. */

/** Who has written a message. Every other number is the id of somebody at the support desk, or of the player there. */
export const BOT = 0;
/** A line of the game's own. */
export const GAME = 1;
export const PLAYER = 2;

/** Stands for the id of a message that goes with a wish about the player's data until the servers have it. */
export const WISH = -1;

export const HelpMessage = layout({
  message: soft('message', text),
  /** 0 as long as the servers haven't given it one. */
  id: soft('id', int),
  userId: soft('user_id', int),
  createdAt: soft('created_at', optional(text)),
  /** Where the picture lies that is shown above the text. */
  image: soft('image', optional(text)),
});
export type HelpMessage = Of<typeof HelpMessage>;

export const HBData = layout({
  lastHelpBotOpen: soft('lastHelpBotOpen', optional(text)),
  /** How many messages the servers last had of the ticket. */
  lastConversationCount: soft('lastConversationCount', int),
});

/** What somebody wants from the support. The servers know more of it. */
export const Ticket = layout({
  ticketId: soft('id', int),
  /** The player's id at the support desk. */
  requesterId: soft('requester_id', int),
});
export type Ticket = Of<typeof Ticket>;

/** One message of a ticket, likewise. */
export const Note = layout({
  bodyText: soft('body_text', text),
  id: soft('id', int),
  userId: soft('user_id', int),
  ticketId: soft('ticket_id', int),
  createdAt: soft('created_at', optional(text)),
});

/** Who asks, and what about. All of it travels with each question. */
export const Support = layout({
  chosenName: soft('cn', text),
  chosenEmail: soft('ce', text),
  email: soft('email', text),
  message: soft('msg', text),
  issue: soft('issue', text),
  /** What players call their user id. */
  refId: soft('r', text),
  trackingRefId: soft('tr', text),
  qvid: soft('pi', text),
  client: soft('c', text, '0'),
  version: soft('v', text, '0'),
  gid: soft('g', text, '0'),
  os: soft('o', text),
  advertiserId: soft('a', text),
  countryCode: soft('cc', text),
  progress: soft('p', text),
  payerNonPayer: soft('pnp', text, '0'),
  deviceModel: soft('m', text),
  botIdentifiedIntent: soft('bi', text),
  /** What has happened in the game of late. */
  tracking: soft('t', text),
  ticketId: soft('ticketId', text),
  requesterId: soft('requesterId', text),
  gameInfoHash: soft('gi', text),
  createdAt: soft('createdAt', text),
});
export type Support = Of<typeof Support>;
