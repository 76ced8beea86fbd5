import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

/** A player has the puzzle open; another device has found a word in it. */
async function openPuzzle() {
  const game = await startGame({ run: true });
  const { GameController, GameSyncSpecific, navigation, time } = game;
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  const screen = new game.GameScreen.GameScreenState();
  await time.advance(1000);
  const [word = ''] = GameController.answerWords.value;
  GameController.addFoundWord(word);
  const progress = GameSyncSpecific.getMPPData();
  GameController.puzzleData.foundWords = {};
  const restore = () => {
    GameController.puzzleData.mainPuzzleProgress = progress;
    GameController.setRestoreProgress();
    return [Object.keys(GameController.puzzleData.foundWords), screen.showProgressRestoreScreen.value];
  };
  return { ...game, screen, word, restore };
}

test("another device's progress takes the puzzle's place, in a grid that stands upright", async () => {
  const { screen, word, restore } = await openPuzzle();
  const board = screen.board.value;
  screen.rotateGrid();
  expect(restore()).toEqual([[word], true]);
  expect(board.isDisposed).toBe(true);
  expect([screen.board.value.halfTurn.isTurned(), screen.isTouchable.value]).toEqual([false, true]);
});

test('it waits while the outro takes over, which still shows the words of this device', async () => {
  const { GameController, screen, time, restore } = await openPuzzle();
  screen.completion.completePuzzleFlow(1000, 0);
  await time.advance(1000);
  expect(restore()).toEqual([[], false]);
  expect(GameController.puzzleData.progressToRestore).toBe(true);
});
