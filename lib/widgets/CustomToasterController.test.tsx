import { beforeEach, expect, test } from 'vitest';
import * as navigation from '../../platform/navigation/index.ts';
import type { ManualTime } from '../../platform/testing/manualTime.ts';
import { frames } from '../../platform/testing/views.tsx';
import { showInGame } from '../testing/showInGame.tsx';
import * as CustomToasterController from './CustomToasterController.ts';

let time: ManualTime;
beforeEach(async () => {
  ({ time } = await showInGame());
  await navigation.preload('CustomToaster');
});

const shown = () => [...document.querySelectorAll('[data-key="toast"]')].map((toast) => toast.textContent);

async function after(ms: number) {
  await time.advance(ms);
  await frames();
  return shown();
}

test('toasts follow one another, each for as long as it takes to read', async () => {
  const [first, long] = ['Twelve chars', 'x'.repeat(40)];
  CustomToasterController.showToaster(first);
  for (const text of [first, long, 'b', long]) CustomToasterController.showToaster(text);
  expect(await after(1699)).toEqual([first]);
  expect(await after(1)).toEqual([long]);
  expect(await after(2199)).toEqual([long]);
  expect(await after(1)).toEqual(['b']);
  expect(await after(1700)).toEqual([]);
});

test('whoever leaves the screen sees neither the present toast nor the next', async () => {
  CustomToasterController.showToaster('a');
  CustomToasterController.showToaster('b');
  await after(500);
  CustomToasterController.handleRouteChange();
  expect(await after(0)).toEqual([]);
  CustomToasterController.showToaster('c');
  expect(await after(500)).toEqual(['c']);
});
