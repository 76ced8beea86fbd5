import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

const puzzle = { r: 4, c: 4, tw: 'PETS', g: 'CATSDOGXEUTDFISH', aw: 'CAT:0:0.9:1-FISH:12:0.9:1', dl: '7' };

async function open() {
  const game = await startGame({ run: true });
  game.GameContent.markDataLoaded(JSON.stringify([1, 2].map((i) => ({ i, ...puzzle }))));
  game.GameController.puzzleData.currentPuzzle = 2;
  const screen = new game.GameScreenState();
  await game.time.advance(400);
  const board = screen.board.peek();
  const side = game.Positioning.getValueInPixel(board.sizes.cell);
  /** A finger somewhere over the letters, in cells, and the pixels since the last time. */
  const at = (x: number, y: number, { pixels = 0, isPassed = false } = {}) => {
    return { local: { x: x * side, y: y * side }, delta: { x: pixels, y: 0 }, isPassed };
  };
  return { ...game, board, at, ...board.letters.swipe.handlers };
}

test('the word and its sound grow with the swipe, and shrink when it turns back', async () => {
  const { down, update, end, at, time, board, sounds } = await open();
  down(at(0.5, 0.5));
  const words = [];
  for (const x of [1.4, 2.6, 3.2, 2.5]) {
    update(at(x, 0.6));
    words.push(board.label.text.value);
  }
  end();
  await time.advance(0);
  expect(words).toEqual(['CA', 'CAT', 'CATS', 'CAT']);
  const notes = sounds.played.flatMap((name) => name.match(/connect_(\d+)/)?.[1] ?? []);
  expect(notes).toEqual(['1', '2', '3', '4', '3']);
});

test('a swipe that begins between the letters starts with the first that it enters', async () => {
  const { down, update, board, at } = await open();
  down(at(-0.2, 0.5));
  update(at(0.1, 0.5, { isPassed: true }));
  update(at(1.5, 0.5));
  expect(board.letters.swipe.line.peek()?.cells).toEqual([0, 1]);
});

test('the speed is that of whole moves, however many places a device tells of in each', async () => {
  const { down, update, end, at, leaveAndGetRows } = await open();
  down(at(0.5, 0.5));
  for (const x of [1, 1.5, 2, 2.5]) {
    update(at(x, 0.5, { pixels: 3, isPassed: true }));
    update(at(x, 0.5, { pixels: 3.5 }));
  }
  end();
  down(at(3.5, 3.5));
  end();
  const told = `${await leaveAndGetRows()}`;
  expect(told).toContain(':w_form:CAT:1:N_N_6.5');
  expect(told).toContain(':w_fail:H:1:N_N_NaN');
});
