import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

/** C A R S / D O G X */
const puzzle = { r: 2, c: 4, tw: 'MIXED', g: 'CARSDOGX', aw: 'CAR:0:0.9:1-CARS:0:0.8:1-DOG:4:0.7:1', dl: '7' };

type Options = Parameters<typeof startGame>[0];

async function open({ isCoreLoop = false, ...options }: Options & { isCoreLoop?: boolean } = {}) {
  const game = await startGame(options);
  const { GameController, GameEconomy, time } = game;
  GameController.init();
  game.GameContent.markDataLoaded(JSON.stringify([1, 2, 3].map((i) => ({ i, ...puzzle }))));
  GameController.puzzleData.currentPuzzle = 2;
  GameController.puzzleData.contentVariant = isCoreLoop ? 1 : 0;
  GameEconomy.cash.value = 5000;
  const screen = new game.GameScreenState();
  const board = screen.board.peek();
  await time.advance(400);
  const wordIn = (ink: number) => board.puzzle.hints.getHintedWords().find(({ color }) => color === ink)?.word;
  const marks = () => [...board.letters.marks.value].map(([cell, { color }]) => `${cell} ${wordIn(color)}`).join();
  return { ...game, screen, board, marks };
}

test('nothing is touched while a hint plays', async () => {
  const { HintLogic, board, screen, time, GameEconomy } = await open();
  HintLogic.burstHintAction(board.hints);
  HintLogic.normalHintAction(board.hints);
  expect(GameEconomy.cash.value).toBe(4800);
  await time.advance(2553);
  expect(screen.isTouchable.value).toBe(false);
  await time.advance(1);
  expect(screen.isTouchable.value).toBe(true);
});

test('a found word loses its mark, and one that begins in the same cell keeps its own', async () => {
  const { HintLogic, outcomes, board, marks, time } = await open();
  HintLogic.burstHintAction(board.hints);
  outcomes.formWord(board, [0, 1, 2, 3]);
  await time.advance(50);
  expect(marks()).toBe('0 CAR,4 DOG');
});

test('answers that begin in one cell get lines in the colours that the hints have given them', async () => {
  const { HintLogic, GameController, outcomes, board } = await open();
  HintLogic.burstHintAction(board.hints);
  const colors = ['CARS', 'CAR'].map(GameController.getHintWordFoundColor);
  outcomes.formWord(board, [0, 1, 2, 3]);
  outcomes.formWord(board, [0, 1, 2]);
  expect(GameController.puzzleData.foundWordsLinesData.map(({ color }) => color)).toEqual(colors);
});

test('an answer without a hint leaves its colour to the hinted one that begins in the same cell', async () => {
  const { HintLogic, GameController, outcomes, board } = await open();
  HintLogic.normalHintAction(board.hints);
  const hinted = GameController.getHintWordFoundColor('CARS');
  outcomes.formWord(board, [0, 1, 2]);
  outcomes.formWord(board, [0, 1, 2, 3]);
  const [first, second] = GameController.puzzleData.foundWordsLinesData.map(({ color }) => color);
  expect(first).not.toBe(hinted);
  expect(second).toBe(hinted);
});

test('a player who leaves while a hint plays finds what it has shown, and can take the next one', async () => {
  const game = await open();
  game.HintLogic.normalHintAction(game.board.hints);
  game.screen.dispose();
  const { HintLogic, GameEconomy, board, marks, screen } = await open({ files: game.files, now: game.time.epoch() });
  expect([marks(), screen.isTouchable.value]).toEqual(['0 CARS', true]);
  HintLogic.normalHintAction(board.hints);
  expect(GameEconomy.cash.value).toBe(4900);
});

test('a word whose last letter is shown is found', async () => {
  const { HintLogic, GameController, board, time } = await open({ isCoreLoop: true });
  for (let i = 0; i < 3; i++) {
    HintLogic.burstHintAction(board.hints);
    await time.advance(1750);
  }
  expect(Object.keys(GameController.puzzleData.foundWords)).toEqual(['DOG', 'CAR']);
});

test('a word whose last letter was just being shown when the player left is found on the return', async () => {
  const game = await open({ isCoreLoop: true });
  for (let i = 0; i < 3; i++) {
    await game.time.advance(1750);
    game.HintLogic.burstHintAction(game.board.hints);
  }
  game.screen.dispose();
  expect(game.GameController.puzzleData.foundWords).toEqual({});
  const { GameController } = await open({ files: game.files, now: game.time.epoch(), isCoreLoop: true });
  expect(Object.keys(GameController.puzzleData.foundWords)).toEqual(['DOG', 'CAR']);
});
