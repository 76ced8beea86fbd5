import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

const puzzles = [
  { i: 1, r: 3, c: 4, tw: 'PETS', g: 'DOGKQEWACATY', aw: 'DOG:0:0.62:1-AWE:7:0.31:5-CAT:8:0.58:1', dl: '3-4-11' },
  { i: 2, r: 2, c: 4, tw: 'FRUITS', g: 'PEARFIGX', aw: 'FIG:4:0.9-PEAR:0:0.8', dl: '7' },
];

async function play() {
  const game = await startGame();
  game.GameController.init();
  game.GameContent.markDataLoaded(JSON.stringify(puzzles));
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

  const { GameController, GameSyncSpecific } = await play();
  const [word = ''] = GameController.answerWords.value;
  GameController.addFoundWord(word);
  GameSyncSpecific.handleGameSyncResponse(true, data);
  // A tutorial keeps the screen from changing: the player solves what he sees.
  expect(GameController.isWordSolved(word)).toBe(true);
  expect(GameSyncSpecific.getMPPData()).toBe(JSON.parse(data.g).mpp);
  GameController.completePuzzle();

  GameController.checkAndRestoreProgressData();
  expect(GameController.themeWord.value).toBe('FRUITS');
  expect(GameController.puzzleData).toMatchObject({ foundWords: { FIG: '1' }, bonusWordsFound: ['GEAR'] });
});
