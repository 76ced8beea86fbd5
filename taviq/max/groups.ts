import { list, readText, whole } from '../../platform/runtimeText.ts';

/* Players who may see other adverts than everybody: for each kind of advert, those of some variants. */

const nobody = { banners: [-1], interstitials: [-1], videos: [-1] };
const variants = list('_', whole);
const readers = { banners: variants, interstitials: variants, videos: variants };

/** They play a build of their own. */
export const dtBuild = { isOn: false, ...nobody };

export function initDTBuildFeature(runtimes: string): void {
  readText(dtBuild, readers, runtimes, 3);
  dtBuild.isOn = true;
}

/** They are new to the game. */
export const earlyCohort = { isOn: false, ...nobody, lastDay: 7 };

export function initEarlyCohortFeature(runtimes: string, day: number): void {
  readText(earlyCohort, { ...readers, lastDay: whole }, runtimes, 4);
  earlyCohort.isOn ||= day <= earlyCohort.lastDay;
}
