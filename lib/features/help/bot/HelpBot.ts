import { signal } from '@preact/signals';
import { after, epoch } from '../../../../platform/clock.ts';
import * as files from '../../../../platform/files.ts';
import { isMap, later, parseJson, type Section } from '../../../../platform/record.ts';
import { StoredRecord } from '../../../../platform/StoredRecord.ts';
import * as User from '../../../core/identity/User/index.ts';
import * as Log from '../../../core/Log.ts';
import { Controller } from '../../../core/requests/Controller.ts';
import type { JsonResponse } from '../../../core/requests/JsonResponse.ts';
import * as Settings from '../../../core/Settings.ts';
import { pathOf } from '../../../core/storage/FileManager.ts';
import { StringStorage } from '../../../core/storage/StringStorage.ts';
import * as Track from '../../../core/tracking/Track/index.ts';
import * as Util from '../../../core/Util/index.ts';
import type { Screen } from '../../../game/screens.ts';
import * as requests from '../data/requests.ts';
import * as MyDataApp from '../MyDataApp.ts';
import { whoAsks } from '../support.ts';
import { BOT, GAME, HBData, HelpMessage, Note, PLAYER, Support, Ticket } from './records.ts';

/*
 * The player's written contact with the support. A first message goes to a bot. If what it suggests doesn't help, the
 * question becomes a ticket, and whatever the player writes from then on is added to it.
 */

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** In milliseconds: whoever has waited so long wants to hear that something is happening. */
const SLOW = 600;
/** So many messages make a ticket hard to read: the next one opens another. */
const LONG = 16;
const RECEIVED = 'We have received your message. We will get back to you shortly.';

/** All that was said, the newest first. */
export const helpMessages = signal<readonly HelpMessage[]>([]);
/** What the player has written and not sent, and the path of the picture that is to go with it. */
export const draft = signal('');
export const attachment = signal<string | undefined>(undefined);
/** Who the support takes the player for. */
export const support = signal<Support | undefined>(undefined);
/** A question is on its way. There is one at a time. */
export const reqInProgress = signal(false);
export let freshdeskTicketInfo: Ticket | undefined;
/** What the bot takes the last question for. */
let botIdentifiedIntent = '';
const hbData = new StoredRecord(
  () => pathOf('HBData.json'),
  later(() => HBData),
);

const ticketFile = () => new StringStorage('HBfreshdeskTicketInfo.json');
const messagesFile = () => new StringStorage('HBsupportMessages.json');

export function loadData(): void {
  hbData.load();
  const ticket = parseJson(ticketFile().readFile());
  if (isMap(ticket)) freshdeskTicketInfo = Ticket.read(ticket);
  const saved = parseJson(messagesFile().readFile());
  if (Array.isArray(saved)) helpMessages.value = saved.filter(isMap).map(HelpMessage.read);
  if (isFreshdeskDataLoaded() && age(hbData.data.lastHelpBotOpen) < 8 * DAY && messagesAge() >= HOUR) fetchAnswers();
}

const age = (time = '') => epoch() - (Date.parse(time) || 0);
const messagesAge = () => epoch() - (messagesFile().getLastModified()?.getTime() ?? epoch());

/** Whether there is a ticket that what the player writes can be added to. */
export function isFreshdeskDataLoaded(): boolean {
  return freshdeskTicketInfo !== undefined && helpMessages.value.length > 0;
}

export function markHelpBotVisited(): void {
  hbData.data.lastHelpBotOpen = Util.getCurrentTime().toISOString();
  hbData.save();
}

/** Those whom we know go on with the conversation. */
export function getInitialRoute(): Screen {
  return isFreshdeskDataLoaded() || User.getChosenEmail() ? '/helpChatScreen' : '/helpBotPage';
}

export function shouldCreateNewTicket(): boolean {
  if (!isFreshdeskDataLoaded() || messagesAge() >= 101 * DAY) return true;
  return hbData.data.lastConversationCount >= LONG && !MyDataApp.checkIfPrivacyRequestPending();
}

// The conversation.

function add(message: string, userId: number, more: Partial<HelpMessage> = {}): HelpMessage {
  const createdAt = Util.getCurrentTime().toISOString();
  const added = { ...HelpMessage.empty(), createdAt, ...more, message, userId };
  keep([added, ...helpMessages.peek()]);
  return added;
}

function keep(messages: readonly HelpMessage[]): void {
  helpMessages.value = messages;
  messagesFile().writeFile(JSON.stringify(messages.map(HelpMessage.write)));
}

/** The game has something to say about the player's request. */
export function tell(message: string): void {
  add(message, GAME);
}

/** The bot waits for a Yes or a No. */
export function isBotMessagePending(): boolean {
  return helpMessages.value[0]?.userId === BOT;
}

/** Also what was written at the support desk, when it was the player. */
export function isPlayers({ userId }: HelpMessage): boolean {
  return userId === PLAYER || (userId !== BOT && userId !== GAME && userId === freshdeskTicketInfo?.requesterId);
}

// What the player writes. Each of these answers whether it is on its way.

/** The first message, which says who writes. */
export function sendRequestToBot(text: string, email: string, name: string): boolean {
  if (isBusy()) return false;
  if (email !== User.getChosenEmail() || name !== User.getChosenName()) sendRequestInfoToNative(email, name);
  return send('SupportChatV1', text);
}

