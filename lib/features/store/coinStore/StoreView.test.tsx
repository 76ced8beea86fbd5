import { expect, test } from 'vitest';
import { connect } from '../../../../platform/channels.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../../platform/testing/views.tsx';
import * as Config from '../../../core/Config.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as StoreController from './StoreController.ts';

/** The app around the game opens its store; what the game asks of it is in `calls`. */
async function openStore(more = {}) {
  const { time } = await showInGame(<i data-key="game" />);
  Config.isFlutterGame.value = true;
  const calls: unknown[] = [];
  connect({ listen: () => {}, call: async (method, args) => void calls.push({ method, args }) });
  await navigation.preload('StoreView');
  send('initStore', { storeConfig: '{"heading":"Coins","coinImageUrl":"/coin.png"}' });
  const data = '{"10":{"name":"large"},"2":{"name":"small","type":"coins"}}';
  send('showStoreScreen', { data, coin: '100', ...more });
  await frames(2);
  await time.advance(500);
  return { time, calls };
}

const send = (action: string, message: object) =>
  StoreController.handleNativeCall(JSON.stringify({ route: 'store', action, ...message }));

const isShown = (key: string) => document.querySelector(`[data-key="${key}"]`) !== null;

test('packs stand as the app has sorted them, and one is bought when the store has gone', async () => {
  const { time, calls } = await openStore();
  expect(find('large').getBoundingClientRect().top).toBeLessThan(find('small').getBoundingClientRect().top);
  await tap(find('small'));
  await time.advance(499);
  expect([isShown('small'), isShown('game')]).toEqual([false, true]);
  expect(calls).not.toContainEqual(expect.objectContaining({ method: 'startPurchase' }));
  await time.advance(1);
  expect(calls.at(-1)).toEqual({ method: 'startPurchase', args: { name: 'small', type: 'coins', puzzle: '' } });
});

test('earned coins fly to a balance that has grown', async () => {
  const { time } = await openStore();
  const isFlying = async (updateCoin: string, coinEarned: string) => {
    send('coinUpdate', { updateCoin, coinEarned });
    await time.advance(1500);
    const { width } = find('flyingCoin').getBoundingClientRect();
    await time.advance(2000);
    expect(find('flyingCoin').getBoundingClientRect().width).toBe(0);
    return width > 0;
  };
  expect(await isFlying('100', '50')).toBe(false);
  expect(await isFlying('150', '50')).toBe(true);
  expect(await isFlying('200', '')).toBe(false);
});

test('a new player is shown once how to earn coins', async () => {
  await openStore({ ftue: '0' });
  await tap(find('storeTutorial'));
  await frames();
  expect(isShown('storeTutorial')).toBe(false);
  expect(isShown('small')).toBe(true);
});

test('what is no catalogue opens no store', async () => {
  await showInGame(<i data-key="game" />);
  for (const data of ['{"a":{"qty":250}}', '[]', '']) expect(() => send('showStoreScreen', { data })).toThrow();
});
