import { after } from '../platform/clock.ts';
import type { Action, Actions } from '../platform/contractTypes.ts';
import { openTab } from '../platform/links.ts';
import { uuid } from '../platform/uuid.ts';
import type { Handler, Host } from './index.ts';
import { remembered } from './memory.ts';
import { tracking } from './permissions.ts';

/** Facts of the device, and the services of its system. */
export function device(host: Host): void {
  Object.assign(host.facts, {
    versionCode: '100',
    getCountry: 'US',
    getOsVersion: '14',
    getDeviceModel: 'Browser',
    getDeviceRefreshRate: '60',
    getTotalMemory: '4096',
    isOnline: 'true',
    isEligibleForAttFramework: 'true',
    ...screenSize(),
  });

  const services: Partial<Actions<'qvutil'>> = {
    getDeviceId: () => idOf('device'),
    getAdvertiserId: () => idOf('advertiser'),
    getAdjustId: () => idOf('install'),
    forceUpdate: ({ type }) => offerUpdate(type === '2'),
    ...tracking(host),
  };
  host.answer('qvutil', (args) => {
    const service = services[args.a] as Handler | undefined;
    return service ? service(args as never) : host.facts[args.a as Action<'qvutil'>];
  });
  // A browser knows no links into a phone's store: there the store has a page.
  host.answer('launchUrl', ({ url }) => openTab(/^(market|itms-apps):/.test(url) ? 'content/store.html' : url));
  // An iPhone shows a game's page in the App Store over the game.
  host.answer('redirectForSKAds', () => openTab('content/store.html'));
  host.answer('showNativeToast', ({ msg }) => host.face?.toast(msg));
  // Rows that other parts of the app want tracked go the game's own way to the servers.
  host.answer('sendTrackingFlutter', (row) => {
    const { k, p, c, o, f, g, s, co, app } = row;
    host.send({ route: 'qvUtil', action: 'tracking', data: [k, p, c, o, f, g, s, co, app].join(':') });
  });
  // A browser has no dialog for reviews: the game then opens the store.
  host.answer('requestReview', () => false);
  host.answer('gameSpecific', {
    adjustPurchaseVerification: () =>
      after(0, () => host.send({ route: 'native', action: 'adjustPurchaseVerification', status: 'Passed' })),
  });
  // These only tell the app something. A page that isn't open can notify nobody.
  for (const method of [
    'updateNameEmail',
    'acceptPrivacyPolicy',
    'data_privacy',
    'updateQuestNotifs',
    'crashlytics',
    'adjust',
    'saveFile',
    'hideSystemBars',
    'firebaseAnalytics',
    'QVContent',
  ] as const) {
    host.answer(method, () => undefined);
  }

  function offerUpdate(isForced: boolean): 'true' {
    host.ask('update', isForced ? { isForced: 'true' } : {}, (outcome) => {
      if (outcome === 'installed') host.send({ route: 'qvUtil', action: 'updateInfraResumeGameFlow' });
    });
    return 'true';
  }
}

/** Tells what the phone's services find out in their own time. */
export function tellIds(host: Host): void {
  host.send({
    route: 'native',
    action: 'blockingCalls',
    advertiserId: idOf('advertiser'),
    isLimitAdTracking: false,
    deviceId: idOf('device'),
  });
  host.send({ route: 'qvUtil', action: 'firebaseAppInstanceId', data: idOf('analytics') });
}

/** Made at random once, and then kept for good. */
export function idOf(what: string): string {
  const known = remembered(`${what}Id`, '');
  if (!known.get()) known.set(uuid());
  return known.get();
}

function screenSize() {
  if (typeof screen === 'undefined') return { getDeviceWidth: '1080', getDeviceHeight: '2340' };
  const pixels = (length: number) => `${Math.round(length * devicePixelRatio)}`;
  return { getDeviceWidth: pixels(screen.width), getDeviceHeight: pixels(screen.height) };
}
