import { reasonOf } from '../../platform/reasonOf.ts';
import { anything, isMap, listOf, type Section, text } from '../../platform/record.ts';
import * as QuestManagerViewModel from '../centre/QuestManagerViewModel/index.ts';
import * as ClientHandler from '../client/ClientHandler.ts';
import * as GameState from '../client/GameState.ts';
import * as QuestFactory from '../config/QuestFactory/index.ts';
import * as AdwallController from '../promotion/AdwallController.ts';
import * as features from '../promotion/features.ts';
import * as DailyQuestOverrides from '../quests/DailyQuestOverrides.ts';
import * as DailyQuests from '../quests/DailyQuests/index.ts';
import * as QuestGameProgress from '../quests/QuestGameProgress.ts';
import * as Quests from '../quests/Quests/index.ts';
import { VexoCallbackInfo } from '../records/VexoCallbackInfo.ts';
import { state } from '../state.ts';
import * as VexoUtils from '../VexoUtils/index.ts';
import { showQuestCenter } from './showQuestCenter.ts';
import { takeSurroundings } from './surroundings.ts';

/* What the game tells the quests, and asks of them. Most messages say how the game stands just then. */

type Actions = Record<string, (message: Section) => unknown>;

let isInitialized = false;

const always = {
  initialize,
  showQuestCenter(message) {
    // Whoever is faster than the game's start has to hear of it.
    if (!isInitialized) ClientHandler.initialize(message.isFlutterApp === true);
    showQuestCenter(message, isInitialized);
  },
} satisfies Actions;

const onceStarted = {
  updateAllQuests(message) {
    takeGameAndProgress(message);
    Quests.updateAllQuests(callbackIn(message));
  },
  incQuestProgress(message) {
    takeGameAndProgress(message);
    const { questType, conditionalProgress: value } = message;
    Quests.incrementActionForQuestType(text.read(questType), 1, conditionOf(value), callbackIn(message));
  },
  incQuestProgressBatched(message) {
    takeGameAndProgress(message);
    incrementAll(message.batchedData, callbackIn(message));
  },
  saveProgress(message) {
    if ('gameState' in message) GameState.initialize(message.gameState);
    features.handleSaveRequest(message);
    Quests.savePlayerData(message.isGameKept);
  },
  updateQuestStatusCounts(message) {
    takeGameAndProgress(message);
    Quests.updateQuestStatusCounts();
  },
  shouldResetDailyQuests(message) {
    GameState.initialize(message.gameState);
    DailyQuests.shouldResetDailyQuests();
  },
  resetDailyQuestsComplete(message) {
    QuestGameProgress.acknowledgeProgressReset();
    takeGameAndProgress(message);
    Quests.sendDailyQuestsTargetTracking();
    QuestManagerViewModel.uiRebuildHandler();
  },
  updateDailyQuestsNotif: () => Quests.updateDailyQuestsNotif(),
  updateRelatedQuestsStatus(message) {
    GameState.initialize(message.gameState);
    Quests.updateRelatedQuestsStatus([...idsIn(message.relatedQuests)], VexoUtils.safeInt(message.questStatus));
  },
  refreshFriendsData(message) {
    GameState.initialize(message.gameState);
    QuestFactory.updateFriendsData();
  },
} satisfies Actions;

const onceLoaded = {
  processSharedData: ({ params }) => Quests.processSharedData(text.read(params ?? '')),
  gettingSharedData() {
    Quests.getSharedDataFromNative();
    QuestFactory.updateInstalledAppsList();
  },
  shareDataBetweenGames: () => Quests.shareDataBetweenGames(),
  resetQuestData(message) {
    QuestFactory.reset();
    Quests.resetQuestData(message);
    VexoUtils.resetSecurityParams();
  },
  updateDQOptimisationData: quietly((message) => {
    if ('questOverridesData' in message) DailyQuestOverrides.updateDQOptimisationData(message);
  }),
} satisfies Actions;

const onceWorthSomething = {
  getCondensedQuestsViewData: quietly((message) => {
    GameState.initialize(message.gameState);
    const callback = callbackIn(message);
    if (callback) Quests.getCondensedQuestsViewData(callback);
  }),
} satisfies Actions;

