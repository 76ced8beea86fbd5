import { expect, test } from 'vitest';
import { createHost } from '../../../../host/index.ts';
import { connect } from '../../../../platform/channels.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../../platform/testing/views.tsx';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as Payments from '../Payments.ts';

/** The player cancels every purchase; `asked` says what was to be bought. */
async function openStore(pid: string, { isOfflineAtStart = false } = {}) {
  const { time } = await showInGame();
  const host = createHost();
  host.always('purchase', 'canceled');
  const asked: unknown[] = [];
  let isOffline = isOfflineAtStart;
  const call: typeof host.transport.call = async (method, args) => {
    const { a, productId } = args as Record<string, string>;
    if (a === 'buy') asked.push(productId);
    return a === 'isAvailable' && isOffline ? false : host.transport.call(method, args);
  };
  connect({ ...host.transport, call });
  await Payments.init();
  await navigation.preload('StoreScreen');
  isOffline = false;
  navigation.push({ view: 'StoreScreen' });
  await expect.poll(() => Payments.getPurchaseDetails(pid)).toBeDefined();
  await frames(2);
  await time.advance(1000);
  return { time, asked };
}

test('a store has its prices although the phone was offline when the game started', async () => {
  await openStore('coins_750', { isOfflineAtStart: true });
  expect(find('coins_750').textContent).toContain('$1.99');
});

test.each([
  { store: 'plain store', pid: 'coins_750', experiments: '' },
  { store: 'store with bundles', pid: 'stack_500', experiments: 'assets/configs/hardCodedExp.json' },
])('in the $store, a tap buys once, on the price as on the card around it', async ({ pid, experiments }) => {
  await ExperimentManager.init({ workerURL: '', syncInterval: 60, hardCodedExpFilePath: experiments });
  const { time, asked } = await openStore(pid);
  const card = find(pid);
  for (const place of [card, card.querySelector('button') ?? card]) {
    await tap(place);
    await time.advance(500);
  }
  expect(asked).toEqual([`game.wordsearch.${pid}`, `game.wordsearch.${pid}`]);
});
