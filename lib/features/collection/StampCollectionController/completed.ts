import { bool, int, layout, may, type Section, tableOf } from '../../../../platform/record.ts';
import { signalOf } from '../../../../platform/signalOf.ts';
import * as Util from '../../../core/Util/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { getSetIdForSetName, getSetNames, isSetCompleted } from './album.ts';
import { isValidExperiment } from './occasions.ts';

/* The sets that are complete, and what the player has seen of the album. */

/** What is noted of a complete set: whether the player has seen it in the album, here or on another device. */
const UNSEEN = 0;
const SEEN = 1;
const RESTORED = 2;

const saved = layout({
  /** The latest is the last. */
  setsCompletedMap: may('scm', tableOf(int)),
  isSetCompleteToasterSeen: may('scts', bool),
  /** The album's next line. */
  copyIndexToBeUsedInStampCollection: may('ciu', int),
  isStampOverlaySeenOnce: may('soso', bool),
});
export const state = saved.empty();
const completed = signalOf(state, 'setsCompletedMap');

export function saveData(): Section {
  return saved.write(state);
}

export function loadData(section: Section): void {
  Object.assign(state, saved.read(section));
}

/** The player has come further, or there is more to collect. */
export function updateCompletedSets(): void {
  const known = completed.peek();
  const added = getSetNames().filter((name) => isSetCompleted(name) && !known.has(name));
  if (added.length === 0) return;
  completed.value = new Map([...known, ...added.map((name) => [name, UNSEEN] as const)]);
  GameController.saveData();
}

export { updateCompletedSets as countryComplete };

/** The player goes on from another device's progress. The text names the sets that are complete there: "1-2-5". */
export function fbLogin(setIds: string): void {
  const ids = setIds.split('-').filter(Boolean).map(Util.safeInt);
  const isRestored = (name: string) => ids.includes(getSetIdForSetName(name));
  const sets = getSetNames().filter((name) => isSetCompleted(name) || isRestored(name));
  completed.value = new Map(sets.map((name) => [name, isRestored(name) ? RESTORED : UNSEEN]));
  // Nobody is congratulated twice.
  state.isSetCompleteToasterSeen ||= sets.some(isSetCompleted);
  GameController.saveData();
}

export function shouldShowDotNotif(): boolean {
  return isValidExperiment() && [...completed.value.values()].includes(UNSEEN);
}

/** The set that the album is to celebrate; empty when there is none. */
export function getLastCompletedSetNameForToaster(): string {
  return state.isSetCompleteToasterSeen ? '' : ([...completed.peek().keys()].at(-1) ?? '');
}

/** Which of its three lines the album shows; the next time it is the next one. */
export function takeCopyIndex(): number {
  const index = state.copyIndexToBeUsedInStampCollection;
  state.copyIndexToBeUsedInStampCollection = (index + 1) % 3;
  GameController.saveData();
  return index;
}

/** The player sees the album. */
export function markStampScreenVisited(): void {
  const sets = [...completed.peek()].map(([name, note]) => [name, note === UNSEEN ? SEEN : note] as const);
  completed.value = new Map(sets);
  state.isSetCompleteToasterSeen ||= sets.length > 0;
  GameController.saveData();
}
