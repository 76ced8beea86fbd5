import { expect, test } from 'vitest';
import * as frame from '../../../../platform/frame.ts';
import * as measure from '../../../../platform/measure.ts';
import { find, frames, lift, middleOf, press, tap } from '../../../../platform/testing/views.tsx';
import * as GameEconomy from '../../../core/GameEconomy/index.ts';
import * as GameContent from '../../../game/GameContent.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import { GameScreen } from '../gameScreen/GameScreen.tsx';

const puzzle = { r: 2, c: 4, tw: 'PETS', g: 'CATSDOGX', aw: 'CAT:0:0.9:1-DOG:4:0.7:1', dl: '3-7' };

async function open(level: number, { coins = 0, hints = 0 } = {}) {
  GameContent.markDataLoaded(JSON.stringify([1, 2, 3, 4, 5].map((i) => ({ i, ...puzzle }))));
  Object.assign(GameController.puzzleData, { currentPuzzle: level, currGridData: {}, hintWordFound: {} });
  GameEconomy.cash.value = coins;
  GameEconomy.specialHints.value = [hints, 0, 0];
  GameEconomy.specialHintDiscountTime.value = [0, 0, 0];
  const { time } = await showInGame(<GameScreen />);
  await time.advance(400);
  return time;
}

const scaleOf = (key: string) => measure.placeOf(find(key)).turn.a;

test('the rotate button springs in once, on the second level', async () => {
  const time = await open(2);
  await time.advance(500);
  expect(scaleOf('rotate')).toBe(0);
  await time.advance(1000);
  expect(scaleOf('rotate')).toBe(1);
});

test.each([
  { level: 4, hints: 0, text: 'FREE' },
  { level: 5, hints: 0, text: '100' },
  { level: 5, hints: 2, text: '2' },
])('the normal hint reads $text on level $level with $hints hints', async ({ level, hints, text }) => {
  await open(level, { hints });
  expect(find('nh').textContent).toBe(text);
});

test('a hint at half its price says so', async () => {
  await open(5);
  GameEconomy.addSpecialHintDiscount('normal', 600, 'test');
  await frames();
  expect(find('nh').textContent).toBe('5010:00');
});

test('after the free hint its button tells how many more the player has got with it', async () => {
  await open(4);
  await tap(find('nh'));
  await frames();
  expect(find('nh').textContent).toBe('2');
});

test('a hint that is paid for shows where an answer begins; without coins nothing happens', async () => {
  const time = await open(5, { coins: 100 });
  await tap(find('nh'));
  await time.advance(1500);
  await frames();
  expect([Object.keys(GameController.puzzleData.hintWordFound), GameEconomy.cash.value]).toEqual([['CAT'], 0]);
  await tap(find('nh'));
  expect([Object.keys(GameController.puzzleData.hintWordFound), GameEconomy.cash.value]).toEqual([['CAT'], 0]);
});

test('whoever taps on where another button was buys no hint', async () => {
  const time = await open(5, { coins: 100 });
  const play = document.createElement('button');
  play.style.cssText = 'position: absolute; inset: 0';
  frame.element().append(play);
  await press(middleOf(find('nh')));
  await lift();
  play.remove();
  for (const { later, coins } of [
    { later: 600, coins: 100 },
    { later: 600, coins: 100 },
    { later: 800, coins: 0 },
  ]) {
    await time.advance(later);
    await tap(find('nh'));
    expect(GameEconomy.cash.value).toBe(coins);
  }
});

test('whoever asks for the next hint while one still shows its letter gets it as soon as that is done', async () => {
  const time = await open(5, { coins: 200 });
  await tap(find('nh'));
  for (const later of [800, 500, 500]) {
    await time.advance(later);
    await frames();
    await press(middleOf(find('nh')));
    await lift();
  }
  expect(GameEconomy.cash.value).toBe(0);
});
