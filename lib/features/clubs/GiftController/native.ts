import type { HintRequest } from '../../../../platform/contract.ts';
import type { FieldsOf, Heard, Said } from '../../../../platform/contractTypes.ts';
import { int, layout, listOf, may, must, text } from '../../../../platform/record.ts';
import * as Config from '../../../core/Config.ts';
import * as Log from '../../../core/Log.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ChatController from '../ChatController.ts';
import * as TeamGifting from '../TeamGifting.ts';
import { findAsked, isOpen, readRequest, replaceAll } from './state.ts';

const askMessage = layout({
  category: may('category', text),
  gift: may('gift', text),
  expiry: must('expiry', int),
  numGifts: must('numGifts', int),
} satisfies FieldsOf<Said<'gift'>>);
const giveMessage = layout({
  category: may('category', text),
  gift: may('gift', text),
  from: must('from', text),
  expiry: must('expiry', int),
} satisfies FieldsOf<Said<'gift'>>);

const hintRequest = layout({
  from: must('from', text),
  expiry: must('expiry', int),
  gift: must('gift', text),
  count: must('count', int),
  givers: must('givers', listOf(text)),
} satisfies FieldsOf<HintRequest>);
const requestsMessage = layout({
  requests: must('requests', listOf(hintRequest)),
  nextRequestAt: must('nextRequestAt', int),
} satisfies FieldsOf<Said<'gift'>>);

/** The app around the game can ask and give for the player, and knows from the servers what has come of it. */
export function handleNativeCall(message: Heard<'gift'>): void {
  if (message.action === 'ask') {
    const { category, gift, expiry, numGifts } = askMessage.read(message);
    askForGift(category, gift, expiry, numGifts);
  } else if (message.action === 'give') {
    const { category, gift, from, expiry } = giveMessage.read(message);
    giveGift(category, gift, from, expiry);
  } else if (message.action === 'requests') {
    takeOver(message);
  } else Log.d('gift: Case of no matches for action');
}

export function askForGift(category: string, gift: string, expiry: number, numGifts: number): void {
  send('ask', [category, gift, Config.refId, expiry, numGifts]);
}

export function giveGift(category: string, gift: string, from: string, expiry: number): void {
  send('give', [category, gift, Config.refId, expiry, from]);
}

function send(action: string, fields: unknown[]): void {
  ChatController.sendSystemMessageToGroup('gift', action, fields.join('/'));
}

/**
 * The open requests of the player's club, as the servers have them. This phone may have been off while hints were given, or
 * not know that they were taken on another one.
 */
function takeOver(message: Heard<'gift'>): void {
  const { nextRequestAt, requests } = requestsMessage.read(message);
  const now = Util.getCurrentTimestamp();
  const open = requests
    .map(({ count, expiry, from, gift, givers }) => {
      const details = ['team', gift, from, expiry, count].join('/');
      const request = findAsked(details) ?? readRequest(details, now);
      return { ...request, responses: givers.map((id) => ({ id })) };
    })
    .filter((request) => isOpen(request, now));
  replaceAll(open);
  // A request is shown where its message stands, which may be older than what this phone has heard, or has kept.
  for (const { from, msg } of open) ChatController.remember(from, ChatController.getSystemMessage('gift', 'ask', msg));
  TeamGifting.setNextRequest(nextRequestAt);
}
