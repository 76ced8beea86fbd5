/*
 * What the advertisers call the adverts of each variant. Some players see others than everybody ("d"): those with an older
 * build ("bd"), new ones ("ec"), and those whose banners have a price ceiling ("pc").
 */

const TYPES = ['d', 'bd', 'ec', 'pc'];

/** From this build on, the game knows the newest adverts. */
const buildNum = 90;

function variants<T>(count: number, unitsOf: (name: string) => T) {
  const byType = (variant: number) => TYPES.map((type) => [type, unitsOf(`${variant}-${type}`)]);
  return Array.from({ length: count }, (_, variant) => ({ buildNum, ...Object.fromEntries(byType(variant)) }));
}

const platform = (name: string) => ({
  banners: variants(3, (type) => [`${name}-banner-${type}`]),
  interstitials: variants(3, (type) => ({
    it: [`${name}-interstitial-${type}`],
    rvb: [`${name}-backfill-${type}`],
  })),
  videos: variants(3, (type) => [1, 2, 3].map((place) => `${name}-video-${type}-${place}`)),
});

/** The file that the game's adverts are set up by. */
export const adverts = { maxAds: [platform('android'), platform('ios')] };
