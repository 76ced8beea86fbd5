import { expect, test } from 'vitest';
import BUNDLES from '../../../../assets/configs/hardCodedExp.json?raw';
import { createHost } from '../../../../host/index.ts';
import { connect } from '../../../../platform/channels.ts';
import * as frame from '../../../../platform/frame.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../../platform/testing/views.tsx';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as Payments from '../Payments.ts';
import * as StoreLogic from '../StoreLogic.ts';

/** The player cancels every purchase; `asked` says what was to be bought. */
async function openStore(pid: string, { experiments = '', network = { isThere: true } } = {}) {
  ExperimentManager.init({ workerURL: '', syncInterval: 60, hardCodedExps: experiments });
  StoreLogic.setIAPBundleExpVariantForTheSession();
  const { time } = await showInGame();
  const host = createHost();
  host.always('purchase', 'canceled');
  const asked: unknown[] = [];
  const call: typeof host.transport.call = async (method, args) => {
    const { a, productId } = args as Record<string, string>;
    if (a === 'buy') asked.push(productId);
    return a === 'isAvailable' && !network.isThere ? false : host.transport.call(method, args);
  };
  connect({ ...host.transport, call });
  await Payments.init();
  await navigation.preload('StoreScreen');
  navigation.push({ view: 'StoreScreen' });
  if (network.isThere) await expect.poll(() => Payments.getPurchaseDetails(pid)).toBeDefined();
  await frames(2);
  await time.advance(1000);
  return { time, asked };
}

test('a store that can’t be reached says so when it is asked for something, and sells once it can', async () => {
  const network = { isThere: false };
  const { time, asked } = await openStore('coins_750', { network });
  const tapUntil = (isDone: () => boolean) =>
    expect
      .poll(async () => {
        await tap(find('coins_750'));
        await time.advance(500);
        return isDone();
      })
      .toBe(true);
  await tapUntil(() => frame.element().textContent.includes('Check your internet connection'));
  expect(asked).toEqual([]);
  network.isThere = true;
  await tapUntil(() => asked.length === 1);
  expect(find('coins_750').textContent).toContain('$1.99');
});

test.each([
  { store: 'plain store', pid: 'coins_750', experiments: '' },
  { store: 'store with bundles', pid: 'stack_500', experiments: BUNDLES },
])('in the $store, a tap buys once, on the price as on the card around it', async ({ pid, experiments }) => {
  const { time, asked } = await openStore(pid, { experiments });
  const card = find(pid);
  for (const [i, place] of [card, card.querySelector('button') ?? card].entries()) {
    // A busy browser loses a touch, or still ends the last purchase. None buys twice.
    await expect
      .poll(async () => {
        await tap(place);
        await time.advance(500);
        return asked.length;
      })
      .toBe(i + 1);
  }
  expect(asked).toEqual([`game.wordsearch.${pid}`, `game.wordsearch.${pid}`]);
});

test('a second tap on "View more offers" buys nothing of what comes up below the finger', async () => {
  const { time, asked } = await openStore('explorer_500', { experiments: BUNDLES });
  await tap(find('moreOffers'));
  await frames(2);
  await time.advance(150);
  await tap(find('explorer_500'));
  await time.advance(1000);
  expect(asked).toEqual([]);
  await tap(find('explorer_500'));
  expect(asked).toHaveLength(1);
});
