import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, lift, middleOf, move, press, tap } from '../../../platform/testing/views.tsx';
import * as CustomRouteObserver from '../../game/CustomRouteObserver.ts';
import * as GameContent from '../../game/GameContent.ts';
import * as GameController from '../../game/GameController/index.ts';
import { pageOf } from '../../game/screens.ts';
import { pets } from '../../testing/content.ts';
import { showInGame } from '../../testing/showInGame.tsx';
import * as GameScreen from '../puzzle/gameScreen/GameScreen.ts';
import * as FtueController from './FtueController.ts';

async function open(level: number) {
  const { time } = await showInGame();
  const isNew = level === 1;
  Object.assign(GameController.puzzleData, {
    privacyPolicyAccepted: true,
    isEligibleForFirstPuzzleFtueOpts: isNew,
    isPuzzleFtuePlayed: false,
    currentPuzzleFtue: 0,
    currentPuzzle: level,
    currGridData: {},
    foundWords: {},
  });
  GameContent.markDataLoaded(JSON.stringify([1, 2, 3, 4].map((i) => ({ ...pets, i }))));
  GameController.loadPuzzle();
  CustomRouteObserver.init();
  // The game's time stands still while they load.
  await Promise.all([navigation.preload('GameScreen'), import('../puzzle/gameScreen/AbovePuzzle.tsx')]);
  navigation.replaceAll(pageOf('/GameScreen'));
  await frames();
  await time.advance(1500);
  await frames();
  return time;
}

const letter = (cell: number) => middleOf(find(`grid_letter_${cell}_${GameController.letters.peek()[cell]}`));
const found = () => Object.keys(GameController.puzzleData.foundWords);

async function swipe(...cells: number[]) {
  await press(letter(cells[0]));
  for (const cell of cells.slice(1)) await move(letter(cell));
  await lift();
}

test('on the first puzzle only the guided word can be swiped; after it, all can', async () => {
  const time = await open(1);
  // The hand moves, and the phone rests.
  expect([find('shownSwipe').isConnected, time.isFrameRequested]).toEqual([true, false]);
  await swipe(12, 15);
  await swipe(8, 11);
  expect(found()).toEqual([]);
  await swipe(2, 5, 8);
  await swipe(12, 15);
  expect(found()).toEqual(['HUG', 'LOVE']);
});

test('the light stays on its word when the window changes', async () => {
  await open(1);
  const light = () => document.querySelectorAll('[data-key="ftuePane"]')[1]?.getBoundingClientRect().toJSON();
  const before = light();
  await page.viewport(360, 560);
  await frames(3);
  expect(light()).not.toEqual(before);
  await page.viewport(360, 780);
  await frames(3);
  expect(light()).toEqual(before);
});

test('a control that has moved is lit again by a touch on the dark, and one that has gone holds nobody', async () => {
  const time = await open(4);
  await time.advance(600);
  await frames();
  find('nh').style.translate = '0 -60px';
  await tap(find('nh'));
  await frames();
  expect(middleOf(find('ftuePane'))).toEqual(middleOf(find('nh')));
  GameController.puzzleData.showNormalHintButton = false;
  GameController.currentLevelToShow.value = 3;
  GameScreen.refreshGameScreen();
  await time.advance(1500);
  await tap(find('rotate'));
  expect(FtueController.showFtueOnScreen.value).toBe(false);
});

test('the explained hint is the one button in reach', async () => {
  const time = await open(4);
  await tap(find('rotate'));
  await time.advance(100);
  expect(FtueController.showFtueOnScreen.value).toBe(true);
  await tap(find('nh'));
  expect([FtueController.showFtueOnScreen.value, Object.keys(GameController.getHintedWords())]).toEqual([
    false,
    ['DOG'],
  ]);
});

test('Back closes a card that has a cross, and the page below stays', async () => {
  const time = await open(5);
  navigation.replaceAll(pageOf('/LandingPageRevamp'));
  await navigation.preload('LandingPageRevamp');
  await frames();
  await time.advance(1500);
  FtueController.ftueToBeShown.value = 'PROFILE';
  FtueController.triggerFtue('/LandingPageRevamp');
  await frames();
  expect(find('ftueCard').textContent).toContain('Customize your profile!');
  navigation.back();
  await time.advance(500);
  expect([FtueController.showFtueOnScreen.value, CustomRouteObserver.screenName.value]).toEqual([
    false,
    '/LandingPageRevamp',
  ]);
});
