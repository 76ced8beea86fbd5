import { LateKeeper } from '../../../platform/LateFeature.ts';
import * as RiverRace from '../riverRace/RiverRace.ts';

/* The game's door to the seasons and their frames. Only races pay frames, so these load with the rules of the races. */

export const seasons = new LateKeeper('seasons', () => import('./SeasonsLogic.ts'));
export const frames = new LateKeeper(
  'frames',
  () => import('./FramesLogic/index.ts'),
  // What the servers tell of frames is read by their names and costs.
  (logic) => logic.init(),
);

export async function load(): Promise<void> {
  await Promise.all([seasons.load(), frames.load()]);
}

const parseCompletedSeasonFrameData = frames.hears('parseCompletedSeasonFrameData');
const parseCurrentSeasonData = frames.hears('parseCurrentSeasonData');

/** The player goes on from another device's progress. */
export function restore(completedSeasons: string, currentSeason: string): void {
  parseCompletedSeasonFrameData(completedSeasons);
  parseCurrentSeasonData(currentSeason);
}

const checkAndSetCurrentSeason = seasons.answers('checkAndSetCurrentSeason', undefined);
const checkNewSeasonStart = frames.answers('checkNewSeasonStart', undefined);

export function handleTimerTick(): void {
  checkAndSetCurrentSeason();
  // A season lasts until its last race is settled, and only the race itself can tell.
  if (RiverRace.riverRaceEventObj) checkNewSeasonStart();
}

export const frameAssetsDownloadCheck = frames.answers('frameAssetsDownloadCheck', false);
export const showNewPictures = frames.answers('showNewPictures', undefined);
