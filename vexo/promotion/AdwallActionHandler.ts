import { reasonOf } from '../../platform/reasonOf.ts';
import type { Section } from '../../platform/record.ts';
import { client } from '../client/ClientHandler.ts';
import * as Quests from '../quests/Quests/index.ts';
import { type AdwallGames, AdwallV2Config } from '../records/adwall.ts';
import { ACTIVE, FRESH } from '../records/QuestStatus.ts';
import { state } from '../state.ts';
import * as VexoStrings from '../VexoStrings.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import * as AdwallFactory from './AdwallFactory.ts';
import * as AdwallViewManager from './AdwallViewManager.ts';
import { countOpening, findObstacle } from './adwallAutoTrigger.ts';
import { describe, fetchPictures, getOwnIcon } from './adwallGames.ts';

/* What happens with the wall, as a part of the quests or, in another app, without them. */

let isWithQuests = false;

export function setInitializer(initializer: 'quest_center' | 'Adwall'): void {
  isWithQuests = initializer === 'quest_center';
}

/** Opens the wall. Whoever has it open by itself waits for the answer, and gets one whatever happens. */
export async function showAdwall(source: string, message: Section): Promise<void> {
  const isAutomatic = message.autoTrigger === true;
  if (!state.adwall?.viewEnabled && !isAutomatic) return;
  let reason: string | undefined = 'unknown';
  try {
    reason = isAutomatic ? (findObstacle() ?? (message.isTooLate ? 'too_late' : undefined)) : undefined;
    // The game's start waits for it.
    if (isAutomatic && !reason) await AdwallViewManager.loadSoon();
    if (!reason) await open(source, message);
    if (isAutomatic && !reason) countOpening();
  } catch (error) {
    VexoUtils.customDebugPrint(`The adwall can't open: ${reasonOf(error)}`);
    reason = 'unknown';
  }
  if (reason) VexoUtils.answer(message.failureAction, 'failureAcknowledge', { reason });
}

async function open(source: string, { successAction }: Section): Promise<void> {
  const games = getViewInfo();
  AdwallViewManager.initialize(games, source);
  await client.viewApp('Adwall');
  VexoUtils.answer(successAction, 'successAcknowledge', { scaffold: client.getScaffold('Adwall') });
  track(source, '', 'view_flutter', 'ready');
  trackViewDetails(games, source);
}

function getViewInfo(): AdwallGames {
  const quests = AdwallFactory.getAdwallQuests();
  const promoted = isWithQuests ? quests.filter(leadsToStore).map(({ gameHosted }) => gameHosted) : [];
  for (const id of promoted) Quests.trackAdjustForXpromo(id, `adwall_${state.init.gameId}`);
  Quests.prepareRedirect(promoted, 'Adwall');
  return { games: quests.map(describe), gameIcon: getOwnIcon(), gameName: state.adwall?.gameName ?? '' };
}

const leadsToStore = ({ questType }: AdwallV2Config) => questType === 'installXGame';

/** The places of the icons, each for three games. */
export const rows = ['recommended_apps', 'other_apps'] as const;

function trackViewDetails({ games }: AdwallGames, source: string): void {
  for (const [i, placement] of rows.entries()) {
    const ids = games.slice(3 * i, 3 * i + 3).map(({ id }) => id);
    if (ids.length > 0) track(source, ids.join('_'), 'view_flutter', 'ready', placement);
  }
}

/** What the wall tells of itself; `source` is where it was opened. */
export function track(source: string, games: string, event: string, detail: string, placement = ''): void {
  VexoUtils.sendTracking('Xpromo', source, games, 'Adwall', event, detail, placement);
}

/** Leads to the game: to its page in the store, if it isn't on the device. */
export function onGameClicked(placement: string, gameId: number, source: string): void {
  track('Adwall', `${gameId}`, 'click', source, placement);
  if (!VexoUtils.wasOnline()) {
    VexoUtils.showNativeToast('Adwall', VexoStrings.stringInstance.offlineError);
    VexoUtils.refershOnlineStatus();
    return;
  }
  const game = AdwallFactory.getAdwallQuests().find(({ gameHosted }) => gameHosted === gameId);
  if (isWithQuests) startInstallQuest(gameId);
  else if (game) tellApp('updateCrossGameQuestStatus', { questId: game.relatedQuests, status: ACTIVE, gameId });
  if (game && leadsToStore(game)) redirectToStore(game);
}

/** The player may be paid for it. */
function startInstallQuest(gameId: number): void {
  const offer = Quests.getSortedQuestList().find(
    ({ config, status }) => config.questType === 'installGame' && config.gameHosted === gameId && status === FRESH,
  );
  if (offer) Quests.updateCrossGameQuestStatus(offer.config.questId, ACTIVE);
}

function redirectToStore({ gameHosted: gameId, params }: AdwallV2Config): void {
  const [appId, gameLink, appPkg] = ['appId', 'appLink', 'appPkg'].map((name) => params.get(name) ?? null);
  if (isWithQuests) {
    if (appId) Quests.redirectToNativeStore(gameId, appId, appPkg ?? appId, 'Adwall');
    return;
  }
  if (params.size === 0) return;
  if (state.adwall?.callbacks.get('redirectToStore')?.exit) VexoUtils.closeActivity('Adwall');
  tellApp('redirectToStore', {
    adrAppId: appId,
    gameLink,
    gameId,
    fbId: appPkg,
    iosAppId: appId,
    campaignName: 'Adwall',
  });
}

function tellApp(name: string, message: Section): void {
  const callback = state.adwall?.callbacks.get(name);
  if (callback) VexoUtils.makeNativeCall(callback, message);
}

/** It is known which games there are. */
export function onConfigLoaded(): void {
  if (state.adwall?.viewEnabled) fetchPictures();
  for (const [featureName, quests] of AdwallFactory.getFeatureQuestMap()) {
    const byPriority = quests.map((quest) => [quest.priority, AdwallV2Config.write(quest)]);
    const featureQuestData = Object.fromEntries(byPriority);
    tellApp('initialiseFeatureQuests', {
      featureQuestDataString: JSON.stringify({ featureName, featureQuestData }),
    });
  }
}
