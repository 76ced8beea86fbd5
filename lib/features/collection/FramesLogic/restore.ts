import * as Util from '../../../core/Util/index.ts';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import { Season } from '../Season.ts';
import { getFrameIdForFrameTokens } from './frames.ts';
import { updateLbFrames } from './pictures.ts';
import { bestFrameOf } from './seasons.ts';
import { change, state } from './state.ts';

/* What the servers know of the player's frames. A damaged text changes nothing. */

/** The best frame of each season that is over: "SU2024:3-FL2024:0". */
export function parseCompletedSeasonFrameData(text: string): void {
  const seasons = text.split('-').flatMap((entry) => read(entry) ?? []);
  if (seasons.length === 0) return;
  change({
    seasonsParticipated: seasons.map(({ season }) => season),
    seasonsBestFrameCollectedInfo: new Map(seasons.map(({ season, count }) => bestFrameOf(season, count))),
  });
}

/** The tokens of the season that the player is in: "WN2024:45". */
export function parseCurrentSeasonData(text: string): void {
  const { season, count: tokens } = read(text) ?? {};
  if (!season || tokens === undefined) return;
  const { seasonShownToUser: current, seasonsParticipated, seasonsBestFrameCollectedInfo } = state;
  // A game that was just installed may not know any season yet.
  if (!current || current.number === season.number) {
    change({
      seasonShownToUser: season,
      seasonsParticipated: [...seasonsParticipated, season],
      currentSeasonFrameTokensCollected: tokens,
    });
    if (tokens > 0) RiverRace.setLastSeasonIdPlayed(season.getSeasonId());
  } else {
    const best = bestFrameOf(season, getFrameIdForFrameTokens(tokens));
    change({
      seasonsParticipated: [...seasonsParticipated, season, current],
      seasonsBestFrameCollectedInfo: new Map([...seasonsBestFrameCollectedInfo, best]),
    });
  }
  updateLbFrames();
}

function read(entry: string): { season: Season; count: number } | undefined {
  const [seasonId = '', count] = entry.split(':');
  const season = Season.fromSeasonId(seasonId);
  return season && { season, count: Util.safeInt(count) };
}
