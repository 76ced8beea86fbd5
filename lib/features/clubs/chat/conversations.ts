import type { ChatHistory, ChatMessage } from '../../../../wire/records/ChatArchive.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';
import * as ChatController from '../ChatController.ts';
import * as TeamConfig from '../TeamConfig.ts';
import * as TeamController from '../TeamController/index.ts';
import { getNews, say } from './TeamChat.ts';

/* The chat as an application of its own, which shows all of the player's conversations. */

const isClub = (contact: string) => contact !== '' && contact === TeamController.getTeamGroupId();

export function getName({ contact }: ChatHistory): string {
  TeamController.changes.value;
  if (isClub(contact)) return TeamController.team.name;
  return TeamController.getTeamMemberDetails(contact)?.name ?? TeamConfig.getDefaultName(contact);
}

/** What there is to read in a message. Some are for the game alone. */
export function getText(message: ChatMessage): string | undefined {
  return getNews(message) ? TeamController.getNotice(message)?.text : message.messageText;
}

/** Whether the player has written it themselves: their phone also notes in their name what has happened in the club. */
export function isMessageFromUser(message: ChatMessage): boolean {
  return message.messageFrom === Config.refId && !getNews(message);
}

/** What was said in a conversation, the newest first. */
export function getMessages(contact: string): readonly ChatMessage[] {
  ChatController.changes.value;
  return (ChatController.getChatHistoryForContact(contact)?.messages ?? []).filter(getText);
}

/** Answers whether the text is on its way. So far, only clubs can be written to. */
export function send(contact: string, text: string): boolean {
  if (isClub(contact)) return say(text);
  Util.showToastMiddle('Updating chat, please wait!');
  return false;
}
