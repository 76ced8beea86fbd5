import { expect, test } from 'vitest';
import { startGame } from './testing/startGame.ts';

test('leaving on the outro counts all words as solved', async () => {
  const game = await startGame({ run: true });
  game.GameController.answerWords.value = ['CAT', 'DOG', 'COW'];
  game.GameController.puzzleData.foundWords = { CAT: '1' };
  const leave = async () => (await game.leaveAndGetRows()).filter((row) => row.includes(':puzzle_status:')).at(-1);
  expect(await leave()).toContain(':puzzle_status:1:3:');
  game.host.comeBack();
  game.navigation.replaceAll({ name: '/OutroScreen', view: 'OutroScreen' });
  expect(await leave()).toContain(':puzzle_status:3:3:');
});

test('rows name the country of the level from the first moment on', async () => {
  const first = await startGame({ run: true });
  first.GameController.puzzleData.currentPuzzle = 40;
  first.host.leave();
  const next = await startGame({ run: true, files: first.files });
  expect(`${await next.leaveAndGetRows()}`).toContain(':runtime:3:40:puzzle_status:');
});
