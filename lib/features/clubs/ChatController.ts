import { signal } from '@preact/signals';
import type { FieldsOf, Said } from '../../../platform/contractTypes.ts';
import { int, layout, type Section, soft, text } from '../../../platform/record.ts';
import { getSystemMessage, readSystemMessage } from '../../../wire/chat.ts';
import { ChatArchive, ChatHistory, ChatMessage } from '../../../wire/records/ChatArchive.ts';
import * as Config from '../../core/Config.ts';
import * as Log from '../../core/Log.ts';
import * as Settings from '../../core/Settings.ts';
import { ProtoBufStorage } from '../../core/storage/ProtoBufStorage.ts';
import * as Util from '../../core/Util/index.ts';
import * as GiftController from './GiftController/index.ts';
import * as Groups from './Groups.ts';
import * as PushNotifController from './PushNotifController.ts';
import { writeRecord } from './records.ts';
import * as TeamController from './TeamController/index.ts';

/*
 * The game's side of the chat. The app around the game speaks with the chat server and delivers what is written, the
 * player's own messages included: only then are they filed.
 */

const FILE = 'ChatArchives.pb';
/** How many messages of a conversation are kept. */
const KEPT = 500;

let archive = ChatArchive.create();
/** Counts on whenever something was said or forgotten. */
export const changes = signal(0);
/** The player can write to the club. */
export const isMucRoomJoined = signal(false);
let attemptedConnectionToServer = false;

export function loadData(): void {
  archive = new ProtoBufStorage(FILE).readRecord(ChatArchive) ?? ChatArchive.create();
}

function saveData(): void {
  writeRecord(FILE, ChatArchive, archive);
  changes.value++;
}

/**
 * An address is a player or a room, "@", a service, and maybe "/" with more. What is said in a group is numbered: the app
 * may deliver it again.
 */
const event = layout({
  action: soft('action', text),
  from: soft('from', text),
  to: soft('to', text),
  body: soft('body', text),
  number: soft('number', int),
} satisfies FieldsOf<Said<'chat'>>);

/** What the app around the game has to say about the chat. */
export function handleNativeCall(message: Section): void {
  const { action, from, to, body, number } = event.read(message);
  const room = getContactFromJid(from);
  if (action === 'open') open();
  else if (action === 'messageReceived') receive(room, body, from);
  else if (action === 'messageSent') receive(Config.refId ?? '', body, getContactFromJid(to));
  else if (action === 'mucMessageReceived') receive(Groups.getUserIdFromJid(from), body, room, number);
  else if (action === 'mucPresence') {
    Groups.handlePresence(from, body === 'true', room);
    TeamController.presenceReceived();
  } else if (action === 'mucRoomJoined') {
    isMucRoomJoined.value = true;
    if (number > 0) goBackTo(number);
    TeamController.presenceReceived();
  } else Log.d('chat: Case of no matches for action');
}

/** Shows all conversations. The player can go on with that of their club. */
function open(): void {
  if (TeamController.isUserInTeam()) connectToServer(TeamController.getTeamGroupId());
  Util.runApp({ view: 'ChatApp' });
}

function getContactFromJid(address: string): string {
  return address.split('@')[0] ?? '';
}

/** Takes a message that somebody has written, maybe the player. */
function receive(from: string, body: string, contactId: string, number = 0): void {
  if (number > 0 && number <= getLastNumber(contactId)) return;
  const { category, action = '', details = '' } = readSystemMessage(body) ?? {};
  if (category === 'gift') GiftController.handleSystemMessage(action, details, from);
  if (category === 'team') TeamController.handleSystemMessage(action, details, from);
  addMessage(from, body, contactId, number);
  if (from !== Config.refId) return;
  PushNotifController.processSendPushNotification({ contactId, sender: from, notifType: 'chat_push_notif' });
}

/** What the club says from now on is new, though this device has heard messages with higher numbers. */
function goBackTo(number: number): void {
  const history = getChatHistoryForContact(TeamController.getTeamGroupId());
  if (!history || history.lastNumber <= number) return;
  history.lastNumber = number;
  saveData();
}

/** Files a message in its conversation. */
export function addMessage(from: string, messageText: string, contactId: string, number = 0): void {
  const messageAt = Util.getCurrentTimestamp();
  let history = getChatHistoryForContact(contactId);
  if (!history) {
    history = ChatHistory.create({ contact: contactId });
    archive.history.push(history);
  }
  history.messages.unshift(ChatMessage.create({ messageAt, messageText, messageFrom: from }));
  history.lastMessageAt = messageAt;
  history.lastNumber = Math.max(history.lastNumber, number);
  history.messages.splice(KEPT).forEach(forget);
  saveData();
}

/** Files what somebody has said to the player's club, unless it stands there already. */
export function remember(from: string, messageText: string): void {
  const contactId = TeamController.getTeamGroupId();
  const messages = getChatHistoryForContact(contactId)?.messages ?? [];
  if (!messages.some((one) => one.messageText === messageText)) addMessage(from, messageText, contactId);
}

/** Nobody can answer a request any more whose message is gone. */
function forget({ messageText }: ChatMessage): void {
  const { category, action = '', details = '' } = readSystemMessage(messageText) ?? {};
  if (category === 'gift') GiftController.handleGiftExpiryFromChat(action, details);
}

/** Comes into a group. The app then delivers what was said since the last message that this device has really kept. */
export function connectToServer(roomName: string): void {
  if (attemptedConnectionToServer || !Config.refId) return;
  attemptedConnectionToServer = true;
  Util.makeNativeCall('chat', {
    a: 'connect',
    userId: Config.refId,
    server: Settings.get().chatServer,
    password: Config.chatPassword,
    roomName,
    lastGroupMessageAt: `${getChatHistoryForContact(roomName)?.lastMessageAt ?? 0}`,
    lastGroupMessage: `${getLastNumber(roomName)}`,
  });
}

/** Leaves the group, or gives up to come into it. */
export function makePresenceUnavailable(): void {
  if (!attemptedConnectionToServer) return;
  attemptedConnectionToServer = false;
  isMucRoomJoined.value = false;
  Groups.forgetPresence();
  Util.makeNativeCall('chat', { a: 'presenceUnavailable' });
}

export function sendMessageToGroup(message: string): void {
  Util.makeNativeCall('chat', { a: 'sendMessageToGroup', message });
}

export function sendSystemMessageToGroup(category: string, action: string, details: string): void {
  sendMessageToGroup(getSystemMessage(category, action, details));
}

export { getSystemMessage, readSystemMessage };

export function getChatHistoryForContact(contact: string): ChatHistory | undefined {
  return archive.history.find((history) => history.contact === contact);
}

function getLastNumber(contact: string): number {
  return getChatHistoryForContact(contact)?.lastNumber ?? 0;
}

/** All that the player has had, the newest first. */
export function getConversations(): ChatHistory[] {
  changes.value;
  return [...archive.history].sort((a, b) => b.lastMessageAt - a.lastMessageAt);
}

export function clearChatHistoryForContact(contact: string): void {
  getChatHistoryForContact(contact)?.messages.forEach(forget);
  archive.history = archive.history.filter((history) => history.contact !== contact);
  saveData();
}
