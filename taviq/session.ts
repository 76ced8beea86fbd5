import { bool, int, isMap, type Kind, layout, may, type Of, parseJson, text } from '../platform/record.ts';

/**
 * A feature that a session may ask for: {"initPCB": true, "pcbRuntimes": "…"}, from the app as JSON text. Reads as its
 * runtimes, or as nothing when it isn't asked for.
 */
function feature(name: string): Kind<string | undefined> {
  return {
    empty: () => undefined,
    read(value) {
      const info = typeof value === 'string' ? parseJson(value) : value;
      if (!isMap(info) || info[`init${name}`] !== true) return undefined;
      return `${info[`${name.toLowerCase()}Runtimes`] ?? ''}`;
    },
    write: (value) => value,
  };
}

/** What the app, or the game, says when the player begins to play. */
export const sessionInfo = layout({
  /** "max", or IronSource under any other name. */
  mediationType: may('mediationType', text),
  /** The player's variants of the experiments with adverts. */
  maxVariants: may('maxVariants', layout({ bv: may('bv', int), itv: may('itv', int), rvv: may('rvv', int) })),
  ironsourceVariant: may('ironsourceVariant', int),
  /** Whether it is the day's first. */
  isFirstSession: may('isFirstSession', bool),
  /** The player's day in the game. */
  calendarDay: may('calendarDay', int),
  /** 0 is unknown. */
  buildNum: may('buildNum', int),
  isLimitAdTracking: may('isLimitAdTracking', bool),
  /** "1" or "0". */
  isPayer: may('isPayer', text),
  history: may('historicClientInfo', feature('Historic')),
  fewerInterstitials: may('itidiInfo', feature('ITIDI')),
  bannerCeiling: may('pcbInfo', feature('PCB')),
  interstitialCeiling: may('pcfitInfo', feature('PCFIT')),
  earlyCohort: may('ecInfo', feature('EC')),
  dtBuild: may('dtInfo', feature('DT')),
  ironsourceCeiling: may('pcInfo', feature('PC')),
});
export type SessionInfo = Of<typeof sessionInfo>;

/** An advert was seen. */
export interface Impression {
  placement: string;
  /** What a thousand of them would have earned. */
  cpm: number;
}
