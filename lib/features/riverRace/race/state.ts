import { bool, int, type Kind, layout, listOf, may, type Section, text } from '../../../../platform/record.ts';
import { signalOf } from '../../../../platform/signalOf.ts';
import * as Util from '../../../core/Util/index.ts';
import type { Leg } from './schedule.ts';

/** "15:4^5:3" */
const legs: Kind<readonly Leg[]> = {
  empty: () => [
    { puzzles: 15, wheels: 4 },
    { puzzles: 5, wheels: 3 },
  ],
  read: (value) =>
    text
      .read(value)
      .split('^')
      .map((leg) => {
        const [puzzles = 0, wheels = 0] = leg.split(':').map(Util.safeInt);
        return { puzzles, wheels };
      }),
  write: (value) => value.map(({ puzzles, wheels }) => `${puzzles}:${wheels}`).join('^'),
};

/** All that begins anew with the next race. */
const ofOneRace = {
  /** The player hasn't been told yet that it has begun. */
  shouldShowRiverRaceEventStartPopup: may('sep', bool),
  /** When the player got a room, in unix seconds; 0 before that. */
  eventStartTimeForUser: may('ist', int),
  /** The puzzle whose answers carry the wheels, and these answers. */
  puzzleNumberOfWheelWords: may('pnww', int),
  wheelWordsInCurrentPuzzle: may('wwcp', listOf(text)),
  puzzlesCompletedSinceEventStart: may('pcses', int),
  /** The players by their lanes, this one first. */
  userBoatSequence: may('ub', listOf(text)),
  /** The player's score when the race's screen last showed it. */
  lastViewedScore: may('ls', int),
  /** The player is at the finish, or the race is over: the final results are on their way, and then they are there. */
  eventFinalRefreshPending: may('fp', bool),
  eventFinalRefreshRespReceived: may('frr', bool),
  /** The race's screen hasn't been open yet. */
  isFirstView: may('fv', bool, true),
  hasUserSeenResultsAfterFinalRefreshResp: may('us', bool),
  /** The player hasn't been told yet what the race has brought. */
  shouldShowEventEndPopup: may('eep', bool),
};
const oneRace = layout(ofOneRace);

const saved = layout({
  ...ofOneRace,
  /** How many puzzles were solved on each of eight days, which follow each other in a ring; −1 where nobody knows. */
  puzzleClearsInLast8Days: may('pcs', listOf(int), Array(8).fill(-1)),
  wheelDistributionForUser: may('wd', legs),
  /** The player's variants of two experiments, kept from the moment at which they join: see `settings.ts`. */
  riverRaceV2Variant: may('rv2', int),
  riverRaceFunnelExpVariant: may('rfv', int),
  /** A new season has begun since the last race. */
  showSeasonStartPopup: may('ssp', bool),
  /** A season with races is over, and the player hasn't heard yet what their best frame is. */
  shouldShowSeasonEndPopup: may('se', bool),
  /** The season of the last race, and whether it had no other after that one. */
  lastSeasonIdPlayed: may('si', text),
  isLastRiverRaceOfTheSeason: may('lr', bool),
});

/** Other modules change it. */
export const state = saved.empty();
/** What the race's screen follows of it. */
export const areResultsComing = signalOf(state, 'eventFinalRefreshPending');
export const areResultsThere = signalOf(state, 'eventFinalRefreshRespReceived');

export function loadState(section: Section): void {
  Object.assign(state, saved.read(section));
}

export function saveState(): Section {
  return saved.write(state);
}

export function forgetRace(): void {
  Object.assign(state, oneRace.empty());
}
