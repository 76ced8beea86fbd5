import { every } from '../../platform/clock.ts';
import type { Section } from '../../platform/record.ts';
import * as AdwallController from '../promotion/AdwallController.ts';
import { state } from '../state.ts';
import { refershOnlineStatus, safeDouble } from '../VexoUtils/index.ts';
import * as ExperimentController from './ExperimentController.ts';
import * as QuestController from './QuestController.ts';
import * as RemoteRuntimesController from './RemoteRuntimesController.ts';

export { setCloseAction as setExitHandler } from '../client/ClientHandler.ts';

export function init(): void {
  refershOnlineStatus();
  every(60_000, refershOnlineStatus);
}

/** `notch` is the room that the game leaves above its own screens. */
export function setPositionOverides({ notch }: Section): void {
  if (notch !== undefined) state.notchOverride = safeDouble(notch);
}

/** What the game can say: an action that nobody hears doesn't compile. */
export type Message = Section &
  (
    | { controller: 'quests'; action: QuestController.Action }
    | { controller: 'adwall'; action: AdwallController.Action }
    | { controller: 'experiments' | 'remoteRuntimes'; action: 'update' }
  );

/** Hands a message to the controller that it names. What nobody knows is passed over. */
export function route(message: Section): void {
  if (message.controller === 'quests') QuestController.routeRequests(message);
  if (message.controller === 'adwall') AdwallController.routeRequests(message);
  if (message.controller === 'experiments') ExperimentController.routeRequests(message);
  if (message.controller === 'remoteRuntimes') RemoteRuntimesController.routeRequests(message);
}
