import { int, type Kind, layout, listOf, may, type Of, text } from '../../platform/record.ts';

/**
 * Kinds of players who see adverts of their own: "d" is everybody, "bd" plays an older build than the newest adverts are
 * for, "ec" is new to the game, "pc" has a price ceiling, and "_dt" has the DT build.
 */
const userTypes = ['bd', 'bd_dt', 'd', 'd_dt', 'ec', 'ec_dt', 'pc', 'pc_dt'] as const;
export type UserType = (typeof userTypes)[number];

function forVariant<T>(units: Kind<T>) {
  const byType = Object.fromEntries(userTypes.map((type) => [type, may(type, units)]));
  return layout({
    /** Above 0, builds below it have the adverts of variant 0. */
    buildNum: may('buildNum', int),
    ...(byType as Record<UserType, ReturnType<typeof may<T>>>),
  });
}

const units = listOf(text);
export const bannerConfig = forVariant(units);
export const interstitialConfig = forVariant(
  layout({
    it: may('it', units),
    /** What may take a video's place. */
    rvb: may('rvb', units),
  }),
);
/** The units of "VIDEO_1", "VIDEO_2" and "VIDEO_3". */
export const videoConfig = forVariant(units);

/** The advertisers' names for what a platform's players see, variant by variant. */
export const maxConfig = layout({
  banners: may('banners', listOf(bannerConfig)),
  interstitials: may('interstitials', listOf(interstitialConfig)),
  videos: may('videos', listOf(videoConfig)),
});
export type MaxConfig = Of<typeof maxConfig>;
