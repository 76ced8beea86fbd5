import type { Section } from '../../platform/record.ts';
import * as Config from '../Config.ts';
import { mediationData } from '../MediationData.ts';
import * as Util from '../Util.ts';
import { dtBuild, earlyCohort } from './groups.ts';
import {
  bannerConfig,
  interstitialConfig,
  type MaxConfig,
  maxConfig,
  type UserType,
  videoConfig,
} from './MaxConfig.ts';
import * as PriceCeilingBanner from './PriceCeilingBanner/index.ts';
import * as PriceCeilingInterstitial from './PriceCeilingInterstitial.ts';

/* Which adverts this player sees. */

const { data } = mediationData;

/** What the servers say about this platform. */
let known: MaxConfig | undefined;

/** The part of it that is for this player's variants. */
export const chosen = {
  banners: bannerConfig.empty(),
  interstitials: interstitialConfig.empty(),
  backfill: interstitialConfig.empty(),
  videos: videoConfig.empty(),
};

let userBuildNum = 0;

/** What can't be read changes nothing. */
export function setMaxConfig(platforms: unknown): void {
  try {
    known = maxConfig.read(Array.isArray(platforms) && platforms[Config.trackingClient]);
  } catch (error) {
    Util.log(`max: no adverts for platform ${Config.trackingClient}: ${error}`);
  }
  setMaxConfigForUser();
}

function setMaxConfigForUser(): void {
  if (!known) return;
  const { banners, interstitials, videos } = known;
  chosen.banners = pick(banners, data.userMaxBannersVariant) ?? bannerConfig.empty();
  chosen.interstitials = pick(interstitials, data.userMaxInterstitialsVariant) ?? interstitialConfig.empty();
  chosen.backfill = pick(interstitials, data.userMaxVideosVariant) ?? interstitialConfig.empty();
  chosen.videos = pick(videos, data.userMaxVideosVariant) ?? videoConfig.empty();
}

function pick<T>(variants: T[], variant: number): T | undefined {
  return variants[variant] ?? variants[0];
}

/** For each kind of advert, where the player's variant and type are noted. */
const noted = {
  banners: { variant: 'userMaxBannersVariant', type: 'maxBannerUserType' },
  interstitials: { variant: 'userMaxInterstitialsVariant', type: 'maxInterstitialUserType' },
  videos: { variant: 'userMaxVideosVariant', type: 'maxVideoUserType' },
} as const;
type Kind = keyof typeof noted;
const kinds = Object.keys(noted) as Kind[];

/** The newest adverts are only for builds that know them: with an older one, the player is in variant 0. */
export function checkBuild(buildNum: number): void {
  userBuildNum = buildNum;
  const outdated = kinds.filter((kind) => !buildNum || buildNum < chosen[kind].buildNum);
  for (const kind of outdated) data[noted[kind].variant] = 0;
  if (outdated.length > 0) setMaxConfigForUser();
}

const hasCeiling: Record<Kind, () => boolean> = {
  banners: () => PriceCeilingBanner.hasPCBStartedForUser(),
  interstitials: () => PriceCeilingInterstitial.hasPCFITStartedForUser(),
  videos: () => false,
};

export function updateMaxUserTypes(): void {
  for (const kind of kinds) updateUserType(kind);
}

export function updateMaxBannerUserType(): void {
  updateUserType('banners');
}

export function updateMaxInterstitialUserType(): void {
  updateUserType('interstitials');
}

function updateUserType(kind: Kind): void {
  const variant = data[noted[kind].variant];
  const isIn = (group: typeof dtBuild) => group.isOn && group[kind].includes(variant);
  const isOutdated = variant === 0 && userBuildNum < chosen[kind].buildNum;
  const type = isOutdated ? 'bd' : isIn(earlyCohort) ? 'ec' : hasCeiling[kind]() ? 'pc' : 'd';
  data[noted[kind].type] = isIn(dtBuild) ? `${type}_dt` : type;
}

/** By placement; the null of a placement says that there is nothing for the player. */
export function getMediationAdUnits(): Section {
  return {
    BANNER: getBannerConfigForUserType(),
    INTERSTITIAL: getInterstitialConfigForUserType(),
    RV_BACKFILL: find((type) => chosen.backfill[type]?.rvb, 'videos').unit,
    VIDEO_1: getVideoConfigForUserType(0),
    VIDEO_2: getVideoConfigForUserType(1),
    VIDEO_3: getVideoConfigForUserType(2),
  };
}

export function getBannerConfigForUserType(): string | null {
  return findAndNote((type) => chosen.banners[type], 'banners');
}

export function getInterstitialConfigForUserType(): string | null {
  return findAndNote((type) => chosen.interstitials[type]?.it, 'interstitials');
}

function getVideoConfigForUserType(index: number): string | null {
  return findAndNote((type) => chosen.videos[type], 'videos', index);
}

type UnitsOf = (type: UserType) => string[] | undefined;

/** Where there is nothing for the player's own type, the plain build's adverts are taken, then everybody's. */
function find(unitsOf: UnitsOf, kind: Kind, index = 0): { type: UserType; unit: string | null } {
  const own = data[noted[kind].type] as UserType;
  const types = [own, own.replace('_dt', '') as UserType];
  const type = types.find((one) => unitsOf(one)?.[index] !== undefined) ?? 'd';
  return { type, unit: unitsOf(type)?.[index] ?? null };
}

/** From then on the player counts as one of the type whose adverts there were. */
function findAndNote(unitsOf: UnitsOf, kind: Kind, index?: number): string | null {
  const { type, unit } = find(unitsOf, kind, index);
  data[noted[kind].type] = type;
  return unit;
}
