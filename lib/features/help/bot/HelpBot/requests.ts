import { signal } from '@preact/signals';
import { after } from '../../../../../platform/clock.ts';
import * as files from '../../../../../platform/files.ts';
import type { Section } from '../../../../../platform/record.ts';
import * as User from '../../../../core/identity/User/index.ts';
import { loginServer } from '../../../../core/requests/Controller.ts';
import * as Track from '../../../../core/tracking/Track/index.ts';
import * as Util from '../../../../core/Util/index.ts';
import { failPendingRequest, retryFailedRequest } from '../../data/requests.ts';
import { checkIfPrivacyRequestPending } from '../../MyDataApp.ts';
import { whoAsks } from '../../support.ts';
import { type HelpMessage, PLAYER, Support, WISH } from '../records.ts';
import { botIdentifiedIntent, storeConversations, take } from './answers.ts';
import { add, getQuestion, takeBack, tell, trackQuestion } from './conversation.ts';
import { freshdeskTicketInfo, isFreshdeskDataLoaded, shouldCreateNewTicket } from './ticket.ts';

/** In milliseconds: whoever has waited so long wants to hear that something is happening. */
export const SLOW = 600;

/** Who the support takes the player for. */
export const support = signal<Support | undefined>(undefined);
/** A question is on its way. There is one at a time. */
export const reqInProgress = signal(false);

// The first two answer whether it is on its way.

/** The first message, which says who writes. */
export function sendRequestToBot(text: string, email: string, name: string): boolean {
  if (isBusy()) return false;
  retryFailedRequest(text);
  if (email !== User.getChosenEmail() || name !== User.getChosenName()) sendRequestInfoToNative(email, name);
  return send(firstAction(), text);
}

function sendRequestInfoToNative(email: string, name: string): void {
  Util.makeNativeCall('updateNameEmail', { email, name });
  User.updateNameEmail(name, email);
}

export function sendHelpMessage(text: string, image?: string): boolean {
  if (isBusy()) return false;
  const isFirst = retryFailedRequest(text) || shouldCreateNewTicket();
  return send(isFirst ? firstAction() : 'SupportNoteChatV1', text, image);
}

/** The bot hears of a question first. A wish about the player's data needs a ticket, whatever else the message says. */
const firstAction = () => (checkIfPrivacyRequestPending() ? 'SupportMailV1' : 'SupportChatV1');

function isBusy(): boolean {
  if (reqInProgress.peek()) askForPatience();
  return reqInProgress.peek();
}

export function askForPatience(): void {
  Util.showToastMiddle('Please wait a moment');
}

function send(action: string, text: string, image?: string): boolean {
  deliver(action, add(text, PLAYER, image, action === 'SupportMailV1' ? WISH : 0));
  return true;
}

export async function deliver(action: string, message: HelpMessage): Promise<void> {
  if (!(await ask(action, message))) takeBack(message);
  // A wish that has failed isn't to wait for a ticket that is about something else.
  if (action === 'SupportMailV1' && !freshdeskTicketInfo) failPendingRequest();
}

export function botMessageHelpful(): void {
  trackQuestion(getQuestion(), '', 'YES');
  tell("We're happy to be of service.");
}

/** The question goes to the people behind the bot. */
export async function botMessageNotHelpful(): Promise<void> {
  const question = getQuestion();
  trackQuestion(question, '', 'NO');
  if (question && !isBusy()) await ask(shouldCreateNewTicket() ? 'SupportMailV1' : 'SupportNoteV1', question);
}

/** Answers whether the servers have it. If not, the player hears so. */
async function ask(action: string, question: HelpMessage): Promise<boolean> {
  reqInProgress.value = true;
  const endPatience = after(SLOW, askForPatience);
  const picture = files.large.get(question.image ?? '');
  const data = Support.write(await getRecord({ message: question.message, tracking: Track.getLastNTrackingStr() }));
  const reply = await (picture
    ? loginServer().sendImage(action, picture, data)
    : loginServer().ask('support', action, data));
  endPatience();
  reqInProgress.value = false;
  // With a ticket, the wish itself is on its way beside its words, and tells whether it has failed.
  const isToldOf = freshdeskTicketInfo && question.id === WISH;
  if (reply?.success) take(reply, question);
  else if (!isToldOf) Util.showToast('Unable to complete action. Please try again in some time.');
  return Boolean(reply?.success);
}

async function getRecord(more: Partial<Support> = {}): Promise<Support> {
  const { ticketId = '', requesterId = '' } = freshdeskTicketInfo ?? {};
  const ids = { ticketId: `${ticketId}`, requesterId: `${requesterId}` };
  const record = { ...(await whoAsks()), ...ids, botIdentifiedIntent, ...more };
  support.value = record;
  return record;
}

/** Follows who the player is, for what shows it: a new one has no account at first, and a login leads to another. */
export function init(): void {
  User.changes.subscribe(() => void getRecord());
}

/** By this, players and support speak of the same account. */
export function getUserId(): string {
  const { refId, trackingRefId } = support.value ?? {};
  return ['Your User ID:', refId, trackingRefId].filter(Boolean).join(' ');
}

/** Fetches what was written at the support desk. */
export async function fetchAnswers(): Promise<void> {
  if (!isFreshdeskDataLoaded()) return;
  const reply = await loginServer().ask('support', 'SupportFetchV1', Support.write(await getRecord()));
  if (reply?.success) storeConversations(reply.data?.fc);
}

export async function sendFeedbackToServer(feedback: Section): Promise<void> {
  await loginServer().ask('support', 'Feedback', feedback);
}
