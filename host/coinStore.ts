import { after } from '../platform/clock.ts';
import type { Host } from './index.ts';
import { savedGame } from './savedGame.ts';
import { playVideo } from './videos.ts';

/** As in the game's catalogue, `assets/configs/storeScreen.json`: the store opens at once, also without a network. */
const packs = [
  { name: 'coins_250', qty: '250', price: '$0.99' },
  { name: 'coins_750', qty: '750', price: '$1.99' },
  { name: 'coins_1600', qty: '1600', price: '$4.99', packDescription: '25% More' },
  { name: 'coins_3600', qty: '3600', price: '$9.99', packDescription: '40% More' },
  { name: 'coins_8000', qty: '8000', price: '$19.99', packDescription: '55% More', purchaseTag: '1' },
];
const PICTURES = 'content/coin_store/';

/** What is bought, watched and offered there is the app's affair. */
function serve(host: Host): void {
  host.answer('startPurchase', ({ name }) => host.transport.call('purchases', { a: 'buy', productId: name }));
  host.answer('showVideo', () => playVideo(host, () => payVideo(host)));
  host.answer('showOfferwall', () => host.face?.toast('There are no offers today.'));
}

/** The game pays as for a video of its own, and the store shows what has come in. */
function payVideo(host: Host): void {
  const before = savedGame().coins;
  host.send({ route: 'mediation', action: 'flutterGameCall', method: 'setQVRewardedPlayStarted', val: true });
  host.send({ route: 'mediation', action: 'flutterNativeCall', method: 'grantVideoReward' });
  after(100, () => {
    const coins = savedGame().coins;
    host.send({ route: 'store', action: 'coinUpdate', updateCoin: `${coins}`, coinEarned: `${coins - before}` });
  });
}

/** Opens the app's own store, which the game only draws. With `isNew`, it explains how to earn coins. */
export function openCoinStore(host: Host, isNew: boolean): void {
  serve(host);
  const look = {
    heading: 'Coin Store',
    earnText: 'Earn',
    offerText: 'Free coins',
    textFont: 'Lato',
    offerBtn: '/video_button.png',
    earnBtn: '/earn_button.png',
    packageBtn: '/price_button.png',
    imageUrlBase: PICTURES,
    coinImageUrl: '/coin.png',
    gradientImageUrl: '/header.jpg',
    ftueImageUrl: '/bubble.png',
    ftueContent: 'Try other games and earn coins!',
    bestValueImageUrl: '/best_value.png',
    bestValueText: 'Best value',
  };
  const data = packs.map((pack, i) => [
    pack.name,
    { ...pack, type: 'coins', imageUrl: `${PICTURES}27/pack_${i + 1}.png` },
  ]);
  host.send({ route: 'store', action: 'initStore', storeConfig: JSON.stringify(look) });
  host.send({
    route: 'store',
    action: 'showStoreScreen',
    data: JSON.stringify(Object.fromEntries(data)),
    coin: `${savedGame().coins}`,
    ftue: isNew ? '0' : '1',
    trackKingdom: 'coin_store',
  });
}
