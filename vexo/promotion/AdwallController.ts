import { hear } from '../../platform/channels.ts';
import { reasonOf } from '../../platform/reasonOf.ts';
import { type Section, text } from '../../platform/record.ts';
import * as ClientHandler from '../client/ClientHandler.ts';
import { takeSurroundings } from '../controllers/surroundings.ts';
import { AdwallInitParams } from '../records/adwall.ts';
import { state } from '../state.ts';
import * as VexoStrings from '../VexoStrings.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import * as AdwallActionHandler from './AdwallActionHandler.ts';
import * as AdwallFactory from './AdwallFactory.ts';
import * as adwallAutoTrigger from './adwallAutoTrigger.ts';

/* What the game, or the app around it, wants of the wall with the maker's other games. */

let isInitialized = false;

const actions = {
  initialize(message) {
    takeSurroundings(message);
    initialize(message, 'Adwall');
  },
  showAdwall,
  clickHandle({ id, placement, source }) {
    if (!isInitialized || !Number.isInteger(id)) return;
    AdwallActionHandler.onGameClicked(text.read(placement ?? ''), Number(id), text.read(source ?? ''));
  },
} satisfies Record<string, (message: Section) => void>;

export type Action = keyof typeof actions;

export const routeRequests = (message: Section) => hear(actions, message);

/** The quests start it, with the same message. */
export function initialize(message: Section, initializer: 'quest_center' | 'Adwall' = 'quest_center'): void {
  isInitialized = true;
  AdwallActionHandler.setInitializer(initializer);
  // The quests have heard by then what the game says of itself.
  queueMicrotask(() => load(message));
}

function load({ initAdwall, adwallState }: Section): void {
  if (initAdwall === undefined) return;
  try {
    state.adwall = AdwallInitParams.read(initAdwall);
    adwallAutoTrigger.load(state.adwall, adwallState);
  } catch (error) {
    VexoUtils.customDebugPrint(`The adwall can't start: ${reasonOf(error)}`);
    return;
  }
  AdwallFactory.initialize();
}

function showAdwall(message: Section): void {
  const source = text.read(message.source ?? 'unknown');
  if (isInitialized && AdwallFactory.areAdwallQuestsAvailable()) {
    AdwallActionHandler.showAdwall(source, message);
    return;
  }
  // Whoever is faster than the game's start has to hear of it.
  if (!isInitialized) ClientHandler.initialize(message.isFlutterApp === true);
  const reason = isInitialized ? 'no_quests' : 'not_initialized';
  AdwallActionHandler.track(source, '', 'view_flutter', 'not_ready', reason);
  if (!message.autoTrigger) VexoUtils.showNativeToast('Adwall', VexoStrings.stringInstance.readySoonAdwall);
  VexoUtils.answer(message.failureAction, 'failureAcknowledge', { reason });
}
