import { expect, test } from 'vitest';
import { fruits, pets } from '../testing/content.ts';
import { startGame } from '../testing/startGame.ts';

async function play() {
  const game = await startGame();
  game.GameController.init();
  game.GameContent.markDataLoaded(JSON.stringify([pets, fruits]));
  game.GameController.loadPuzzle();
  return game;
}
type Game = Awaited<ReturnType<typeof play>>;

/** What the servers have of a game, as text where they like. */
const dataOf = ({ GameSyncSpecific, GameController }: Game, more = {}) => ({
  g: JSON.stringify({
    pc: `${GameController.puzzleData.currentPuzzle}`,
    mpp: GameSyncSpecific.getMPPData(),
    bw: GameSyncSpecific.getBonusWordLevelData(),
    ...more,
  }),
});

test('a puzzle that was begun on one device goes on on another, once the one played there is over', async () => {
  const { GameController: first, ...rest } = await play();
  first.puzzleData.currentPuzzle = 2;
  first.loadPuzzle();
  first.addFoundWord('FIG');
  first.puzzleData.bonusWordsFoundLevel.push('GEAR');
  const data = dataOf({ GameController: first, ...rest });

  const { GameController, GameSyncSpecific, completion } = await play();
  const [word = ''] = GameController.answerWords.value;
  GameController.addFoundWord(word);
  GameSyncSpecific.handleGameSyncResponse(true, data);
  // A tutorial keeps the screen from changing: the player solves what he sees.
  expect(GameController.isWordSolved(word)).toBe(true);
  expect(GameSyncSpecific.getMPPData()).toBe(JSON.parse(data.g).mpp);
  completion.completePuzzle();

  GameController.checkAndRestoreProgressData();
  expect(GameController.themeWord.value).toBe('FRUITS');
  expect(GameController.puzzleData).toMatchObject({ foundWords: { FIG: '1' }, bonusWordsFound: ['GEAR'] });
});
