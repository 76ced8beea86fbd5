import { expect, test, vi } from 'vitest';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import * as ExperimentManager from '../../core/experiments/ExperimentManager.ts';
import * as FacebookController from '../../core/identity/FacebookController.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as SettingsPopup from './SettingsPopup.ts';

vi.mock('../../core/experiments/ExperimentManager.ts', { spy: true });
vi.mock('../../core/identity/FacebookController.ts', { spy: true });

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

test('there is room for all that players can be offered', async () => {
  vi.mocked(ExperimentManager.getChosenVariant).mockReturnValue(1);
  vi.mocked(FacebookController.isLoginOffered).mockReturnValue(true);
  const { time } = await showInGame(null, { height: 640 });
  await navigation.preload('SettingsPopup');
  SettingsPopup.show();
  await frames();
  await time.advance(1000);
  expect(find('contactUs').getBoundingClientRect().bottom).toBeLessThan(find('popup').getBoundingClientRect().bottom);
});
