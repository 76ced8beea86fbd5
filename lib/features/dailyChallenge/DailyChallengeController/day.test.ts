import { afterEach, expect, test, vi } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';

afterEach(() => void vi.unstubAllEnvs());

/** The next start of the same player. 0 gives the milestone bar, 1 the streak. */
function goOn(last: Game | undefined, now: string, dc_streak = 0): Promise<Game> {
  const experiments = { daily_challenge: 1, dc_streak };
  return startGame({ run: true, now, files: last?.files, server: last?.server, experiments });
}

/** A player who came to the level of the first challenge yesterday. */
async function startUnlocked(now: string, variant?: number): Promise<Game> {
  const first = await goOn(undefined, '2026-12-01T10:00', variant);
  first.GameController.puzzleData.currentPuzzle = 25;
  await first.GameController.saveData();
  return goOn(first, now, variant);
}

function solve({ DailyChallengeController, DailyChallengeContent }: Game): void {
  for (const word of DailyChallengeContent.puzzle.peek().answerWords) DailyChallengeController.addFoundWord(word);
  DailyChallengeController.puzzleComplete();
}

test('the fifth solved day pays once, and the next day begins a new bar', async () => {
  let game = await startUnlocked('2026-12-02T10:00');
  for (const day of ['02', '03', '05', '06', '08']) {
    game = await goOn(game, `2026-12-${day}T10:00`);
    expect(game.DailyChallengeController.currentDCState.value).toBe('unsolved');
    solve(game);
    await game.GameController.saveData();
  }
  expect(game.GameEconomy.cash.value).toBe(200);
  game = await goOn(game, '2026-12-08T11:00');
  game = await goOn(game, '2026-12-08T12:00');
  expect(game.GameEconomy.cash.value).toBe(350);
  expect(game.DailyChallengeController.currentDCState.value).toBe('completed');
  game = await goOn(game, '2026-12-09T10:00');
  expect(game.DailyChallengeController.dcPuzzleData.daysProgressOnProgressBar).toBe(0);
});