function sendRequestInfoToNative(email: string, name: string): void {
  Util.makeNativeCall('updateNameEmail', { email, name });
  User.updateNameEmail(name, email);
}

export function sendHelpMessage(text: string, image?: string): boolean {
  return !isBusy() && send(shouldCreateNewTicket() ? 'SupportChatV1' : 'SupportNoteChatV1', text, image);
}

function isBusy(): boolean {
  if (reqInProgress.peek()) Util.showToastMiddle('Please wait a moment');
  return reqInProgress.peek();
}

function send(action: string, text: string, image?: string): boolean {
  const message = add(text, PLAYER, { image });
  ask(action, message).then((isThere) => isThere || takeBack(message));
  return true;
}

/** What has not arrived doesn't stand there as if it had: the player finds it where they wrote it. */
function takeBack(message: HelpMessage): void {
  keep(helpMessages.peek().filter((other) => other !== message));
  draft.value = [message.message, draft.peek()].filter(Boolean).join('\n');
  attachment.value ??= message.image;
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

const getQuestion = () => helpMessages.peek().find(({ userId }) => userId === PLAYER);

function trackQuestion(question: HelpMessage | undefined, intent: string, genus: string): void {
  Util.sendTracking('help_center', '', question?.message, 'contact_us', intent, genus);
}

// What the servers hear and answer.

const client = () => new Controller(`${Settings.get().restUrl}/login/rest`);

/** Answers whether the servers have it. If not, the player hears so. */
async function ask(action: string, question: HelpMessage): Promise<boolean> {
  reqInProgress.value = true;
  const endPatience = after(SLOW, () => Util.showToastMiddle('Please wait a moment'));
  const picture = files.large.get(question.image ?? '');
  const data = Support.write(await getRecord({ message: question.message, tracking: Track.getLastNTrackingStr() }));
  const reply = await (picture ? client().sendImage(action, picture, data) : client().ask('support', action, data));
  endPatience();
  reqInProgress.value = false;
  if (!reply?.success) Util.showToast('Unable to complete action. Please try again in some time.');
  else take(reply, question);
  return Boolean(reply?.success);
}

async function getRecord(more: Partial<Support> = {}): Promise<Support> {
  const { ticketId = '', requesterId = '' } = freshdeskTicketInfo ?? {};
  const ids = { ticketId: `${ticketId}`, requesterId: `${requesterId}` };
  const record = { ...(await whoAsks()), ...ids, botIdentifiedIntent, ...more };
  support.value = record;
  return record;
}

/** Learns anew who the player is, for what shows it. */
export function init(): void {
  getRecord();
}

/** By this, players and support speak of the same account. */
export function getUserId(): string {
  const { refId = '', trackingRefId = '' } = support.value ?? {};
  return `Your User ID: ${refId} ${trackingRefId}`.trimEnd();
}

function take({ action, data = {} }: JsonResponse, question: HelpMessage): void {
  const { fd, b, i = '', fn } = data;
  if (fd) storeOriginalMessages(fd);
  else if (b) processBotSuggestion(b, i, question);
  else if (action.startsWith('SupportNote')) {
    const { id, createdAt } = read(Note, fn);
    Object.assign(question, { id, createdAt });
    if (action === 'SupportNoteChatV1') trackQuestion(question, 'no_intent', 'user_query');
    tell(RECEIVED);
  }
}

function read<T>(kind: { read(value: unknown): T }, json?: string): T {
  const value = parseJson(json);
  return kind.read(isMap(value) ? value : {});
}

/** There is a new ticket. What the player wants to have done about their data has waited for it. */
function storeOriginalMessages(json: string): void {
  freshdeskTicketInfo = read(Ticket, json);
  Log.d(`support: ticket ${freshdeskTicketInfo.ticketId}`);
  ticketFile().writeFile(json);
  hbData.data.lastConversationCount = 0;
  hbData.save();
  if (MyDataApp.checkIfPrivacyRequestPending()) requests.processPendingRequest();
  else {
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

/** Fetches what was written at the support desk. */
export async function fetchAnswers(): Promise<void> {
  if (!isFreshdeskDataLoaded()) return;
  const reply = await client().ask('support', 'SupportFetchV1', Support.write(await getRecord()));
  const notes = parseJson(reply?.data?.fc);
  if (reply?.success && Array.isArray(notes)) storeConversations(notes.filter(isMap).map(Note.read));
}

function storeConversations(notes: ReturnType<typeof Note.read>[]): void {
  const known = new Set(helpMessages.peek().map(({ id }) => id));
  const news = notes.filter(({ id }) => !known.has(id));
  if (news.length > 0) {
    const messages = news.map(({ bodyText, id, userId, createdAt }) => ({
      ...{ id, userId, createdAt, image: undefined },
      message: cleanupMessage(bodyText),
    }));
    keep([...messages.reverse(), ...helpMessages.peek()]);
  }
  hbData.data.lastConversationCount = notes.length;
  hbData.save();
}

/** The support desk writes its line breaks as two blanks, and signs that some phones can't show. */
function cleanupMessage(text: string): string {
  return text.replace(/[^\w\s?./%:&",=@!'-]/g, '').replaceAll('  ', '\n');
}

export async function sendFeedbackToServer(feedback: Section): Promise<void> {
  await client().ask('support', 'Feedback', feedback);
}
