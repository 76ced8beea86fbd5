/*
 * The player's written contact with the support. A first message goes to a bot. If what it suggests doesn't help, the
 * question becomes a ticket, and whatever the player writes from then on is added to it.
 */

import { processPendingRequest, resetPrivacyRequestPending, settleDeletion } from '../../data/requests.ts';
import { checkIfPrivacyRequestPending } from '../../MyDataApp.ts';
import * as conversation from './conversation.ts';
import { fetchAnswers } from './requests.ts';
import * as ticket from './ticket.ts';

export { attachment, draft, helpMessages, isBotMessagePending, tell } from './conversation.ts';
export * from './requests.ts';
export {
  freshdeskTicketInfo,
  getInitialRoute,
  isFreshdeskDataLoaded,
  isPlayers,
  markHelpBotVisited,
} from './ticket.ts';

export function loadData(): void {
  ticket.load();
  conversation.load();
  // The game was killed in the middle of it. Without a ticket, only the words that ask for it keep a request waiting.
  if (ticket.freshdeskTicketInfo && checkIfPrivacyRequestPending()) processPendingRequest();
  else if (!conversation.takeBackUnanswered()) resetPrivacyRequestPending();
  // Whoever empties the field has turned back.
  conversation.draft.subscribe((text) => {
    if (!text && conversation.dropUnsent()) resetPrivacyRequestPending();
  });
  settleDeletion();
  if (ticket.isAnswerDue()) fetchAnswers();
}
