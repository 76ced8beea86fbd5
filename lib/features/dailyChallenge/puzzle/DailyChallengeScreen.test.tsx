import { expect, test } from 'vitest';
import { find, frames, lift, middleOf, move, press, tap } from '../../../../platform/testing/views.tsx';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameUIController from '../../../game/GameUIController.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as DailyChallengeContent from '../DailyChallengeContent.ts';
import * as DailyChallengeController from '../DailyChallengeController/index.ts';
import { DailyChallengeScreen } from './DailyChallengeScreen.tsx';

/** What the quote's answers show of their letters. */
function readAnswers(): string {
  const texts = find('answer_block').querySelectorAll('b > *');
  const seen = [...texts].filter((text) => getComputedStyle(text).visibility === 'visible');
  return seen.flatMap(({ textContent }) => textContent || []).join(' ');
}

test('hints show how answers begin, and found ones stand in the quote, also on a turned grid', async () => {
  GameController.puzzleData.showNormalHintButton = true;
  GameEconomy.cash.value = 100;
  CustomRouteObserver.screenName.value = '/DailyChallengeScreen';
  GameUIController.switchPuzzleScreens();
  // Without content it is the built-in one.
  DailyChallengeContent.loadPuzzle('20261204');
  Object.assign(DailyChallengeController.dcPuzzleData, { foundWords: { LESS: '1' }, rotateMatrixAngle: 0.5 });
  const { time } = await showInGame(<DailyChallengeScreen />, { height: 640 });
  await time.advance(400);
  expect(readAnswers()).toBe('LESS');
  await tap(find('nh'));
  await time.advance(1500);
  await frames();
  expect(readAnswers()).toBe('S LESS');

  await press(middleOf(find('grid_letter_6_E')));
  await move(middleOf(find('grid_letter_30_Y')));
  await lift();
  await time.advance(1600);
  await frames();
  expect(readAnswers()).toBe('S ENJOY LESS');
});
