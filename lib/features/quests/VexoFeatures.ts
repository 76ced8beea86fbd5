import { signal } from '@preact/signals';
import { LateFeature } from '../../../platform/LateFeature.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { bool, layout, listOf, may, type Section, text } from '../../../platform/record.ts';
import { signalOf } from '../../../platform/signalOf.ts';
import * as strayTouch from '../../../platform/strayTouch.ts';
import { waitPatiently } from '../../../platform/waitPatiently.ts';
import type { DayCount, QuestType } from '../../../wire/questTypes.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as Util from '../../core/Util/index.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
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

const saved = layout({
  /** Quests that have moved on, for the puzzle screens to tell of. */
  toastMessages: may('tm', listOf(questToast)),
  /** There is a quest that the player hasn't seen. */
  showNewTag: may('snt', bool),
  /** One waits to be claimed. */
  showDotNotif: may('sdni', bool),
  /** The app may remind the player of the day's quests. */
  shouldShowDailyQuestNotif: may('ssdqn', bool),
  isDailyQuestCompleted: may('idqc', bool),
  /** Set by a login that switched the account, and cleared once the quests have begun anew. */
  shouldCallResetInGameQuestData: may('srgq', bool),
  /** The wall with the maker's other games may open by itself at the next start. */
  isAdwallDue: may('iad', bool),
  /** Types of quests that the player has done something for: the game may die before they hear of it. */
  uncounted: may('uc', listOf(text)),
  /** The last that were paid: the game may die before the quests have written that they are claimed. */
  claims: may('cl', text),
});

/** As it is saved. */
export const record = saved.empty();
export const showNewTag = signalOf(record, 'showNewTag');
export const showDotNotif = signalOf(record, 'showDotNotif');
/** The way back from the quests leads to the day's puzzle. */
export const isOpenedFromDailyChallenge = signal(false);

/** What was done today, by the names in `wire/questTypes.ts`: all numbers of the saved section. */
export let today: Partial<Record<DayCount, number>> = {};

const network = new LateFeature(
  () => import('./network/index.ts'),
  (logic) => {
    logic.startPackage();
    logic.countActions();
  },
);
export const load = network.load;

export function loadData(section: Section): void {
  Object.assign(record, saved.read(section));
  today = Object.fromEntries(Object.entries(section).filter(([, value]) => Number.isSafeInteger(value)));
}

export function saveData(): Section {
  const { logic } = network;
  logic?.saveQuestProgress();
  if (logic) record.isAdwallDue = logic.isAdwallDue();
  return { ...today, ...saved.write(record) };
}

export const init = network.hears('init');
export const updateExperiments = network.hears('updateExperiments');
export const updateAllQuests = network.hears('updateAllQuests');
export const resetInGameQuestsData = network.hears('resetInGameQuestsData');
export const shareDataBetweenGames = network.answers('shareDataBetweenGames', undefined);
export const gettingSharedData = network.answers('gettingSharedData', undefined);
export const handleNativeCall = network.hears('handleNativeCall');

type Network = NonNullable<typeof network.logic>;
type PackageScreen = 'quests' | 'adwall';

/** What the player has asked for last and doesn't have yet, and where they were. */
const wish = signal<{ screen: PackageScreen; place: string } | undefined>();

/** The screen, whether anything has come over it, and how much the player has touched. */
function placeOf(): string {
  const isFree = !navigation.isCovered.value && !navigation.isExplaining.value;
  return `${CustomRouteObserver.screenName.value} ${isFree} ${strayTouch.taken.value}`;
}

/** Whether it opens by itself soon: the player has asked for it, and done nothing else since. */
export function isComing(screen: PackageScreen): boolean {
  return wish.value?.screen === screen && wish.value.place === placeOf();
}

/** Opens one of the package's screens as soon as it can be, or lets the player know why it can't. */
async function open(screen: PackageScreen, show: (logic: Network) => void): Promise<void> {
  const own = { screen, place: placeOf() };
  wish.value = own;
  const loading = load().then((logic) => logic.whenReady(screen));
  // What isn't ready the package says itself.
  const act = () => (network.logic ? show(network.logic) : navigation.onMissing());
  const isThere = await waitPatiently(loading, () => isComing(screen), act);
  if (wish.peek() === own) wish.value = undefined;
  if (isThere) act();
}

export const showQuestCenter = () => open('quests', (logic) => logic.showQuestCenter());
export const adwallIconTapAction = (from: string) => open('adwall', (logic) => logic.adwallIconTapAction(from));

/** The player has done what quests of this type ask for, once. It is saved with what they have got for it. */
export function incrementActionForQuestType(questType: QuestType): void {
  record.uncounted.push(questType);
  network.logic?.countActions();
}

export function countToday(name: DayCount): void {
  today[name] = (today[name] ?? 0) + 1;
}

/** Puzzles and videos count from the quests' first level on. */
export function checkAndIncDailyMainPuzzleClearsCount(): void {
  if (isUserEligbleToSeeQuestCentre()) countToday('dmpc');
}

export function checkAndIncDailyVideosWatchedCount(): void {
  if (isUserEligbleToSeeQuestCentre()) countToday('dvwc');
}

/** Opens the adwall when it is due, and goes on with the game afterwards. Nobody waits for it to be loaded. */
export function adwallAutoPop(onExit: () => void): void {
  if (network.logic) network.logic.adwallAutoPop(onExit);
  else {
    onExit();
    missAdwall();
  }
}

/** The start counts for the wall all the same. */
const missAdwall = network.hears('missAdwall');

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
