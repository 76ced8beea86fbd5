import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

const letters = 'ABCDEFGH';
/** Eight answers, a row for each; the last column belongs to none. */
const puzzle = {
  r: 8,
  c: 9,
  tw: 'ROWS',
  g: [...letters].map((letter) => `${letter.repeat(8)}Z`).join(''),
  aw: [...letters].map((letter, i) => `${letter.repeat(8 - i)}:${9 * i}:0.9:1`).join('-'),
  dl: '8-17-26-35-44-53-62-71',
};

interface Options {
  level?: number;
  coins?: number;
  uxn?: string;
  /** Answers that are found already. */
  found?: number;
}

async function play({ level = 15, coins = 0, uxn = '', found = 0 }: Options = {}) {
  const runtimes = JSON.stringify({ r: `uxn${uxn && `,${uxn}`}` });
  const game = await startGame({
    files: { '/flutter-27-local-QVRuntime.json': runtimes },
    // A deal would come in between.
    experiments: { ux_nudges: 1, iap_bundles: 0 },
    run: true,
  });
  const { GameContent, GameController, GameEconomy, UXNudgesController, navigation, time } = game;
  GameContent.markDataLoaded(JSON.stringify(Array.from({ length: 20 }, (_, i) => ({ ...puzzle, i: i + 1 }))));
  GameController.puzzleData.currentPuzzle = level;
  GameEconomy.useCash(GameEconomy.cash.value - coins, 'test');
  UXNudgesController.refreshUXNudgesData();
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  const { animations } = new game.GameScreenState();
  for (const word of GameController.answerWords.value.slice(0, found)) GameController.addFoundWord(word);

  /** What begins to pulse while the player waits, with the second in which it does. */
  async function pulses(seconds: number): Promise<string[]> {
    const seen: string[] = [];
    for (let second = 1; second <= seconds; second++) {
      await time.advance(1000);
      const word = UXNudgesController.lastWord.value || UXNudgesController.wordNudgeLastWord.value;
      if (animations.wordNudgeAnimationController.isAnimating) seen.push(`${word} ${second}`);
      if (animations.hintNudgeAnimationController.isAnimating) seen.push(`hint ${second}`);
    }
    return seen;
  }
  return { ...game, pulses };
}

test.each([
  { player: {}, seen: ['AAAAAAAA 25', 'AAAAAAAA 50', 'AAAAAAAA 75', 'AAAAAAAA 100'] },
  { player: { coins: 100, level: 16 }, seen: ['hint 30', 'hint 60', 'hint 90'] },
  { player: { coins: 99, level: 16 }, seen: [] },
  { player: { found: 7, uxn: '2:0:4:25:15:3:30' }, seen: ['H 7', 'H 14'] },
  { player: { uxn: '-1:7:1:40' }, seen: ['AAAAAAAA 40'] },
])('a player with $player who does nothing sees pulse: $seen', async ({ player, seen }) => {
  const { pulses } = await play(player);
  expect(await pulses(130)).toEqual(seen);
});

test('each seventh wrong swipe away from where answers begin brings the next tip', async () => {
  const game = await play();
  const board = game.GameScreen.gameScreenState.value?.board.value;
  const swipeFrom = (...cells: number[]) => {
    for (const cell of cells) {
      if (board) game.outcomes.settle(board, { cells: [cell, cell + 1], direction: 1, speed: '9.0', summary: '' });
    }
  };
  const beginning = 9;
  swipeFrom(1, 2, 3, 4, 5, 6, beginning, 1, 2, 3, 4, 5, 6, beginning);
  swipeFrom(1, 2, 3, 4, 5, 6, 10, 11, 12, 13, 14, 15, 16, 19);
  const rows = await game.leaveAndGetRows();
  expect(rows.flatMap((row) => row.match(/:wrong_input:(.+?):100:/)?.[1] ?? [])).toEqual([
    '1:0_8:message_1',
    '2:0_8:message_2',
  ]);
});
