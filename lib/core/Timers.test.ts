import { expect, test, vi } from 'vitest';
import type { Said } from '../../platform/contractTypes.ts';
import { startGame } from '../testing/startGame.ts';

test('one tick a second from the first return to the game until the player leaves', async () => {
  const { Util, core, time } = await startGame();
  const ticks: number[] = [];
  core.handOver({ ...core.above, timer: (tick) => void ticks.push(tick) });
  const host = (action: Said<'qvUtil'>['action'], more = {}) => Util.handleNativeCall({ action, ...more });
  await time.advance(5000);
  expect(ticks).toEqual([]);
  host('onResume');
  host('onResume');
  await time.advance(2000);
  host('onStop', { appActive: true });
  await time.advance(1000);
  host('onStop', { appActive: false });
  await time.advance(5000);
  host('onResume');
  await time.advance(1000);
  expect(ticks).toEqual([1, 2, 3, 1]);
});

test('the network is looked for at the first tick and then every minute', async () => {
  const { Config, Timers, Util, core, time } = await startGame();
  // The game looks for it more often.
  core.handOver({ ...core.above, timer() {} });
  Config.isFlutterGame.value = true;
  expect(Util.isOnline()).toBe(true);
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no network')));
  Timers.startTimer();
  await time.advance(1000);
  expect(Util.isOnline()).toBe(false);
  vi.stubGlobal('fetch', () => Promise.resolve(new Response()));
  await time.advance(58_000);
  expect(Util.isOnline()).toBe(false);
  await time.advance(1000);
  expect(Util.isOnline()).toBe(true);
});
