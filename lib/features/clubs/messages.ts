import type { Section } from '../../../platform/record.ts';
import * as ChatController from './ChatController.ts';
import * as ContactsController from './ContactsController.ts';
import * as GiftController from './GiftController/index.ts';
import * as MatchmakingController from './MatchmakingController.ts';
import * as TeamController from './TeamController/index.ts';

export { checkAndExpireGiftRequests } from './GiftController/index.ts';

/** Before anything is heard or said: what is saved then would replace the files. */
export function loadData(): void {
  TeamController.loadData();
  ChatController.loadData();
  GiftController.loadData();
  MatchmakingController.loadData();
  ContactsController.loadData();
}

const handlers: Record<string, (message: Section) => void> = {
  team: (message) => TeamController.handleNativeCall(message),
  chat: (message) => ChatController.handleNativeCall(message),
  gift: (message) => GiftController.handleNativeCall(message),
  matchmaking: (message) => MatchmakingController.handleNativeCall(message),
  contacts: (message) => ContactsController.handleNativeCall(message),
};

export function handleNativeCall(message: Section): void {
  handlers[`${message.route}`]?.(message);
}
