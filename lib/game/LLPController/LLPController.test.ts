import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test('a background is fetched when its country is 200 levels away, and none of a country that nobody knows', async () => {
  const { LLPController, LLPCountryData, GameController } = await startGame();
  const country = (i: number, levels: number, last: number) => ({
    i,
    cc: `C${i}`,
    c: '',
    pc: levels,
    co: last,
    bc: '',
  });
  LLPCountryData.markDataLoaded(JSON.stringify([country(1, 250, 250), country(2, 150, 400), country(3, 20, 420)]));
  const ready = (file: string) => LLPController.isCountryBGReadyToDownload(file, 1);
  const files = ['1_C1.webp', '2_C2.webp', '3_C3.webp', '4_C4.webp', 'unknown.webp'];
  GameController.puzzleData.currentPuzzle = 199;
  expect(files.map(ready)).toEqual([false, true, false, false, false]);
  GameController.puzzleData.currentPuzzle = 200;
  expect(files.map(ready)).toEqual([false, true, true, false, false]);
});
