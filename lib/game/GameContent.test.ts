import { expect, test } from 'vitest';
import { startGame } from '../testing/startGame.ts';

test.each([0, 1])('the game reads the packaged puzzles of variant %i', async (variant) => {
  const { GameContent, GameController, LLPCountryData } = await startGame();
  GameController.puzzleData.contentVariant = variant;
  await Promise.all([GameContent.loadMainPuzzleContent(), LLPCountryData.loadCountryData()]);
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

test('newer files may write sizes as texts, letters as a list, and words with a line break and an odd entry', async () => {
  const { GameContent } = await startGame();
  const puzzle = { i: 1, tw: 'PETS', aw: 'CAT:0:0.5', dl: '3' };
  GameContent.markDataLoaded(JSON.stringify([{ ...puzzle, c: '2', r: '2', g: ['C', 'A', 'T', 'X'] }]));
  expect(GameContent.getPuzzle(1)).toMatchObject({ columns: 2, rows: 2, letters: ['C', 'A', 'T', 'X'] });
  GameContent.markDictionaryDataLoaded('cat,naïve,dog\n');
  expect(['cat', 'dog', 'do'].map(GameContent.dictionary.has)).toEqual([true, true, false]);
});
