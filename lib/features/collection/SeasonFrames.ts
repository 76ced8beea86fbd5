import { LateFeature } from '../../../platform/LateFeature.ts';

/* The game's door to the seasons and their frames. Only races pay frames, so these load with the rules of the races. */

export const seasons = new LateFeature(() => import('./SeasonsLogic.ts'));
export const frames = new LateFeature(() => import('./FramesLogic/index.ts'));

/** What the servers have told before the frames' names and costs were there to read it by. */
let unheard: [completed: string, current: string] | undefined;
let isReady = false;

export async function load(): Promise<void> {
  const [logic] = await Promise.all([frames.load(), seasons.load()]);
  await logic.init();
  isReady = true;
  if (unheard) restore(...unheard);
}

/** The player goes on from another device's progress. */
export function restore(completedSeasons: string, currentSeason: string): void {
  if (!isReady) {
    unheard = [completedSeasons, currentSeason];
    return;
  }
  frames.logic?.parseCompletedSeasonFrameData(completedSeasons);
  frames.logic?.parseCurrentSeasonData(currentSeason);
}

export function handleTimerTick(): void {
  seasons.logic?.checkAndSetCurrentSeason();
  frames.logic?.checkNewSeasonStart();
}

export const frameAssetsDownloadCheck = (fileName: string, version: number) =>
  frames.logic?.frameAssetsDownloadCheck(fileName, version) ?? false;
