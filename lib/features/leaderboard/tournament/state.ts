import { bool, later, layout, may, type Section } from '../../../../platform/record.ts';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as QVRuntime from '../../../core/experiments/QVRuntime.ts';
import * as Util from '../../../core/Util/index.ts';
import { LeaderboardData } from '../events/LeaderboardData.ts';
import { QVLeaderboardEvents } from '../events/QVLeaderboardEvents.ts';
import { getOwner } from './owner.ts';

const flags = layout({
  shouldShowEventStartPopup: may('sep', bool),
  shouldShowEventEndPopup: may('senp', bool),
  /** A puzzle was solved since the event has started: from then on, points count. */
  hasUserClearedEligibilityPuzzle: may('ucep', bool),
  hasUserSeenLbAfterFinalRefreshResponse: may('slr', bool),
  /** The only one that outlasts the event. */
  hasUserSeenOutroFtueForLB: may('sf', bool),
});

const event = layout({
  leaderboardData: may(
    'wtld',
    later(() => LeaderboardData),
  ),
});

export const state = flags.empty();
export let wisdomTournamentEventObj: QVLeaderboardEvents;
/** The first puzzle with which the event can start. */
export let unlockPuzzle = 60;

export function loadDataAndInit(section: Section): void {
  Object.assign(state, flags.read(section));
  const leagueTier = Util.safeInt(section.lt);
  wisdomTournamentEventObj = Object.assign(new QVLeaderboardEvents(getOwner()), event.read(section), { leagueTier });
  updateRuntimes();
}

export function saveData(): Section {
  const { leaderboardData, leagueTier } = wisdomTournamentEventObj;
  return { ...event.write({ leaderboardData }), lt: leagueTier, ...flags.write(state) };
}

export function updateRuntimes(): void {
  const [puzzle] = QVRuntime.getFields('lb');
  if (puzzle) unlockPuzzle = Util.safeInt(puzzle);
}

export function isValidWisdomTournamentExp(): boolean {
  return ExperimentManager.getChosenVariant('wisdom_tournament') >= 1;
}

/** The player takes part. */
export function getIsEventStartedOnClient(): boolean {
  return wisdomTournamentEventObj.leaderboardData.eventStartedOnClient;
}

/** It still counts what the player finds. */
export function isRunning(): boolean {
  return getIsEventStartedOnClient() && !wisdomTournamentEventObj.hasEventEnded();
}

/** Whoever comes back after the end needs no call to the tournament. */
export function shouldShowEventStartPopup(): boolean {
  return state.shouldShowEventStartPopup && isRunning();
}

export function shouldShowEventEndPopup(): boolean {
  return state.shouldShowEventEndPopup;
}

export function hasUserClearedEligibilityPuzzle(): boolean {
  return state.hasUserClearedEligibilityPuzzle;
}

export function shouldShowEventsUiOnPuzzleScreen(): boolean {
  return isRunning() && !state.shouldShowEventStartPopup;
}

/** The player is led to the tournament, and needs no other call to it. */
export function markOutroFtueSeen(): void {
  state.hasUserSeenOutroFtueForLB = true;
  state.shouldShowEventStartPopup = false;
}
