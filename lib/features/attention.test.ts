import { expect, test } from 'vitest';
import { outroParameters } from '../testing/content.ts';
import { type Game, startGame } from '../testing/startGame.ts';

/** A Wednesday: the tournament ends that night, and the player's race by the next noon. */
const START = Date.UTC(2026, 2, 11, 12);
/** A tournament runs on that day, and the first race begins on the next. */
const FRIDAY = Date.UTC(2027, 0, 8, 10);
const DAY = 86_400_000;

/** The second explains the puzzle to which the first has led. */
const partOf: Record<string, string> = { DC_ANSWER_BLOCK: 'DC' };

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

/** Lets time pass until nothing more comes by itself, and answers what has come. */
async function meet(game: Game): Promise<string[]> {
  const { BasePopup, FtueController, navigation, RateUsController, time } = game;
  const met: string[] = [];
  for (let calm = 0; calm < 8; calm++) {
    await time.advance(600);
    const [popup] = BasePopup.openPopups.value;
    if (popup) {
      met.push(popup);
      // It has come in.
      await time.advance(500);
      navigation.back();
      // The day's gift stays until it is taken.
      BasePopup.resetOpenPopups();
    } else if (FtueController.showFtueOnScreen.value) {
      met.push(FtueController.ftueToBeShown.value);
      FtueController.hideFtue(false);
    } else if (RateUsController.isRateUsDrawerOpen.value) {
      met.push('RATE_US');
      navigation.back();
    } else continue;
    calm = -1;
  }
  return met;
}

async function comeToPuzzle(game: Game): Promise<string[]> {
  game.navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  const screen = new game.GameScreenState();
  const met = await meet(game);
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

test('in their first ten days, a player meets one new thing at most between two puzzles', async () => {
  let game = await startGame({ run: true, now: FRIDAY });
  const known = new Set<string>();
  const since = new Set<string>();
  const crowds: string[][] = [];
  const visit = async (name: string, open: () => { dispose(): void }) => {
    game.navigation.replaceAll({ name, view: 'GameScreen' });
    const screen = open();
    for (const one of await meet(game)) if (!known.has(one)) since.add(partOf[one] ?? one);
    for (const one of since) known.add(one);
    screen.dispose();
  };
  const endPuzzle = () => {
    // A gift is no nagging.
    since.delete('DAILY_REWARD_POPUP');
    if (since.size > 1) crowds.push([...since]);
    since.clear();
  };

  for (let day = 0; day < 10; day++) {
    if (day > 0) game = await startGame({ run: true, files: game.files, server: game.server, now: FRIDAY + day * DAY });
    const { completion, DailyChallengeController, GameController, time, WisdomTournament } = game;
    game.host.comeBack();
    await time.advance(20_000);
    if (day > 0) await visit('/LandingPageRevamp', () => new game.LandingPageState());
    for (let puzzle = 0; puzzle < 8; puzzle++) {
      await visit('/GameScreen', () => new game.GameScreenState());
      if (puzzle === 5) await visit('/LandingPageRevamp', () => new game.LandingPageState());
      if (puzzle === 6 && DailyChallengeController.canUserPlayDailyChallenge()) {
        await visit('/DailyChallengeScreen', () => new game.DailyChallengeScreenState());
        DailyChallengeController.puzzleComplete();
        endPuzzle();
        await visit('/DailyPuzzleLandingScreen', () => new game.DCLandingState());
        await visit('/GameScreen', () => new game.GameScreenState());
      }
      WisdomTournament.increaseCurrentPuzzleScore(6);
      completion.completePuzzle();
      endPuzzle();
      await visit('/OutroScreen', () => new game.OutroScreenState(outroParameters));
    }
    await GameController.saveNow();
  }
  expect(crowds).toEqual([]);
  expect(known.size).toBeGreaterThan(10);
}, 300_000);
