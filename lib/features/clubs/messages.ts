import type { Heard, Serving } from '../../../platform/contractTypes.ts';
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

const handlers = {
  team: (message) => TeamController.handleNativeCall(message),
  chat: (message) => ChatController.handleNativeCall(message),
  gift: (message) => GiftController.handleNativeCall(message),
  matchmaking: (message) => MatchmakingController.handleNativeCall(message),
  contacts: (message) => ContactsController.handleNativeCall(message),
} satisfies Serving;

/** A route that is missing here doesn't compile where the game hands on its messages. */
export function handleNativeCall(message: Heard<keyof typeof handlers>): void {
  if (message.route) handlers[message.route](message as never);
}
