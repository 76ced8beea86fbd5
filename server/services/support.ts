import type { Data } from '../../wire/signing.ts';
import { isWish, LONGEST_MESSAGE } from '../../wire/support.ts';
import { suggest } from '../help/bot.ts';
import * as tickets from '../help/tickets.ts';
import type { GameServer, More } from '../index.ts';
import { playerOf } from '../players.ts';
import { textOf } from '../values.ts';

/** A first question: the bot may know help. */
export function SupportChatV1(data: Data, server: GameServer, more: More) {
  const question = textOf(data.msg, LONGEST_MESSAGE);
  if (isWish(question)) return SupportMailV1(data, server, more);
  playerOf(server, data.pi, data.gi);
  const { intent, suggestion } = suggest(question);
  return { b: JSON.stringify({ messages: [{ value: suggestion }] }), i: intent };
}

/** The bot's help was none. */
export function SupportMailV1(data: Data, server: GameServer, { picture }: More) {
  const player = playerOf(server, data.pi, data.gi);
  return { fd: tickets.writeTicket(tickets.openTicket(server, player, data, picture)) };
}

/** Adds to a ticket. Where there is none any more, the message opens one. */
export function SupportNoteV1(data: Data, server: GameServer, more: More): Record<string, string> {
  const ticket = tickets.ticketBy(server, playerOf(server, data.pi, data.gi), data.ticketId);
  if (!ticket) return SupportMailV1(data, server, more);
  const note = tickets.addNote(server, ticket, data, more.picture);
  return { fn: JSON.stringify(tickets.noteFor(ticket, note, more.settings)) };
}

export const SupportNoteChatV1 = SupportNoteV1;

/** All that was written since the question, and what the support desk has answered to those before. */
export function SupportFetchV1(data: Data, server: GameServer, { settings }: More) {
  const player = playerOf(server, data.pi, data.gi);
  const ticket = tickets.ticketBy(server, player, data.ticketId);
  if (!ticket) return { fc: '[]' };
  const notes = tickets.ticketsOf(server, player.qvId).flatMap((one) => {
    tickets.takeAnswer(server, one);
    const told = one.notes.filter(({ isPlayers }) => one.id === ticket.id || !isPlayers);
    return told.map((note) => tickets.noteFor(one, note, settings));
  });
  notes.sort((a, b) => a.created_at.localeCompare(b.created_at));
  return { fc: JSON.stringify(notes) };
}

export function Feedback(data: Data, server: GameServer) {
  tickets.keepFeedback(server, playerOf(server, data.pi, data.gi), data.message);
  return {};
}
