import { signal } from '@preact/signals';
import { epoch } from '../../../../../platform/clock.ts';
import { isMap, parseJson } from '../../../../../platform/record.ts';
import { StringStorage } from '../../../../core/storage/StringStorage.ts';
import * as Util from '../../../../core/Util/index.ts';
import { checkIfPrivacyRequestPending, isDeletionInDoubt } from '../../MyDataApp.ts';
import { BOT, GAME, HelpMessage, PLAYER } from '../records.ts';

/** All that was said, the newest first. */
export const helpMessages = signal<readonly HelpMessage[]>([]);
/** What the player has written and not sent, and the path of the picture that is to go with it. */
export const draft = signal('');
export const attachment = signal<string | undefined>(undefined);

/** What hasn't arrived and is back in its field. Until the player goes on, the file keeps it for the next start. */
let unsent: readonly HelpMessage[] = [];

const file = () => new StringStorage('HBsupportMessages.json');

export function load(): void {
  const saved = parseJson(file().readFile());
  if (Array.isArray(saved)) helpMessages.value = saved.filter(isMap).map(HelpMessage.read);
}

/** How long ago somebody has said something, in milliseconds. */
export const getAge = () => epoch() - (file().getLastModified()?.getTime() ?? epoch());

export function keep(messages: readonly HelpMessage[]): void {
  helpMessages.value = messages;
  file().writeFile(JSON.stringify([...unsent, ...messages].map(HelpMessage.write)));
}

export function add(message: string, userId: number, image?: string): HelpMessage {
  const createdAt = Util.getCurrentTime().toISOString();
  const added = { message, userId, image, createdAt, id: 0 };
  if (userId === PLAYER) unsent = [];
  keep([added, ...helpMessages.peek()]);
  return added;
}

/** The game has something to say about the player's request. */
export function tell(message: string): void {
  add(message, GAME);
}

/** What has not arrived doesn't stand there as if it had: the player finds it where they wrote it. */
export function takeBack(message: HelpMessage): void {
  // A wish about the player's data ends with the game that has called it failed, and so do its words.
  unsent = checkIfPrivacyRequestPending() || isDeletionInDoubt() ? [] : [message];
  keep(helpMessages.peek().filter((other) => other !== message));
  draft.value = [message.message, draft.peek()].filter(Boolean).join('\n');
  attachment.value ??= message.image;
}

/** It has arrived all the same. */
export function takeForSent(message: string): void {
  unsent = unsent.filter((other) => other.message !== message);
  const written = draft.peek();
  if (written !== message && !written.startsWith(`${message}\n`)) return;
  draft.value = written.slice(message.length + 1);
  attachment.value = undefined;
}

/** Likewise, when the game was killed before there was an answer. Tells whether it was. */
export function takeBackUnanswered(): boolean {
  const [newest, ...others] = helpMessages.peek();
  if (newest?.userId !== PLAYER || newest.id !== 0) return false;
  unsent = [newest];
  helpMessages.value = others;
  draft.value = newest.message;
  attachment.value = newest.image;
  return true;
}

/** The player has emptied the field. Tells whether something in it was still to be sent. */
export function dropUnsent(): boolean {
  if (unsent.length === 0) return false;
  unsent = [];
  keep(helpMessages.peek());
  return true;
}

/** The bot waits for a Yes or a No. */
export function isBotMessagePending(): boolean {
  return helpMessages.value[0]?.userId === BOT;
}

/** What the player has asked last. */
export const getQuestion = () => helpMessages.peek().find(({ userId }) => userId === PLAYER);

export function trackQuestion(question: HelpMessage | undefined, intent: string, genus: string): void {
  Util.sendTracking('help_center', '', question?.message, 'contact_us', intent, genus);
}
