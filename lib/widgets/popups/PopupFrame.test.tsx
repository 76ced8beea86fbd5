import { expect, test } from 'vitest';
import * as frame from '../../../platform/frame.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, lift, middleOf, press, tap } from '../../../platform/testing/views.tsx';
import * as GameController from '../../game/GameController/index.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as BasePopup from './BasePopup.ts';

async function openSettings(settings: Partial<Parameters<typeof BasePopup.show>[0]> = {}) {
  const game = await showInGame();
  await navigation.preload('SettingsPopup');
  const popup = BasePopup.show({ name: 'SETTINGS_POPUP', view: 'SettingsPopup', ...settings });
  await frames();
  await game.time.advance(600);
  const panel = () => find('popup').getBoundingClientRect();
  return { ...game, popup, panel };
}

test('it is closed by a touch beside it or by its button, which can be touched beside its face', async () => {
  const closers: string[] = [];
  const popupCloseCallback = (closer: string) => void closers.push(closer);
  const { time, panel } = await openSettings({ popupCloseCallback });
  await tap(find('music'));
  expect(GameController.shouldPlayMusic.value).toBe(false);
  await tap(find('Music'));
  expect(closers).toEqual([]);
  await press({ x: 180, y: panel().bottom + 40 });
  await lift();
  expect(closers).toEqual(['outside']);
  await time.advance(250);

  BasePopup.show({ name: 'SETTINGS_POPUP', view: 'SettingsPopup', popupCloseCallback });
  await frames();
  await time.advance(600);
  await press({ x: panel().right - 25, y: panel().top + 20 });
  await lift();
  expect(closers).toEqual(['outside', 'player']);
});

test('it stands in the middle of what the keyboard leaves free', async () => {
  const { panel } = await openSettings();
  expect(middleOf(find('popup'))).toEqual({ x: 180, y: 390 });
  frame.keyboardHeight.value = 300;
  await expect.poll(() => middleOf(find('popup')).y).toBe(240);
  expect(Math.round(panel().height)).toBe(413);
  frame.keyboardHeight.value = 0;
});

test.each([
  { y: 600, edge: 'bottom' },
  { y: 100, edge: 'top' },
] as const)('opened from a button at $y, its $edge is there', async ({ y, edge }) => {
  const { panel } = await openSettings({ from: { x: 300, y } });
  expect(Math.round(panel()[edge])).toBe(y);
});

test('one that goes under the finger leaves the screen below alive', async () => {
  const { popup, time } = await openSettings();
  await press(middleOf(find('Rate Us')));
  popup.close();
  await time.advance(250);
  await frames();
  expect(GameController.isTouchActive.value).toBe(false);
  await lift();
});
