import { expect, test, vi } from 'vitest';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../../platform/testing/views.tsx';
import { completePuzzle } from '../../../completion.ts';
import * as GameContent from '../../../game/GameContent.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPCountryData from '../../../game/model/LLPCountryData.ts';
import * as rows from '../../../game/TrackUtil/rows.ts';
import { refreshAllScreens } from '../../../refreshAllScreens.ts';
import { outroParameters, tiny } from '../../../testing/content.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import { OutroScreen } from './OutroScreen.tsx';

vi.mock('../../../game/TrackUtil/rows.ts', { spy: true });

/** The fourth of the first country's 20 levels is solved. */
function solve() {
  LLPCountryData.markDataLoaded(JSON.stringify([{ i: 1, cc: 'IT', c: 'Italy', pc: 20, co: 20, bc: 'OR' }]));
  GameContent.markDataLoaded(JSON.stringify([{ ...tiny, i: 1 }]));
  const { puzzleData } = GameController;
  puzzleData.currentPuzzle = 4;
  GameController.loadPuzzle();
  GameController.updateCountryValues();
  GameController.updateCurrentLevelShown();
  Object.assign(puzzleData, { foundWords: { TO: '1', ON: '1' }, wisdomScore: 141, currentLevelWisdomScore: 7 });
  completePuzzle();
}

/** How much of the country's bar is filled, in units of the design. */
function filled(): number {
  const bar = find('levelBar');
  const end = bar.firstElementChild?.getBoundingClientRect().right ?? 0;
  return ((end - bar.getBoundingClientRect().left - bar.clientLeft) / bar.clientWidth) * 888;
}

const views = { GameScreen: async () => ({ GameScreen: () => null }) };

test('the country moves on by a level, the wisdom counts up, and the button leads to the next puzzle', async () => {
  solve();
  const { time } = await showInGame(<OutroScreen {...outroParameters} />, { views });
  const seen = () => [find('levelCount').textContent, find('wisdom').textContent];
  expect(seen()).toEqual(['3/20', '141']);
  await time.advance(2300);
  expect(seen()).toEqual(['3/20', '148']);
  expect(filled()).toBeCloseTo(185.7, 1);
  await time.advance(1000);
  expect(seen()).toEqual(['4/20', '148']);
  expect(filled()).toBeCloseTo(222.6, 1);
  const button = find('continueButton');
  expect(button.textContent).toBe('Level 5');
  // Another device has played on.
  GameController.puzzleData.currentPuzzle = 9;
  refreshAllScreens();
  await frames();
  expect(button.textContent).toBe('Level 9');
  await tap(button);
  await tap(button);
  await time.advance(250);
  expect(navigation.stack().map(({ name }) => name)).toEqual(['/GameScreen']);
});

test('whoever taps before the button is there is led on by the first tap on it', async () => {
  solve();
  const { time } = await showInGame(<OutroScreen {...outroParameters} />, { views });
  await time.advance(2400);
  const button = find('continueButton');
  await tap(button);
  await time.advance(500);
  await tap(button);
  await time.advance(250);
  expect(navigation.stack().map(({ name }) => name)).toEqual(['/GameScreen']);
});

test('a finger that comes down as the video’s offer begins to grow opens no video', async () => {
  solve();
  const { time } = await showInGame(<OutroScreen {...outroParameters} shouldShowW2eOutro />);
  await time.advance(2600);
  const asksForVideo = async () => {
    await tap(find('videoOffer'));
    return vi.mocked(rows.sendDialogTracking).mock.lastCall?.[1] === 'w2e_outro';
  };
  expect(await asksForVideo()).toBe(false);
  await time.advance(1000);
  expect(await asksForVideo()).toBe(true);
});
