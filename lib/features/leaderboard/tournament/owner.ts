import { getEventId } from '../../../core/schedule/EventDetails.ts';
import * as Track from '../../../core/tracking/Track/index.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import type { EventOwner } from '../events/EventOwner.ts';
import { TOURNAMENT } from '../events/eventTypes.ts';
import { checkAndExpireEvent, finalRefreshRespReceivedCallback, isRewardDue } from './results.ts';
import { checkAndStartWisdomTournament } from './start.ts';
import { wisdomTournamentEventObj } from './state.ts';

/** The tournament's part in what happens to its event. */
export const getOwner = (): EventOwner => ({
  type: TOURNAMENT,
  refreshIntervalForLb: 60,
  shouldUseRefreshOpt: true,
  isEndSettled: false,
  isPrizeDue: isRewardDue,
  trackingCallback,
  nextEventCallback: () => void checkAndStartWisdomTournament(),
  fetchResponseCallback: () => FramesLogic.updateLbFrames(),
  refreshResponseCallback: () => FramesLogic.updateLbFrames(),
  finalRefreshRespReceivedCallback,
  expireEventCallback: () => void checkAndExpireEvent(),
});

export function trackingCallback(name: string, ...more: string[]): void {
  const { eventDetails, leaderboardId } = wisdomTournamentEventObj.leaderboardData;
  Track.trackCounter('leaderboard', `${getEventId(eventDetails)}`, leaderboardId, name, ...more);
}
