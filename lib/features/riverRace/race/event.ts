import { later, layout, may, type Section } from '../../../../platform/record.ts';
import { getEventId } from '../../../core/schedule/EventDetails.ts';
import * as Track from '../../../core/tracking/Track/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import { RACE } from '../../leaderboard/events/eventTypes.ts';
import { LeaderboardData } from '../../leaderboard/events/LeaderboardData.ts';
import { QVLeaderboardEvents } from '../../leaderboard/events/QVLeaderboardEvents.ts';
import { checkAndExpireEvent } from './expiry.ts';
import { finalRefreshRespReceivedCallback, refreshResponseCallback } from './results.ts';
import { getEventReward, isUserRewardClaimPending } from './rewards.ts';
import { isTargetReached, isValidRiverRaceV2Exp, updateRuntimes } from './settings.ts';
import { fetchResponseCallback } from './start.ts';
import { loadState, saveState, state } from './state.ts';

/* The race as one of the events in which the player meets others in a room. */

const saved = layout({
  leaderboardData: may(
    'rld',
    later(() => LeaderboardData),
  ),
});

export let riverRaceEventObj: QVLeaderboardEvents;

export function loadDataAndInit(section: Section): void {
  loadState(section);
  riverRaceEventObj = new QVLeaderboardEvents({
    type: RACE,
    refreshIntervalForLb: 60,
    shouldUseRefreshOpt: false,
    isEndSettled: true,
    isPrizeDue: () => isUserRewardClaimPending() && getEventReward() > 0,
    trackingCallback,
    expireEventCallback: checkAndExpireEvent,
    finalRefreshCallback: () => {
      // Whoever has come to the finish has them already.
      state.eventFinalRefreshPending = !state.eventFinalRefreshRespReceived;
    },
    finalRefreshRespReceivedCallback,
    fetchResponseCallback,
    refreshResponseCallback,
    scoreUpdateCallback,
  });
  Object.assign(riverRaceEventObj, saved.read(section));
  updateRuntimes();
}

export function saveData(): Section {
  return { ...saved.write(riverRaceEventObj), ...saveState() };
}

/** The tokens that the race brings follow the player's score. */
function scoreUpdateCallback(userId: string, score: number): void {
  const isOwn = userId === riverRaceEventObj.leaderboardData.userIdAtEventStart;
  if (isOwn && isValidRiverRaceV2Exp()) FramesLogic.updateTokensCollectedUsingWheels(score);
}

export function trackingCallback(name: string, ...more: string[]): void {
  const { eventDetails, leaderboardId } = riverRaceEventObj.leaderboardData;
  const [first = '', second = '', third = ''] = more;
  const words = [first, second, third];
  const { lastSeasonIdPlayed } = state;
  const seasonShown = FramesLogic.seasonShownId();
  if (name === 'enter') {
    words[1] = `${lastSeasonIdPlayed}_${FramesLogic.getBestFrameCollectedIdForSeasonId(lastSeasonIdPlayed)}`;
    words[2] = seasonShown;
  }
  if (name === 'tournament_end' && isValidRiverRaceV2Exp())
    words[2] = `${seasonShown}_${FramesLogic.getCurrentFrameId()}`;
  Track.trackCounter('river_race', `${getEventId(eventDetails)}`, leaderboardId, name, ...words);
}

// What the game asks.

/** The player takes part. */
export function getIsEventStartedOnClient(): boolean {
  return riverRaceEventObj.leaderboardData.eventStartedOnClient;
}

/** … and the race goes on. */
export function isRunning(): boolean {
  return getIsEventStartedOnClient() && !riverRaceEventObj.hasEventEnded();
}

export function shouldShowEventsUiOnPuzzleScreen(): boolean {
  return isRunning() && !hasReachedTarget();
}

export function hasReachedTarget(): boolean {
  return isTargetReached(riverRaceEventObj.getMyScore());
}

/**
 * Whoever comes back after the end needs no call to the race, nor does who has wheels by the time it gets its turn, unless
 * they have never raced and wonder what these are for, or there are new frames to race for.
 */
export function canShowEventStartPopup(): boolean {
  const isNews = riverRaceEventObj.getMyScore() === 0 || state.lastSeasonIdPlayed === '' || isFirstOfSeason();
  return state.shouldShowRiverRaceEventStartPopup && shouldShowEventsUiOnPuzzleScreen() && isNews;
}

/** The race has brought something that the player hasn't been told yet, or a season is over. */
export function shouldShowEndPopup(): boolean {
  return state.shouldShowEventEndPopup || state.shouldShowSeasonEndPopup;
}

/** The player hasn't been told yet which frames this season has. */
export function isFirstOfSeason(): boolean {
  return state.showSeasonStartPopup && isValidRiverRaceV2Exp();
}

/** The player's rank and score, as rows write them. */
export function getStanding(): [rank: string, score: string] {
  return [`${riverRaceEventObj.leaderboardData.userRank}`, `${riverRaceEventObj.getMyScore()}`];
}

export function getEventStatusTracking(): string {
  if (!getIsEventStartedOnClient()) return '';
  if (riverRaceEventObj.hasEventEnded()) return 'ended';
  return hasReachedTarget() ? 'completed' : 'live';
}

/** The next puzzle hasn't begun: what happens now may come with it. */
export function isBetweenPuzzles(): boolean {
  const screen = CustomRouteObserver.screenName.peek();
  return screen === '/OutroScreen' || (screen === '/GameScreen' && GameController.isPuzzleCompleted());
}
