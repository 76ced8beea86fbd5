import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

/** A player has the puzzle open; another device has found a word in it. */
async function openPuzzle() {
  const game = await startGame({ run: true });
  const { GameController, GameSyncSpecific, navigation, time } = game;
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  const screen = new game.GameScreenState();
  await time.advance(1000);
  const [word = ''] = GameController.answerWords.value;
  GameController.addFoundWord(word);
  const g = JSON.stringify({ pc: 1, mpp: GameSyncSpecific.getMPPData() });
  GameController.puzzleData.foundWords = {};
  const restore = () => {
    GameSyncSpecific.handleGameSyncResponse(true, { g });
    return [Object.keys(GameController.puzzleData.foundWords), screen.showProgressRestoreScreen.value];
  };
  return { ...game, screen, word, restore };
}

test("another device's progress takes the puzzle's place, in a grid that stands upright", async () => {
  const { screen, word, restore } = await openPuzzle();
  const board = screen.board.value;
  screen.passage.rotateGrid(screen.board.peek());
  expect(restore()).toEqual([[word], true]);
  expect(board.isDisposed).toBe(true);
  expect([screen.board.value.halfTurn.isTurned(), screen.isTouchable.value]).toEqual([false, true]);
});

test.each([
  ['comes to its end', 500],
  ['makes way for its outro', 1000],
])('it comes too late for a puzzle that is solved here and %s', async (_, ms) => {
  const { GameController, screen, time, restore } = await openPuzzle();
  const words = GameController.answerWords.value;
  for (const word of words) GameController.addFoundWord(word);
  screen.completion.begin();
  await time.advance(ms);
  expect(restore()).toEqual([words, false]);
  await time.advance(1000);
  expect([GameController.isPuzzleCompleted(), screen.showOutro.value]).toEqual([true, true]);
  GameController.loadPuzzle();
  expect([GameController.puzzleData.currentPuzzle, GameController.getTotalFoundWords()]).toEqual([2, 0]);
});
