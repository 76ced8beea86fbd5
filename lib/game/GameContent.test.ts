import { expect, test } from 'vitest';
import { startGame } from '../testing/startGame.ts';

test.each([0, 1])('the game reads the packaged puzzles of variant %i', async (variant) => {
  const { GameContent, GameController, LLPCountryData } = await startGame();
  GameController.puzzleData.contentVariant = variant;
  await GameContent.loadPuzzles();
  const levels = LLPCountryData.data.at(-1)?.lastLevel;
  expect(GameContent.puzzleContent.size).toBe(levels);
  expect(GameContent.getPuzzle(1)?.answerWords).toEqual(['NEW', 'WIN', 'PLAY', 'WORD']);
});

test('the built-in first puzzle reads its words where its guide points', async () => {
  const { GameContent, GameController } = await startGame();
  GameController.puzzleData.isEligibleForFirstPuzzleFtueOpts = true;
  await GameContent.loadMainPuzzleContent();
  const letters = GameContent.getPuzzle(1)?.letters ?? [];
  const read = (...cells: number[]) => cells.map((cell) => letters[cell]).join('');
  expect([read(8, 5, 2), read(3, 7, 11), read(12, 13, 14, 15)]).toEqual(['HUG', 'FUN', 'LOVE']);
});
