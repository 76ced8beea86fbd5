import { signal } from '@preact/signals';
import { LateFeature } from '../../../platform/LateFeature.ts';
import { bool, int, layout, listOf, may, type Of, type Section, text } from '../../../platform/record.ts';
import * as Vexo from '../../../vexo/Vexo.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as Util from '../../core/Util/index.ts';
import * as GameController from '../../game/GameController/index.ts';

/*
 * The game's door to the network package (`vexo/`), that is to quests and the maker's other games. What puzzles count for
 * quests and show of them is here; the rest loads late:
 *
 *   network/   what the game and the package tell each other
 *   centreV2/  the quest centre, which looks as the servers want it
 *   centreV1/  the one that is built in: it comes only when the app starts the package so
 *   common/    what both show
 *   adwall/    the wall with the maker's other games
 */

const questToast = layout({ text: may('text', text), questId: may('questId', text), section: may('section', text) });
type QuestToast = Of<typeof questToast>;

const saved = layout({
  dailyMainPuzzleClearsCount: may('dmpc', int),
  toastMessages: may('tm', listOf(questToast)),
  showNewTag: may('snt', bool),
  showDotNotif: may('sdni', bool),
  shouldShowDailyQuestNotif: may('ssdqn', bool),
  isDailyQuestCompleted: may('idqc', bool),
  dailyVideosWatchedCount: may('dvwc', int),
  dailyDCPuzzleClearsCount: may('dcpc', int),
  shouldCallResetInGameQuestData: may('srgq', bool),
});

/** Main puzzles and daily challenges solved and videos watched today. The first two count from the quests' first level on. */
export const dailyMainPuzzleClearsCount = signal(0);
export const dailyVideosWatchedCount = signal(0);
export const dailyDCPuzzleClearsCount = signal(0);
/** Quests that have moved on, for the puzzle screens to tell of. */
export const toastMessages: QuestToast[] = [];
/** There is a quest that the player hasn't seen. */
export const showNewTag = signal(false);
/** One waits to be claimed. */
export const showDotNotif = signal(false);
/** The app may remind the player of the day's quests. */
export const dailyQuestNotif = signal({ shouldShow: false, isCompleted: false });
/** Set by a login that switched the account, and cleared once the quests have begun anew. */
export const shouldCallResetInGameQuestData = signal(false);
/** The way back from the quests leads to the day's puzzle. */
export const isOpenedFromDailyChallenge = signal(false);

const network = new LateFeature(async () => {
  const [logic] = await Promise.all([import('./network/index.ts'), Vexo.load()]);
  return logic;
});
export const load = network.load;

export function loadData(section: Section): void {
  const record = saved.read(section);
  dailyMainPuzzleClearsCount.value = record.dailyMainPuzzleClearsCount;
  dailyVideosWatchedCount.value = record.dailyVideosWatchedCount;
  dailyDCPuzzleClearsCount.value = record.dailyDCPuzzleClearsCount;
  toastMessages.splice(0, toastMessages.length, ...record.toastMessages);
  showNewTag.value = record.showNewTag;
  showDotNotif.value = record.showDotNotif;
  dailyQuestNotif.value = {
    shouldShow: record.shouldShowDailyQuestNotif,
    isCompleted: record.isDailyQuestCompleted,
  };
  shouldCallResetInGameQuestData.value = record.shouldCallResetInGameQuestData;
}

export function saveData(): Section {
  // With the game's save: coins are kept together with the claim that has paid them.
  network.logic?.saveQuestProgress();
  return saved.write({
    dailyMainPuzzleClearsCount: dailyMainPuzzleClearsCount.peek(),
    toastMessages,
    showNewTag: showNewTag.peek(),
    showDotNotif: showDotNotif.peek(),
    shouldShowDailyQuestNotif: shouldShowDailyQuestNotif(),
    isDailyQuestCompleted: isDailyQuestCompleted(),
    dailyVideosWatchedCount: dailyVideosWatchedCount.peek(),
    dailyDCPuzzleClearsCount: dailyDCPuzzleClearsCount.peek(),
    shouldCallResetInGameQuestData: shouldCallResetInGameQuestData.peek(),
  });
}

export const init = network.hears('init');
export const updateExperiments = network.hears('updateExperiments');
export const updateAllQuests = network.hears('updateAllQuests');
export const incrementActionForQuestType = network.hears('incrementActionForQuestType');
export const resetInGameQuestsData = network.hears('resetInGameQuestsData');
export const shareDataBetweenGames = network.answers('shareDataBetweenGames', undefined);
export const gettingSharedData = network.answers('gettingSharedData', undefined);
export const showQuestCenter = network.does('showQuestCenter');
export const adwallIconTapAction = network.does('adwallIconTapAction');

export function checkAndIncDailyMainPuzzleClearsCount(): void {
  if (isUserEligbleToSeeQuestCentre()) dailyMainPuzzleClearsCount.value++;
}

export function checkAndIncDailyVideosWatchedCount(): void {
  if (isUserEligbleToSeeQuestCentre()) dailyVideosWatchedCount.value++;
}

/** Opens the adwall when it is due, and goes on with the game afterwards. Nobody waits for it to be loaded. */
export function adwallAutoPop(onExit: () => void): void {
  if (network.logic) network.logic.adwallAutoPop(onExit);
  else onExit();
}

export function canShowAdwallIcon(): boolean {
  return ExperimentManager.getChosenVariant('adwall') === 1;
}

export function getShowDotNotif(): boolean {
  return showDotNotif.value;
}

export function isUserEligbleToSeeQuestCentre(): boolean {
  const firstLevel = Util.safeInt(QVRuntime.getRawRuntime('qcep') ?? 21);
  return (
    ExperimentManager.getChosenVariant('quest_centre') === 1 && GameController.currentLevelToShow.value >= firstLevel
  );
}

export function isDailyQuestCompleted(): boolean {
  return dailyQuestNotif.peek().isCompleted;
}

export function shouldShowDailyQuestNotif(): boolean {
  return dailyQuestNotif.peek().shouldShow;
}
