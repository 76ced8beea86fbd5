import { after, epoch, every, type Stop } from '../platform/clock.ts';
import type { AdvertEvent } from '../platform/contract.ts';
import type { Actions, Said } from '../platform/contractTypes.ts';
import { films } from './films.ts';
import type { Handler, Host, Outcomes } from './index.ts';
import { savedGame } from './savedGame.ts';
import { areThereAdverts } from './videos.ts';

/** What one view of an advert earns, in dollars. */
const revenues: Record<string, number> = {
  BANNER: 0.001,
  INTERSTITIAL: 0.012,
  VIDEO_1: 0.02,
  VIDEO_2: 0.016,
  RV_BACKFILL: 0.012,
};
const LOADING = 1000;
/** The films are large: they come when nothing else is loaded any more. */
const FILMS = 20_000;
/** After so long a banner gives way to the next one, and an advert that didn't come is asked for again. */
const NEXT = 30_000;

type Kind = 'video' | 'interstitial';

/** What the game hears of an advert, by how it went. */
const ENDS = {
  video: { watched: 'grantVideoReward', closed: 'rewardedVideoClosed', refused: 'rewardedVideoViewFail' },
  interstitial: {
    watched: 'interstitialAdDismiss',
    closed: 'interstitialAdDismiss',
    refused: 'interstitialAdViewFail',
  },
} as const satisfies Record<Kind, Record<Outcomes['advert'], AdvertEvent['method']>>;

type Tell = (event: AdvertEvent) => void;

/** What has been loaded, by placement. */
function stockOf(host: Host, tell: Tell) {
  const loaded = new Set<string>();
  const loading = new Set<string>();

  function load(placement: string): void {
    if (loaded.has(placement) || loading.has(placement)) return;
    loading.add(placement);
    after(LOADING, () => {
      loading.delete(placement);
      const success = areThereAdverts(host);
      if (success) loaded.add(placement);
      else after(NEXT, () => load(placement));
      tell({ method: 'updatePlacementLoadStatus', success: `${success}`, adUnitName: placement });
    });
  }

  return {
    load,
    /** The first of these, joined by ":", that can be shown at once. */
    find: (placements: string) => areThereAdverts(host) && placements.split(':').find((one) => loaded.has(one)),
    take: (placement: string) => void loaded.delete(placement),
  };
}

/** The one along the lower edge: while it is wanted, one follows the other. */
function bannerOf(host: Host, stock: ReturnType<typeof stockOf>, count: () => void) {
  let end: Stop | undefined;
  const view = () => {
    if (globalThis.document?.hidden || !stock.find('BANNER')) return;
    stock.take('BANNER');
    count();
    stock.load('BANNER');
  };
  // Its view is on its way while the first one loads.
  host.face?.setBanner(false);
  return {
    show(): boolean {
      if (end) return true;
      if (!stock.find('BANNER')) return false;
      after(0, view);
      end = every(NEXT, view);
      host.face?.setBanner(true);
      return true;
    },
    hide(): boolean {
      end?.();
      end = undefined;
      host.face?.setBanner(false);
      return true;
    },
  };
}

/** The advertisers' side: loads adverts, shows them, and tells what came of it and what they earned. */
export function adverts(host: Host): void {
  const mediationType = 'max';
  const send = (news: Said<'mediation'>) => host.send({ route: 'mediation', ...news });
  const tell: Tell = (event) => send({ action: 'flutterNativeCall', mediationType, ...event });
  const stock = stockOf(host, tell);
  const banner = bannerOf(host, stock, () => count('BANNER', 'banner'));
  const ownFilms = films(host);
  let videosShown = 0;
  /** What the game has told last, by action. */
  const told: Record<string, Record<string, unknown>> = {};

  function count(placement: string, trackP: string): void {
    tell({ method: 'afterView', adUnit: { trackP } });
    const impressionInfo = JSON.stringify({ placementType: placement, revenue: revenues[placement] });
    send({ action: 'onImpressionReceived', mediationType, impressionInfo });
  }

  /** For every third video there is no advertiser. */
  const isFilmsTurn = (placements: string) => !stock.find(placements) || videosShown % 3 === 2;

  function showVideo(placements: string): boolean {
    if (!ownFilms.areThere() || !isFilmsTurn(placements)) return show('video', placements);
    videosShown += 1;
    ownFilms.show((outcome) => {
      tell({ method: ENDS.video[outcome] });
      // The game counts one video less, and none was used up.
      tell({ method: 'updatePlacementLoadStatus', success: 'true', adUnitName: 'RV_BACKFILL' });
    });
    return true;
  }

  function show(kind: Kind, placements: string): boolean {
    const placement = stock.find(placements);
    if (!placement) return false;
    if (kind === 'video') videosShown += 1;
    stock.take(placement);
    host.ask('advert', { kind }, (outcome) => {
      if (outcome !== 'refused') count(placement, kind);
      tell({ method: ENDS[kind][outcome] });
      stock.load(placement);
    });
    return true;
  }

  /** The game begins one when it starts. A day that comes while it is open, or asleep, has its first one too. */
  function beginSession(): void {
    const { bannerVariant: bv, interstitialVariant: itv, videoVariant: rvv } = told.sessionData ?? {};
    const session = {
      mediationType,
      maxVariants: { bv, itv, rvv },
      isFirstSession: true,
      calendarDay: Math.round((midnightOf(epoch()) - midnightOf(savedGame().installedAt * 1000)) / 86_400_000),
      buildNum: Number(host.facts.versionCode),
      historicClientInfo: '{"initHistoric":true}',
    };
    send({ action: 'forceUpdateSessionInfo', ...session });
    send({ action: 'updateSessionInfo', ...session });
  }

  const actions: Actions<'mediation'> = {
    configLoaded() {
      after(0, () => tell({ method: 'nativeInitDone' }));
      onNewDay(beginSession);
      after(FILMS, ownFilms.begin);
    },
    unitsComputed: () => Object.keys(revenues).forEach(stock.load),
    isAnyPlacementAvailable({ colonSeparatedPlacementNames: names }) {
      const isForVideo = !names.includes('INTERSTITIAL');
      return Boolean(stock.find(names)) || (isForVideo && ownFilms.areThere());
    },
    showAnyRVPlacementAvailable: ({ placementNames }) => showVideo(placementNames),
    showAnyITPlacementAvailable: ({ placementNames }) => show('interstitial', placementNames),
    showPlacement: banner.show,
    hidePlacement: banner.hide,
    // The app counts what the game tells, and gives it back for the price of the next adverts.
    onPuzzleClearSendData: ({ puzzleType, puzzleClearTime }) =>
      void after(0, () =>
        send({ action: 'onPuzzleClear', mediationType, puzzleClearedType: puzzleType, puzzleClearTime }),
      ),
    showMediationDebugger() {
      const facts = Object.entries(told).map(([action, { a, ...args }]) => [action, JSON.stringify(args)]);
      host.ask('adverts', Object.fromEntries(facts), () => {});
    },
  };
  host.answer('mediation', (args) => {
    const answer = (actions[args.a] as Handler | undefined)?.(args as never);
    told[args.a] = { ...args };
    return answer;
  });
}

const midnightOf = (time: number) => new Date(time).setHours(0, 0, 0, 0);

function onNewDay(action: () => void): void {
  const today = () => midnightOf(epoch());
  let day = today();
  every(60_000, () => {
    if (today() === day) return;
    day = today();
    action();
  });
}
