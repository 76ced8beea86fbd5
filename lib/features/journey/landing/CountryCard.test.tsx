import { expect, test } from 'vitest';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, tap } from '../../../../platform/testing/views.tsx';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as FtueController from '../../tutorials/FtueController.ts';
import { CountryCard } from './CountryCard.tsx';

test('only a tutorial that is on screen keeps the player from the countries', async () => {
  const views = { ProgressionViewScreen: async () => ({ ProgressionViewScreen: () => null }) };
  await showInGame(<CountryCard />, { views });
  const tapCard = async () => {
    await tap(find('countryCard'));
    return navigation.current()?.name;
  };
  FtueController.ftueToBeShown.value = 'PROFILE';
  FtueController.showFtueOnScreen.value = true;
  expect(await tapCard()).not.toBe('/ProgressionView');
  FtueController.showFtueOnScreen.value = false;
  expect(await tapCard()).toBe('/ProgressionView');
});
