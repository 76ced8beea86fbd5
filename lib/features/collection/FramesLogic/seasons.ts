import * as Util from '../../../core/Util/index.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import { Season } from '../Season.ts';
import * as SeasonsLogic from '../SeasonsLogic.ts';
import { frameCosts, getCurrentFrameId, getFrameName } from './frames.ts';
import { getFrameImageName } from './pictures.ts';
import { change, state, wonFrame } from './state.ts';

/* Each season begins with no frame, and the best one of those before is kept. */

const WEEK = 7 * 24 * 60 * 60;
const FRIDAY = 5;

export function seasonShownId(): string {
  return state.seasonShownToUser?.getSeasonId() ?? '';
}

/** An entry of those that are kept. */
export function bestFrameOf(season: Season, frameId: number) {
  const frame = { name: getFrameName(season, frameId), image: getFrameImageName(season, frameId), id: `${frameId}` };
  return [season.getSeasonId(), frame] as const;
}

function getBestFrame(seasonId: string) {
  const { seasonShownToUser: current, seasonsBestFrameCollectedInfo } = state;
  if (current?.getSeasonId() === seasonId) return bestFrameOf(current, getCurrentFrameId())[1];
  return seasonsBestFrameCollectedInfo.get(seasonId) ?? wonFrame.empty();
}

export function getBestFrameCollectedIdForSeasonId(seasonId: string): number {
  return Util.safeInt(getBestFrame(seasonId).id);
}

export function getBestFrameCollectedNameForSeasonId(seasonId: string): string {
  return getBestFrame(seasonId).name;
}

export function getBestFrameCollectedImageNameForSeasonId(seasonId: string): string {
  return getBestFrame(seasonId).image;
}

export function isNoFrameCollectedForSeasonId(seasonId: string): boolean {
  return getBestFrame(seasonId).image === '';
}

export function getStateOfSeason(season: Season): 'past' | 'current' | 'coming' {
  const distance = season.number - (state.seasonShownToUser?.number ?? 0);
  if (distance === 0) return 'current';
  return distance < 0 ? 'past' : 'coming';
}

/** Four in a row: as many of the past as the player has been here in, then the current one, then those to come. */
export function getSeasonsVisibleForUser(): Season[] {
  const { seasonShownToUser: current, seasonsParticipated } = state;
  if (!current) return [];
  const first = Math.min(current.number, seasonsParticipated[0]?.number ?? Number.POSITIVE_INFINITY);
  const start = Math.max(first, current.number - 3);
  return [0, 1, 2, 3].map((step) => new Season(start + step));
}

/** The new season begins for the player once the last race of the old one is over and settled. */
export function checkNewSeasonStart(): void {
  const { seasonShownToUser: old, seasonsParticipated, seasonsBestFrameCollectedInfo } = state;
  const next = SeasonsLogic.currentSeason;
  if (frameCosts.length === 0 || !next || next.number === old?.number) return;
  if (RiverRace.getIsEventStartedOnClient()) return;
  if (RiverRace.shouldShowEndPopup()) return;
  const best = old ? [bestFrameOf(old, getCurrentFrameId())] : [];
  RiverRace.seasonStartActions();
  change({
    seasonShownToUser: next,
    seasonsParticipated: [...seasonsParticipated, next],
    seasonsBestFrameCollectedInfo: new Map([...seasonsBestFrameCollectedInfo, ...best]),
    currentSeasonFrameTokensCollected: 0,
  });
}

/** Races end on Fridays, and seasons on Mondays. */
export function isLastRiverRaceEventOfSeason(): boolean {
  const raceEnd = RiverRace.riverRaceEventObj?.getEventEndTimestamp({ withoutOffset: true });
  const seasonEnd = state.seasonShownToUser?.getSeasonEndTime();
  if (raceEnd === undefined || seasonEnd === undefined) return false;
  const isFriday = new Date(raceEnd * 1000).getUTCDay() === FRIDAY;
  return isFriday && raceEnd < seasonEnd && seasonEnd - raceEnd < WEEK;
}
