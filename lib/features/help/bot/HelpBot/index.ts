/*
 * The player's written contact with the support. A first message goes to a bot. If what it suggests doesn't help, the
 * question becomes a ticket, and whatever the player writes from then on is added to it.
 */

import { processPendingRequest, resetPrivacyRequestPending, settleDeletion } from '../../data/requests.ts';
import { WISH } from '../records.ts';
import * as conversation from './conversation.ts';
import { deliver, fetchAnswers } from './requests.ts';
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
  goOn();
  conversation.draft.subscribe((text) => text || conversation.dropUnsent());
  settleDeletion();
  if (ticket.isAnswerDue()) fetchAnswers();
}

/** The game may have been killed before an answer. A wish about the player's data that has no ticket yet is sent again. */
function goOn(): void {
  const unanswered = conversation.getUnanswered();
  if (unanswered?.id === WISH && !ticket.freshdeskTicketInfo) {
    deliver('SupportMailV1', unanswered);
    return;
  }
  if (unanswered) conversation.takeBackUnanswered(unanswered);
  if (ticket.freshdeskTicketInfo) processPendingRequest();
  else resetPrivacyRequestPending();
}
