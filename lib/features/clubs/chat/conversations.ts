import type { ChatHistory, ChatMessage } from '../../../../wire/records/ChatArchive.ts';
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

interface Line {
  message: ChatMessage;
  text: string;
}

/** What there is to read in a conversation, the newest first. */
export function getLines(contact: string): Line[] {
  ChatController.changes.value;
  const messages = ChatController.getChatHistoryForContact(contact)?.messages ?? [];
  return messages.flatMap((message) => {
    const text = getNews(message) ? TeamController.getNotice(message)?.text : message.messageText;
    return text ? [{ message, text }] : [];
  });
}

/** Answers whether the text is on its way. So far, only clubs can be written to. */
export function send(contact: string, text: string): boolean {
  if (isClub(contact)) return say(text);
  Util.showToastMiddle('Updating chat, please wait!');
  return false;
}
