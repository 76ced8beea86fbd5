import { signal } from '@preact/signals';
import { epoch } from '../../../../../platform/clock.ts';
import { isMap, parseJson } from '../../../../../platform/record.ts';
import { isWish } from '../../../../../wire/support.ts';
import { StringStorage } from '../../../../core/storage/StringStorage.ts';
import * as Util from '../../../../core/Util/index.ts';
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

export function add(message: string, userId: number, image?: string, id = 0): HelpMessage {
  const createdAt = Util.getCurrentTime().toISOString();
  const added = { message, userId, image, createdAt, id };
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
  putBack(message);
  keep(helpMessages.peek().filter((other) => other !== message));
}

function putBack(message: HelpMessage): void {
  // The game has written these, and they do nothing without the wish, which has failed.
  if (isWish(message.message)) return;
  unsent = [{ ...message, id: 0 }];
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

/** What the player has said last, if the game was killed before there was an answer. */
export function getUnanswered(): HelpMessage | undefined {
  const [newest] = helpMessages.peek();
  return newest?.userId === PLAYER && newest.id <= 0 ? newest : undefined;
}

/** Likewise. The file stays as it is: by its age, answers are fetched. */
export function takeBackUnanswered(unanswered: HelpMessage): void {
  putBack(unanswered);
  helpMessages.value = helpMessages.peek().slice(1);
}

/** The player has emptied the field. */
export function dropUnsent(): void {
  if (unsent.length === 0) return;
  unsent = [];
  keep(helpMessages.peek());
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
