import { int, layout, listOf, may, text } from '../../platform/record.ts';
import { list, readText, whole } from '../../platform/runtimeText.ts';
import * as Config from '../Config.ts';
import { mediationData } from '../MediationData.ts';
import * as Util from '../Util.ts';
import * as PriceCeiling from './PriceCeiling.ts';

/* In which segment this player is. The app's advertising service then chooses the adverts. */

const { data } = mediationData;

const names = listOf(text);
const segmentConfig = layout({
  /** Above 0, builds below it are in a segment of variant 0. */
  buildNum: may('buildNum', int),
  bd: may('bd', names),
  d: may('d', names),
  d_dt: may('d_dt', names),
  /** What marks players who are new to the game. */
  ec: may('ec', names),
  /** Price ranges: "0to5", "5to10", "10plus". */
  pcV2: may('pcV2', names),
});

let platforms: unknown;
/** The segments that are for the player's variant. */
export const segments = segmentConfig.empty();

export function setSegmentConfig(config: unknown): void {
  platforms = config;
  setSegmentConfigForUser();
}

/** What can't be read changes nothing. */
function setSegmentConfigForUser(): void {
  try {
    const variants = Array.isArray(platforms) && platforms[Config.trackingClient];
    Object.assign(segments, segmentConfig.read(Array.isArray(variants) && variants[data.userISVariant]));
  } catch (error) {
    Util.log(`ironsource: no segments for variant ${data.userISVariant}: ${error}`);
  }
}

/** The newest segments are only for builds that know them: with an older one, the player is in variant 0. */
export function checkBuild(buildNum: number): void {
  if (buildNum && buildNum >= segments.buildNum) return;
  data.userISVariant = 0;
  setSegmentConfigForUser();
}

/** Players who play a build of their own, by their variants. */
const dtBuild = { isOn: false, variants: [-1] };

export function initDTBuildFeature(runtimes: string): void {
  if (runtimes) readText(dtBuild, { variants: list('_', whole) }, runtimes, 1);
  dtBuild.isOn ||= dtBuild.variants.includes(data.userISVariant);
}

/** Players who are new to the game. */
const earlyCohort = { isOn: false, variants: [-1], lastDay: 7 };

export function initEarlyCohortFeature(runtimes: string, day: number): void {
  readText(earlyCohort, { variants: list('_', whole), lastDay: whole }, runtimes, 2);
  const isTheirs = earlyCohort.variants.includes(data.userISVariant) && segments.ec.length > 0;
  if (isTheirs) earlyCohort.isOn = day <= earlyCohort.lastDay;
}

export function isInEarlyCohort(): boolean {
  return earlyCohort.isOn;
}

/** They grow out of it, and never come back. */
export function updateEarlyCohortEligibility(day: number): void {
  earlyCohort.isOn &&= day <= earlyCohort.lastDay;
}

export function updateIronsourceUserType(buildNum: number): void {
  const isOutdated = data.userISVariant === 0 && buildNum < segments.buildNum;
  data.ironsourceUserType = isOutdated ? 'bd' : dtBuild.isOn ? 'd_dt' : 'd';
}

export function getMediationSegment() {
  const SEGMENT = findSegment();
  return earlyCohort.isOn
    ? { SEGMENT, ecFlag: segments.ec[0] ?? '', pcBucket: '' }
    : { SEGMENT, ecFlag: '', pcBucket: PriceCeiling.getCurrentCPMBucket() };
}

/** Where there is none for the player's own type, the player counts as everybody. */
function findSegment(): string | null {
  const { ironsourceUserType: type } = data;
  const own = type === 'bd' || type === 'd_dt' ? segments[type][0] : undefined;
  if (own === undefined) data.ironsourceUserType = 'd';
  return own ?? segments.d[0] ?? null;
}
