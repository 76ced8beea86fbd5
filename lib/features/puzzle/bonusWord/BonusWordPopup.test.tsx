import { expect, test } from 'vitest';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../../platform/testing/views.tsx';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import { StoreIconBlock } from '../../store/StoreIconBlock.tsx';
import * as BonusWordPopup from './BonusWordPopup.ts';

/** Above a store block, with a meter of 60 letters. */
async function open(letters: number) {
  GameEconomy.cash.value = 100;
  GameController.currentBwThreshold.value = 0;
  GameController.bwCurrentProgress.value = letters;
  const { time } = await showInGame(
    <div style={{ position: 'absolute', top: '40px', right: '15px' }}>
      <StoreIconBlock onTap={() => {}} />
    </div>,
  );
  await navigation.preload('BonusWordPopup');
  const claims: number[] = [];
  BonusWordPopup.show({ isAutoOpened: false, onClaimed: () => claims.push(GameEconomy.cash.value) });
  await frames();
  await time.advance(600);
  return { time, claims };
}

const shown = () => find('storeIconCopy');

test('a full meter pays once, at the first touch, and counts the coins when they arrive, also after Back', async () => {
  const { time, claims } = await open(70);
  const real = find('guistoreicon');
  const place = real.getBoundingClientRect();
  await tap(find('claimButton'));
  await tap(find('claimButton'));
  expect([GameEconomy.cash.value, GameController.bwCurrentProgress.value]).toEqual([125, 10]);
  expect(shown().getBoundingClientRect()).toEqual(place);
  expect(getComputedStyle(real).opacity).toBe('0');
  navigation.back();

  await time.advance(580);
  expect(shown().textContent).toBe('100');
  await time.advance(90);
  expect(shown().textContent).toBe('125');
  expect(claims).toEqual([]);
  await time.advance(160 + 300 + 250);
  await frames();
  expect([claims, getComputedStyle(real).opacity]).toEqual([[125], '1']);
  expect(real.textContent).toBe('125');
});

test('a full wallet gets nothing, and nothing flies', async () => {
  const { time, claims } = await open(70);
  GameEconomy.cash.value = 99_990;
  await tap(find('claimButton'));
  await frames();
  expect(document.querySelector('[data-key="storeIconCopy"]')).toBeNull();
  await time.advance(300);
  expect(claims).toEqual([99_990]);
});

test('a meter that another device has claimed since pays nothing more', async () => {
  await open(70);
  GameController.bwCurrentProgress.value = 10;
  await tap(find('claimButton'));
  expect([GameEconomy.cash.value, GameController.bwCurrentProgress.value]).toEqual([100, 10]);
});
