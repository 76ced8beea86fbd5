import { signal } from '@preact/signals';
import { expect, test, vi } from 'vitest';
import { startGame } from '../../../lib/testing/startGame.ts';

vi.mock('../../../platform/remoteImage.ts', () => ({ addressOf: (url: string) => signal(url) }));

/** A phone whose player stands at the games' doors. */
async function start() {
  const game = await startGame({ run: true });
  const [VirezOdaruvApp, GuessTheBlankApp] = [() => null, () => null];
  game.navigation.setViews({
    VirezOdaruvApp: async () => ({ VirezOdaruvApp }),
    GuessTheBlankApp: async () => ({ GuessTheBlankApp }),
  });
  const quizzes = await import('./quizzes.ts');
  quizzes.serve(game.host);
  const open = async (door: typeof quizzes.openSpelling) => {
    door(game.host);
    for (let i = 0; i < 3; i++) {
      await vi.dynamicImportSettled();
      await game.time.advance(1000);
    }
    const isOpen = game.Util.isAppRunning();
    game.navigation.back();
    return isOpen;
  };
  return { ...game, quizzes, open };
}

test('after a game of spelling, its door stays closed for five main puzzles; the clue game is always open', async () => {
  const { open, quizzes, ...game } = await start();
  const solve = async (puzzles: number) => {
    game.GameController.puzzleData.currentPuzzle += puzzles;
    await game.GameController.saveData();
  };
  expect(await open(quizzes.openSpelling)).toBe(true);
  await solve(4);
  expect(await open(quizzes.openSpelling)).toBe(false);
  expect(quizzes.opens.value).toBe('in 1 puzzle');
  expect([await open(quizzes.openClues), await open(quizzes.openClues)]).toEqual([true, true]);
  await solve(1);
  expect(await open(quizzes.openSpelling)).toBe(true);
});

test('after the last puzzle, the spelling game’s door opens with the next day', async () => {
  const { GameController, open, quizzes, time } = await start();
  expect(await open(quizzes.openSpelling)).toBe(true);
  GameController.puzzleData.currentPuzzle = 5000;
  await GameController.saveData();
  expect([await open(quizzes.openSpelling), quizzes.opens.value]).toEqual([false, 'tomorrow']);
  time.setEpoch(time.epoch() + 86_400_000);
  expect([await open(quizzes.openSpelling), await open(quizzes.openSpelling)]).toEqual([true, false]);
});

test('what couldn’t be had without a network can be had as soon as there is one', async () => {
  const { open, quizzes } = await start();
  const network = globalThis.fetch;
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('There is no network')));
  expect(await open(quizzes.openClues)).toBe(false);
  vi.stubGlobal('fetch', network);
  expect(await open(quizzes.openClues)).toBe(true);
});

test('the top of the ladder brings coins, and hints that puzzles have buttons for', async () => {
  const { GameEconomy, host, time } = await start();
  await import('../../../lib/features/store/appInventory.ts');
  const coins = GameEconomy.cash.peek();
  host.transport.call('VirezOdaruv', { a: 'ladderComplete' });
  await vi.dynamicImportSettled();
  await time.advance(1000);
  expect([GameEconomy.cash.peek(), ...GameEconomy.specialHints.peek()]).toEqual([coins + 150, 0, 0, 2]);
});