const onceThereAreQuests = {
  claimListOfQuests: quietly((message) => {
    GameState.initialize(message.gameState);
    if (message.claimList) Quests.claimListOfQuests(idsIn(message.claimList), callbackIn(message));
  }),
  handleQuestCenterView: () => Quests.trackQuestViews(),
  handleQuestsViewAction: quietly(({ questList, source }) => {
    if (questList) Quests.handleQuestsViewAction(idsIn(questList), text.read(source ?? 'unknown'));
  }),
  handleQuestClickAction: quietly(({ questId }) => {
    if (questId) Quests.handleQuestClickAction(text.read(questId));
  }),
} satisfies Actions;

export type Action = keyof (typeof always &
  typeof onceStarted &
  typeof onceLoaded &
  typeof onceWorthSomething &
  typeof onceThereAreQuests);

const isLoaded = () => isInitialized && Quests.isConfigLoaded() && state.player !== undefined;
const isWorthSomething = () => isLoaded() && Quests.getDollarValue() > 0;

/** Before its time, an action does nothing. */
const stages: [actions: Actions, hasCome: () => boolean][] = [
  [always, () => true],
  [onceStarted, () => isInitialized],
  [onceLoaded, isLoaded],
  [onceWorthSomething, isWorthSomething],
  [onceThereAreQuests, () => isWorthSomething() && Quests.getSortedQuestList().length > 0],
];

export function routeRequests(message: Section): void {
  const action = `${message.action}`;
  for (const [actions, hasCome] of stages) {
    if (Object.hasOwn(actions, action) && hasCome()) actions[action]?.(message);
  }
}

/** What can't be read changes nothing, and nobody has to know. */
function quietly(serve: (message: Section) => void): (message: Section) => void {
  return (message) => {
    try {
      serve(message);
    } catch (error) {
      VexoUtils.customDebugPrint(`${message.action}: ${reasonOf(error)}`);
    }
  };
}

/** Starts the package. The game may do so again, for another player. */
function initialize(message: Section): void {
  try {
    const { init } = message;
    takeSurroundings(message);
    AdwallController.initialize(message);
    takeGameAndProgress(message);
    VexoUtils.initializeSecurityParams(init);
    QuestFactory.initialize(init);
    isInitialized = true;
    trackStart('Success');
  } catch (error) {
    trackStart('Failure', reasonOf(error));
    return;
  }
  const overrides = message.completeQuestOverridesData;
  if (isMap(overrides) && isMap(overrides.dqOptimisation)) loadOverrides(overrides.dqOptimisation);
}

const loadOverrides = quietly((overrides) => DailyQuestOverrides.loadDQOptimisationData(overrides));

function trackStart(outcome: 'Success' | 'Failure', reason = ''): void {
  VexoUtils.sendTracking('debug', `flutterInitialize${outcome}`, reason, 'quest_center', '', 'view_flutter');
}

function takeGameAndProgress(message: Section): void {
  GameState.initialize(message.gameState);
  QuestGameProgress.initialize(message);
}

function callbackIn({ callback }: Section): VexoCallbackInfo | undefined {
  return isMap(callback) ? VexoCallbackInfo.read(callback) : undefined;
}

function idsIn(list: unknown): Set<string> {
  return new Set(
    listOf(anything)
      .read(list ?? [])
      .map(String),
  );
}

/** Actions by quest type, with their number. Some count only under a condition, whose kind JSON doesn't tell. */
function incrementAll(batch: unknown, callback?: VexoCallbackInfo): void {
  if (!isMap(batch)) return;
  for (const [questType, count] of entriesOf(batch.nonConditional)) {
    Quests.incrementActionForQuestType(questType, VexoUtils.safeInt(count), undefined, callback);
  }
  for (const kind of ['int', 'string', 'float'] as const) {
    for (const [questType, counts] of entriesOf(batch[`${kind}Conditional`])) {
      for (const [value, count] of entriesOf(counts)) {
        Quests.incrementActionForQuestType(questType, VexoUtils.safeInt(count), { kind, value }, callback);
      }
    }
  }
}

const entriesOf = (map: unknown) => (isMap(map) ? Object.entries(map) : []);

function conditionOf(value: unknown): Quests.Condition | undefined {
  if (typeof value === 'string') return { kind: 'string', value };
  return typeof value === 'number' ? { kind: Number.isInteger(value) ? 'int' : 'float', value } : undefined;
}
