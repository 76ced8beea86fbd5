import { expect, test } from 'vitest';
import * as measure from '../../../../platform/measure.ts';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { find, frames, lift, middleOf, move, press } from '../../../../platform/testing/views.tsx';
import * as GameContent from '../../../game/GameContent.ts';
import * as GameController from '../../../game/GameController/index.ts';
import { fruits, mixed } from '../../../testing/content.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as GameScreenState from './GameScreen.ts';
import { GameScreen } from './GameScreen.tsx';

async function open({ isTurned = false, height = 780, theme = mixed.tw } = {}) {
  GameContent.markDataLoaded(JSON.stringify([1, 2].map((i) => ({ ...mixed, i, tw: theme }))));
  Object.assign(GameController.puzzleData, { currentPuzzle: 2, currGridData: {} });
  GameController.loadPuzzle();
  GameController.puzzleData.rotateMatrixAngle = isTurned ? 0.5 : 0;
  const { time } = await showInGame(<GameScreen />, { height });
  await time.advance(400);
  const screen = GameScreenState.gameScreenState.peek();
  if (!screen) throw new Error('The puzzle is not open');
  return { time, screen };
}

const letter = (cell: number) => middleOf(find(`grid_letter_${cell}_${mixed.g[cell]}`));
const found = () => Object.keys(GameController.puzzleData.foundWords);
const between = (from: Point, to: Point, part: number) => ({
  x: from.x + (to.x - from.x) * part,
  y: from.y + (to.y - from.y) * part,
});

/** Over the letters from one cell to another, in so many moves. */
async function swipe(from: number, to: number, moves = 8) {
  const [begin, end] = [letter(from), letter(to)];
  await press(begin);
  for (let i = 1; i <= moves; i++) await move(between(begin, end, i / moves));
  await lift();
}

test('ordinary swipes find answers that hold each other, and solve the puzzle', async () => {
  const { screen } = await open();
  await swipe(12, 14);
  await swipe(0, 2);
  await swipe(8, 11);
  expect([found(), screen.passage.isCompleting.value]).toEqual([['CAR', 'TEN', 'CARS'], false]);
  await swipe(4, 6);
  expect(screen.passage.isCompleting.value).toBe(true);
});

test('a finger that jumps takes the letters on its way', async () => {
  await open();
  await swipe(8, 11, 1);
  expect(found()).toEqual(['CARS']);
});

test('on a short phone, a swipe may begin at the edge of the screen', async () => {
  await open({ height: 640 });
  const first = letter(8);
  await press({ x: 4, y: first.y });
  await move(first);
  await move(letter(11));
  await lift();
  expect(found()).toEqual(['CARS']);
});

test('a second finger holds the swipe up, and leaves nothing behind', async () => {
  const { time, screen } = await open();
  await press(letter(0));
  await move(letter(1));
  await time.advance(20);
  await press(letter(14), 1);
  await move(letter(3));
  await time.advance(20);
  expect(screen.board.peek().letters.swipe.line.peek()?.cells).toEqual([0, 1]);
  await lift(1);
  await lift();
  await swipe(0, 2);
  expect(found()).toEqual(['TEN']);
});

test('on a turned grid the swipe reads as it is seen, and letters and lines stay together', async () => {
  const { time, screen } = await open({ isTurned: true });
  expect(letter(0).x).toBeGreaterThan(letter(1).x);

  const standOnLine = () => {
    const { left, right, top, bottom } = (document.querySelector('path') as SVGElement).getBoundingClientRect();
    const isOn = ({ x, y }: Point) => x > left - 1 && x < right + 1 && y > top - 1 && y < bottom + 1;
    return [0, 1, 2, 3].map((cell) => (isOn(letter(cell)) ? 'on' : 'off')).join(' ');
  };
  await press(letter(0));
  await move(letter(2));
  await expect.poll(underFinger).toBe('on on on off');
  await lift();
  expect(found()).toEqual(['TEN']);

  const tilt = () => measure.placeOf(find('grid_letter_0_T')).turn.a;
  await time.advance(1600);
  expect([standOnLine(), tilt()]).toEqual(['on on on off', expect.closeTo(1)]);
  screen.passage.rotateGrid(screen.board.peek());
  await time.advance(1260);
  expect([standOnLine(), tilt(), letter(0).x < letter(1).x]).toEqual(['on on on off', expect.closeTo(1), true]);
});

/** Where the finger's line is painted, in the first row. */
async function underFinger(): Promise<string> {
  const picture = await createImageBitmap(find('lm_key').querySelector('canvas') as HTMLCanvasElement);
  const context = new OffscreenCanvas(picture.width, picture.height).getContext('2d');
  context?.drawImage(picture, 0, 0);
  const side = picture.width / 4;
  return [0, 1, 2, 3]
    .map((cell) => (context?.getImageData((cell + 0.5) * side, side / 2, 1, 1).data[3] ? 'on' : 'off'))
    .join(' ');
}

test('another puzzle can take the place of one whose coins still fly', async () => {
  const { time, screen } = await open();
  screen.rewards.show({ is: 'coins', word: 'TEN', coins: 2, isBlank: false, wasHinted: false });
  await time.advance(700);
  GameContent.markDataLoaded(JSON.stringify([{ ...fruits, i: 1 }]));
  GameController.puzzleData.currentPuzzle = 1;
  screen.initPuzzle();
  await time.advance(1000);
  expect(find('grid_letter_0_P').isConnected).toBe(true);
});

test('a bonus word swells the button as it arrives, also when the next one has just set off', async () => {
  const { time } = await open();
  GameContent.markDictionaryDataLoaded('enx,ety');
  await swipe(1, 3);
  await time.advance(700);
  await swipe(5, 7);
  await time.advance(50);
  expect(find('guibonus').style.transform).toBe('scale(1.3)');
});

test('a long theme stays on its line, beside the score of an event', async () => {
  const { screen } = await open({ theme: 'ONE OR TWO LETTERS AWAY FROM AN ANIMAL' });
  screen.showRiverRaceUI.value = true;
  await frames();
  const { scrollHeight, clientHeight } = document.querySelector('h1') as HTMLElement;
  expect(scrollHeight).toBe(clientHeight);
});
