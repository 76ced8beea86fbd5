import { batch, signal } from '@preact/signals';
import { after } from '../../../../platform/clock.ts';
import type { StoreLook, StorePack } from '../../../../platform/contract.ts';
import type { FieldsOf, Said } from '../../../../platform/contractTypes.ts';
import { layout, mapOf, may, type Of, parseJson, text } from '../../../../platform/record.ts';
import * as Config from '../../../core/Config.ts';
import * as Util from '../../../core/Util/index.ts';

/*
 * A store of coin packs that the app around the game opens over it. The app decides what it sells and how it looks, and
 * does all selling; the store shows that and tells what was tapped.
 */

const storeLook = layout({
  heading: may('heading', text),
  earnText: may('earnText', text),
  offerText: may('offerText', text),
  textFont: may('textFont', text),
  /** Pictures, below the base address and the game's number. */
  offerBtn: may('offerBtn', text),
  earnBtn: may('earnBtn', text),
  packageBtn: may('packageBtn', text),
  imageUrlBase: may('imageUrlBase', text),
  coinImageUrl: may('coinImageUrl', text),
  gradientImageUrl: may('gradientImageUrl', text),
  ftueImageUrl: may('ftueImageUrl', text),
  ftueContent: may('ftueContent', text),
  bestValueImageUrl: may('bestValueImageUrl', text),
  bestValueText: may('bestValueText', text),
} satisfies FieldsOf<StoreLook>);

const pack = layout({
  /** A whole address. */
  imageUrl: may('imageUrl', text),
  quantity: may('qty', text),
  price: may('price', text),
  description: may('packDescription', text),
  /** "1" for the best value. */
  tag: may('purchaseTag', text),
  name: may('name', text),
  type: may('type', text),
} satisfies FieldsOf<StorePack>);
const catalogue = mapOf(pack);

export type Pack = Of<typeof pack>;

const storeMessage = layout({
  action: may('action', text),
  storeConfig: may('storeConfig', text),
  data: may('data', text),
  coin: may('coin', text),
  ftue: may('ftue', text),
  trackKingdom: may('trackKingdom', text),
  updateCoin: may('updateCoin', text),
  coinEarned: may('coinEarned', text),
} satisfies FieldsOf<Said<'store'>>);

export const look = signal(storeLook.empty());
export const packs = signal<readonly Pack[]>([]);
/** As the app writes it. */
export const coinCount = signal('');
/** What has just come in; empty when the store opens. */
export const coinEarned = signal('');
export const isTutorialDue = signal(false);
let trackKingdom = '';

const actions: Record<string, (message: Of<typeof storeMessage>) => void> = {
  initStore({ storeConfig }) {
    look.value = storeLook.read(parseJson(storeConfig));
  },

  showStoreScreen(message) {
    const offered = Object.values(catalogue.read(parseJson(keepOrder(message.data))));
    batch(() => {
      packs.value = offered;
      coinCount.value = message.coin;
      coinEarned.value = '';
      isTutorialDue.value = message.ftue === '0';
    });
    trackKingdom = message.trackKingdom;
    Util.runApp({ view: 'StoreView' });
  },

  coinUpdate(message) {
    batch(() => {
      coinCount.value = message.updateCoin;
      coinEarned.value = message.coinEarned;
    });
  },
};

/** Takes a whole message as JSON. */
export function handleNativeCall(json: string): void {
  const message = storeMessage.read(parseJson(json));
  actions[message.action]?.(message);
}

/** The packs stand in the order in which the app names them, also when it numbers them: objects would sort numbers. */
function keepOrder(json: string): string {
  return json.replace(/"(\d+)"(?=\s*:)/g, '"_$1"');
}

/** The address of one of the store's own pictures. */
export function pictureUrl(file: string): string {
  return `${look.value.imageUrlBase}${Config.gid}${file}`;
}

export function track(p: string, c: string, o = ''): void {
  Util.sendTracking(trackKingdom, p, c, o);
}

export function watchVideos(): void {
  track('w2e', 'click');
  Util.makeNativeCall('showVideo');
}

export function showOfferwall(): void {
  track('earn_free', 'click');
  Util.makeNativeCall('showOfferwall');
}

export function close(): void {
  track('store', 'close');
  Util.closeApp();
}

/** The store goes first, so that the app's own sheet comes up over the game. */
export function startPurchase({ name, type }: Pack): void {
  after(500, () => Util.makeNativeCall('startPurchase', { name, type, puzzle: '' }));
  track('buy', 'click', name);
  Util.closeApp();
}
