import { expect, test } from 'vitest';
import { type Game, startGame } from '../../testing/startGame.ts';

/** Comes to a puzzle, prepared as the test likes. */
async function play(level: number, prepare: (game: Game) => unknown = () => {}) {
  const game = await startGame({ run: true });
  await game.GameContent.loadMainPuzzleContent();
  const { GameController, FtueController, navigation, outcomes } = game;
  GameController.puzzleData.currentPuzzle = level;
  GameController.loadPuzzle();
  await prepare(game);
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  const screen = new game.GameScreenState();
  await game.time.advance(1000);
  const board = screen.board.peek();
  return {
    ...game,
    screen,
    shown: () => FtueController.showFtueOnScreen.value && FtueController.ftueToBeShown.value,
    swipe: (...cells: number[]) => outcomes.settle(board, { cells, direction: 1, speed: '1', summary: '' }),
    /** What the servers have heard of the tutorials. */
    rows: async () => `${await game.leaveAndGetRows()}`.match(/(?:ftue_\w+|step_\d):\w+/g),
  };
}

test('a new player is guided to one word, and is free after it', async () => {
  const { swipe, shown, rows, screen, GameController } = await play(1);
  expect([shown(), screen.board.peek().puzzle.guidedCells?.()]).toEqual(['FP1', [8, 5, 2]]);
  swipe(8, 5, 2);
  expect([shown(), screen.board.peek().puzzle.guidedCells?.()]).toEqual([false, undefined]);
  expect([screen.passage.allowScreenTouch.value, GameController.puzzleData.isPuzzleFtuePlayed]).toEqual([true, true]);
  expect(await rows()).toEqual(['step_1:view', 'step_1:click']);
});

test('a game from an older version is guided to three words, and then left to find the last one', async () => {
  const { swipe, shown, time, screen, PuzzleSteps, FtueController } = await play(1, async (game) => {
    Object.assign(game.GameController.puzzleData, { isEligibleForFirstPuzzleFtueOpts: false, currGridData: {} });
    await game.GameContent.loadMainPuzzleContent();
    game.GameController.loadPuzzle();
  });
  const words = [
    [12, 13, 14, 15],
    [12, 9, 6],
    [6, 5, 4],
  ];
  for (const [i, word] of words.entries()) {
    expect([shown(), screen.board.peek().puzzle.guidedCells?.()]).toEqual([`FP${i + 1}`, word]);
    swipe(...word);
    expect([shown(), screen.passage.allowScreenTouch.value]).toEqual([false, false]);
    await time.advance(i === 0 ? 2000 : 1400);
  }
  expect([shown(), screen.passage.allowScreenTouch.value]).toEqual(['FP4', true]);
  FtueController.hideFtue(false);
  expect([shown(), PuzzleSteps.showFirstPuzzleFtue()]).toEqual([false, false]);
});

test.each([
  { level: 3, found: 0, bonus: [], due: false },
  { level: 4, found: 0, bonus: [], due: 'NH' },
  { level: 4, found: 1, bonus: [], due: false },
  { level: 4, found: 1, bonus: ['TEA'], due: 'BW' },
  { level: 11, found: 0, bonus: ['TEA'], due: 'BH' },
])(
  'on level $level with $found answers and the bonus words $bonus, $due comes',
  async ({ level, found, bonus, due }) => {
    const { shown } = await play(level, ({ GameController: { puzzleData, answerWords } }) => {
      for (const word of answerWords.peek().slice(0, found)) puzzleData.foundWords[word] = '1';
      puzzleData.bonusWordsFound = bonus;
    });
    expect(shown()).toBe(due);
  },
);

test('a step comes again until it is played, and never over something else', async () => {
  const { FtueController, SettingsPopup, shown, rows } = await play(4);
  FtueController.hideFtue(true);
  expect([FtueController.checkAndSetFtueToBeShown(), shown()]).toEqual([true, false]);
  FtueController.triggerFtue('/OutroScreen');
  SettingsPopup.show();
  FtueController.triggerFtue('/GameScreen');
  expect([FtueController.isFtueToBeShown(), shown()]).toEqual([true, false]);
  expect(await rows()).toEqual(['ftue_hint:view']);
});

test('a touch beside a step closes it, unless it came before the step could be seen', async () => {
  const { FtueController, shown, stepTouches, time } = await play(3);
  const touch = { clientX: 180, clientY: 400 } as PointerEvent;
  FtueController.ftueToBeShown.value = 'DC_REDIRECT_FROM_PUZZLE';
  FtueController.triggerFtue('/GameScreen');
  stepTouches.touchShade(touch);
  expect(shown()).toBe('DC_REDIRECT_FROM_PUZZLE');
  await time.advance(1000);
  stepTouches.touchShade(touch);
  expect(shown()).toBe(false);
});

test('the explained hint is free, and the last to be explained', async () => {
  const { FtueController, HintLogic, GameEconomy, screen, shown, rows } = await play(4);
  const coins = GameEconomy.cash.value;
  HintLogic.normalHintAction(screen.board.peek().hints);
  expect([shown(), GameEconomy.cash.value]).toEqual([false, coins]);
  expect(FtueController.checkAndSetFtueToBeShown()).toBe(false);
  expect(await rows()).toEqual(['ftue_hint:view', 'ftue_hint:click']);
});

test('players who wait or swipe wrongly after the guided word are shown the next one', async () => {
  const { swipe, screen, time, FtueV2Logic } = await play(1);
  const { puzzle } = screen.board.peek();
  const shown = () => FtueV2Logic.shownWord.value?.word;
  swipe(8, 5, 2);
  await time.advance(3000);
  expect(shown()).toBeUndefined();
  await time.advance(1000);
  expect(shown()).toBe('FUN');
  puzzle.touched?.(true);
  expect(shown()).toBeUndefined();
  puzzle.touched?.(false);
  expect(shown()).toBe('FUN');
  swipe(3, 7, 11);
  expect(shown()).toBeUndefined();
});

test.each([
  { isCoreLoop: false, found: [], after: [undefined, undefined, undefined, 'FUN'] },
  { isCoreLoop: true, found: [], after: ['FUN', 'FUN', 'FUN', 'FUN'] },
  { isCoreLoop: false, found: ['FUN'], after: [undefined, undefined, undefined, undefined] },
  { isCoreLoop: true, found: ['FUN'], after: [undefined, undefined, undefined, 'LOVE'] },
])(
  'with letter boxes: $isCoreLoop, and $found found, wrong swipes bring $after',
  async ({ isCoreLoop, found, after }) => {
    const { swipe, GameController, FtueV2Logic } = await play(1);
    swipe(8, 5, 2);
    GameController.isPuzzleEligibleForCoreLoopChanges.value = isCoreLoop;
    for (const word of found) GameController.addFoundWord(word);
    const shown = after.map(() => {
      swipe(0, 1);
      return FtueV2Logic.shownWord.value?.word;
    });
    expect(shown).toEqual(after);
  },
);
