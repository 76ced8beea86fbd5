import { expect, test } from 'vitest';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import { showInGame } from '../../testing/showInGame.tsx';
import * as SettingsPopup from './SettingsPopup.ts';

test('two taps on the rating open it once', async () => {
  const { time } = await showInGame();
  await navigation.preload('SettingsPopup', 'RateUs');
  SettingsPopup.show();
  await frames();
  await tap(find('Rate Us'));
  await time.advance(600);
  await tap(find('Rate Us'));
  await tap(find('Rate Us'));
  await time.advance(1000);
  await frames();
  expect(document.querySelectorAll('[data-key="submit"]')).toHaveLength(1);
  expect(document.querySelector('[data-key="popup"]')).toBeNull();
});
