import type { Section } from '../../platform/record.ts';
import * as AdwallController from '../promotion/AdwallController.ts';
import * as ExperimentController from './ExperimentController.ts';
import * as QuestController from './QuestController.ts';
import * as RemoteRuntimesController from './RemoteRuntimesController.ts';

/** Hands a message to the controller that it names. What nobody knows is passed over. */
export function route(message: Section): void {
  if (message.controller === 'quests') QuestController.routeRequests(message);
  if (message.controller === 'adwall') AdwallController.routeRequests(message);
  if (message.controller === 'experiments') ExperimentController.routeRequests(message);
  if (message.controller === 'remoteRuntimes') RemoteRuntimesController.routeRequests(message);
}
