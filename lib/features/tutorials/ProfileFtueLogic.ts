import { bool, int, layout, may, type Section } from '../../../platform/record.ts';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../core/experiments/QVRuntime.ts';
import * as Util from '../../core/Util/index.ts';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as GameController from '../../game/GameController/index.ts';
import * as FtueController from './FtueController.ts';

/* Invites guests to choose a name: on their way from a puzzle, once a day, until the profile was opened that way. */

const saved = layout({
  surfacedCount: may('pfsc', int),
  hasSurfacedToday: may('hpst', bool),
  hasOpenedProfile: may('huetp', bool),
});

let state = saved.empty();
let firstPuzzle = 31;
let lifeTimeCap = 3;

export function saveData(): Section {
  return saved.write(state);
}

export function loadData(section: Section): void {
  state = saved.read(section);
}

export function updateRuntime(): void {
  const [puzzle, cap] = QVRuntime.getFields('pf');
  if (puzzle !== undefined) firstPuzzle = Util.safeInt(puzzle);
  if (cap !== undefined) lifeTimeCap = Util.safeInt(cap);
}

export function updateDailyInfo(): void {
  state.hasSurfacedToday = false;
}

export function shouldShowProfileFtue(): boolean {
  const { surfacedCount, hasSurfacedToday, hasOpenedProfile } = state;
  if (ExperimentManager.getChosenVariant('profile_ftue') < 1) return false;
  if (hasSurfacedToday || hasOpenedProfile || surfacedCount >= lifeTimeCap) return false;
  const hasGuestName = GameController.isGuestName(GameController.getUserName());
  const isFromPuzzle = CustomRouteObserver.lastScreenName.peek() === '/GameScreen';
  return isFromPuzzle && GameController.currentLevelToShow.peek() >= firstPuzzle && hasGuestName;
}

export function setDataOnFtueShown(): void {
  state.hasSurfacedToday = true;
  state.surfacedCount++;
}

/** The player has opened the profile, perhaps because a tutorial said so. */
export function closeProfileFtue(): void {
  if (FtueController.ftueToBeShown.peek() !== 'PROFILE') return;
  state.hasOpenedProfile = true;
  FtueController.hideFtue(false);
}
