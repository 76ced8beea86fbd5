import { isMap, parseJson } from '../../../../../platform/record.ts';
import * as Log from '../../../../core/Log.ts';
import type { JsonResponse } from '../../../../core/requests/JsonResponse.ts';
import { processPendingRequest } from '../../data/requests.ts';
import * as MyDataApp from '../../MyDataApp.ts';
import { BOT, type HelpMessage, Note, WISH } from '../records.ts';
import { add, helpMessages, keep, takeForSent, tell, trackQuestion } from './conversation.ts';
import { freshdeskTicketInfo, isPlayers, keepTicket, noteLength } from './ticket.ts';

/** What the bot takes the last question for. */
export let botIdentifiedIntent = '';

/** Takes what the servers have made of a question: a ticket, the bot's answer, or a note on the ticket. */
export function take({ action, data = {} }: JsonResponse, question: HelpMessage): void {
  const { fd, b, i = '', fn } = data;
  if (fd) storeOriginalMessages(fd, question);
  else if (b) processBotSuggestion(b, i, question);
  else if (action.startsWith('SupportNote')) {
    updateNoteInfo(fn, question);
    if (action === 'SupportNoteChatV1') trackQuestion(question, 'no_intent', 'user_query');
    tell('We have received your message. We will get back to you shortly.');
  }
}

/** What the player wants to have done about their data has waited for the ticket. */
function storeOriginalMessages(json: string, question: HelpMessage): void {
  keepTicket(json);
  // The request beside these words has failed: the player isn't to hear that it was received.
  const hasFailed = question.id === WISH && MyDataApp.isDeletionInDoubt();
  // It has arrived, whatever becomes of the wish.
  question.id = freshdeskTicketInfo?.ticketId ?? 0;
  keep(helpMessages.peek());
  Log.d(`support: ticket ${freshdeskTicketInfo?.ticketId}`);
  if (MyDataApp.checkIfPrivacyRequestPending()) processPendingRequest();
  else if (!hasFailed) {
    tell(
      'We have received your request and a ticket has been created.\n\nA support representative will be reviewing your request and we will get back to you soon - usually within 2 working days.\n\nThank you for your patience.',
    );
  }
}

function processBotSuggestion(answer: string, intent: string, question: HelpMessage): void {
  botIdentifiedIntent = intent;
  trackQuestion(question, intent, 'user_query');
  add(getFormattedResponse(answer), BOT);
}

/** The bot's sentences, a blank line below each. What is none of its answers is shown as it came. */
function getFormattedResponse(answer: string): string {
  const { messages } = Object(parseJson(answer));
  const texts = Array.isArray(messages) ? messages.map((message) => Object(message).value) : [];
  return texts.length > 0 && texts.every((text) => typeof text === 'string')
    ? texts.map((text) => `${text}\n\n`).join('')
    : answer;
}

function updateNoteInfo(json: string | undefined, question: HelpMessage): void {
  const note = parseJson(json);
  const { id, createdAt } = Note.read(isMap(note) ? note : {});
  // Without one, it would pass for all that only this device knows.
  if (id === 0) return;
  Object.assign(question, { id, createdAt });
  // Its first answer was lost, and it was fetched since.
  keep(helpMessages.peek().filter((other) => other === question || other.id !== id));
}

/** Takes over what is new in a ticket. */
export function storeConversations(json?: string): void {
  const all = parseJson(json);
  if (!Array.isArray(all)) return;
  const notes = all.filter(isMap).map(Note.read);
  const known = new Set(helpMessages.peek().map(({ id }) => id));
  const unknown = notes.filter(({ id }) => !known.has(id));
  for (const note of unknown) if (isPlayers(note)) takeForSent(note.bodyText);
  const news = unknown.map(({ bodyText, id, userId, createdAt }) => {
    return { id, userId, createdAt, message: cleanupMessage(bodyText), image: undefined };
  });
  if (news.length > 0) keep([...news.reverse(), ...helpMessages.peek()]);
  // Others are late answers to what the player has asked before.
  noteLength(notes.filter(({ ticketId }) => [0, freshdeskTicketInfo?.ticketId].includes(ticketId)).length);
}

/** Some support desks write their line breaks as two blanks. */
function cleanupMessage(text: string): string {
  return text.replaceAll('  ', '\n');
}
