import type { EventDetails } from '../../../core/schedule/EventDetails.ts';
import * as SeasonFrames from '../../collection/SeasonFrames.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as WisdomTournament from '../WisdomTournament.ts';
import { RACE, TOURNAMENT } from './eventTypes.ts';
import type { QVLeaderboardEvents } from './QVLeaderboardEvents.ts';

let whenLoaded: Promise<void> | undefined;

/** Has the rules of the events on their way while the game is brought back. */
export function fetch(): void {
  WisdomTournament.fetch();
  RiverRace.fetch();
}

/** Loads the rules of the events, for players who are beyond their first puzzle. */
export function load(): Promise<void> {
  whenLoaded ??= loadRules();
  return whenLoaded;
}

async function loadRules(): Promise<void> {
  fetch();
  // The race looks at the frames that it has paid.
  await SeasonFrames.load();
  await Promise.all([WisdomTournament.load(), RiverRace.load()]);
}

function eventOf(type: string): QVLeaderboardEvents | undefined {
  if (type === TOURNAMENT) return WisdomTournament.wisdomTournamentEventObj;
  if (type === RACE) return RiverRace.riverRaceEventObj;
}

/** Which events of the schedule the game takes part in, and who hears of them. */
export function getConfig() {
  return {
    validEventTypeUuids: [TOURNAMENT, RACE],
    // For a new player, the events' logic comes after the first puzzle. The schedule asks again.
    isValidNextEvent: (type: string) => eventOf(type) !== undefined,
    startNextEventCallback: (type: string, details: EventDetails) => eventOf(type)?.startNextEvent(details),
    completeCurrentEventCallback: (type: string, details: EventDetails) => eventOf(type)?.endCurrentEvent(details),
    updateCurrentEventDetailsCallback: (type: string, details: EventDetails) =>
      eventOf(type)?.checkAndUpdateCurrentEventDetails(details) ?? false,
  };
}
