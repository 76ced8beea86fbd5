import { expect, test } from 'vitest';
import { cdp } from 'vitest/browser';
import * as frame from '../../../platform/frame.ts';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import * as GameController from '../../game/GameController/index.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as ProfilePopup from './ProfilePopup.ts';

test('a name that is too short is refused above the keyboard, which stays', async () => {
  const { time } = await showInGame();
  await navigation.preload('ProfilePopup', 'CustomToaster');
  ProfilePopup.show();
  await frames();
  await time.advance(600);
  const field = find('nameField') as HTMLInputElement;
  expect(document.activeElement).toBe(field);
  field.select();
  document.execCommand('insertText', false, 'ab');
  frame.keyboardHeight.value = 320;
  await frames();
  await Promise.all(
    find('popup')
      .getAnimations()
      .map(({ finished }) => finished),
  );
  expect(find('saveButton').getBoundingClientRect().bottom).toBeLessThan(780 - 320);

  await tap(find('saveButton'));
  expect(find('toast').getBoundingClientRect().bottom).toBeLessThan(780 - 320);
  expect(document.activeElement).toBe(field);
  expect([GameController.puzzleData.username, find('popup').isConnected]).toEqual(['', true]);
  frame.keyboardHeight.value = 0;
});

test('a composed word is written once, without what may not stand in a name; no letter comes beyond the last', async () => {
  const { time } = await showInGame();
  await navigation.preload('ProfilePopup');
  ProfilePopup.show();
  await frames();
  await time.advance(600);
  const field = find('nameField') as HTMLInputElement;
  field.select();
  const insert = (text: string) => cdp().send('Input.insertText', { text });
  for (const text of ['M', 'Mü', 'Mül', 'Müll']) {
    await cdp().send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
    expect(field.value).toBe(text);
  }
  await insert('Müller');
  expect(field.value).toBe('Mller');

  field.setSelectionRange(1, 1);
  await insert('ü');
  await insert('u');
  expect([field.value, field.selectionStart]).toEqual(['Muller', 2]);
  await insert('12345678');
  await insert('9');
  expect([field.value, field.selectionStart]).toEqual(['Mu12345678ller', 10]);

  field.select();
  await cdp().send('Input.imeSetComposition', { text: 'José', selectionStart: 4, selectionEnd: 4 });
  await tap(find('saveButton'));
  expect([field.value, GameController.puzzleData.username]).toEqual(['Jos', '']);
  await tap(find('saveButton'));
  expect(GameController.puzzleData.username).toBe('Jos');
});
