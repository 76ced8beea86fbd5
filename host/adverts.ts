import { after } from '../platform/clock.ts';
import type { Host, Outcomes } from './index.ts';

const PLACEMENTS = ['BANNER', 'INTERSTITIAL', 'VIDEO_1', 'VIDEO_2', 'RV_BACKFILL'];

/** What the game hears of an advert, by how it went. */
const ENDS: Record<'video' | 'interstitial', Record<Outcomes['advert'], string>> = {
  video: { watched: 'grantVideoReward', closed: 'rewardedVideoClosed', refused: 'rewardedVideoViewFail' },
  interstitial: {
    watched: 'interstitialAdDismiss',
    closed: 'interstitialAdDismiss',
    refused: 'interstitialAdViewFail',
  },
};

/** The advertisers' side. There is always an advert, unless all are refused. */
export function adverts(host: Host): void {
  const tell = (method: string, more = {}) =>
    host.send({ route: 'mediation', action: 'flutterNativeCall', method, ...more });
  const isThereAny = () => host.decided('advert') !== 'refused';
  const load = (placements: string[]) =>
    after(1000, () => {
      for (const adUnitName of placements) {
        tell('updatePlacementLoadStatus', { success: `${isThereAny()}`, adUnitName });
      }
    });

  function show(kind: keyof typeof ENDS, placements: unknown): boolean {
    if (!isThereAny()) return false;
    const [placement] = `${placements}`.split(':');
    host.ask('advert', { kind }, (outcome) => {
      if (outcome !== 'refused') tell('afterView', { adUnit: { trackP: kind } });
      tell(ENDS[kind][outcome]);
      load([placement]);
    });
    return true;
  }

  const actions: Record<string, (args: Record<string, unknown>) => unknown> = {
    configLoaded: () => void after(0, () => tell('nativeInitDone')),
    unitsComputed: () => void load(PLACEMENTS),
    isAnyPlacementAvailable: isThereAny,
    showAnyRVPlacementAvailable: ({ placementNames }) => show('video', placementNames),
    showAnyITPlacementAvailable: ({ placementNames }) => show('interstitial', placementNames),
    showPlacement() {
      host.face?.setBanner(isThereAny());
      return isThereAny();
    },
    hidePlacement() {
      host.face?.setBanner(false);
      return true;
    },
  };
  host.answer('mediation', (args) => actions[`${args.a}`]?.(args));
}
