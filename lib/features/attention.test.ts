import { expect, test } from 'vitest';
import { type Game, startGame } from '../testing/startGame.ts';

/** A Wednesday: the tournament ends that night, and the player's race by the next noon. */
const START = Date.UTC(2026, 2, 11, 12);
const DAY = 86_400_000;

async function play(options: Parameters<typeof startGame>[0]): Promise<Game> {
  const game = await startGame({ run: true, ...options });
  game.server.configs.experiments.river_race = 1;
  game.host.comeBack();
  await game.time.advance(25_000);
  return game;
}

async function solve({ completion, navigation, time, WisdomTournament }: Game): Promise<void> {
  WisdomTournament.increaseCurrentPuzzleScore(6);
  completion.completePuzzle();
  navigation.replaceAll({ name: '/OutroScreen', view: 'OutroScreen' });
  await time.advance(0);
}

/** Closes whatever comes by itself on the puzzle, and answers what it was. */
async function comeToPuzzle({ BasePopup, GameScreenState, navigation, time }: Game): Promise<string[]> {
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  const screen = new GameScreenState();
  const met: string[] = [];
  for (;;) {
    await time.advance(1500);
    const [popup] = BasePopup.openPopups.value;
    if (!popup) break;
    met.push(popup);
    navigation.back();
  }
  screen.dispose();
  return met;
}

test('a player who comes back meets the gift and one result; what else is due waits for solved puzzles', async () => {
  const first = await play({ now: START });
  first.GameController.puzzleData.currentPuzzle = 59;
  first.HiddenWordsController.markFtueSeen();
  for (let puzzles = 0; puzzles < 16; puzzles++) await solve(first);

  const game = await play({ files: first.files, server: first.server, now: START + 3 * DAY });
  const { BasePopup, LandingPageState, navigation, time, tournament } = game;
  navigation.replaceAll({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
  new LandingPageState();
  await time.advance(2000);
  expect(BasePopup.openPopups.value).toEqual(['DAILY_REWARD_POPUP']);
  expect(await comeToPuzzle(game)).toEqual(['LEADERBOARD_POPUP']);
  tournament.shouldPlayFinalRankAnimation();
  tournament.grantLeaderboardReward();
  await solve(game);
  await time.advance(20_000);
  expect(await comeToPuzzle(game)).toEqual(['RIVER_RACE_END_POPUP']);
  await solve(game);
  // The next tournament calls after that.
  expect(await comeToPuzzle(game)).toEqual(['LEADERBOARD_POPUP']);
});
