import { expect, test } from 'vitest';
import type { TestDisk } from '../../platform/testing/disk.ts';
import { fruits, pets } from '../testing/content.ts';
import { startGame } from '../testing/startGame.ts';

async function play(files?: TestDisk) {
  const game = await startGame({ files });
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

/** A player who has found an answer and a bonus word in the second puzzle. */
async function playFruits() {
  const { GameController, ...rest } = await play();
  GameController.puzzleData.currentPuzzle = 2;
  GameController.loadPuzzle();
  GameController.addFoundWord('FIG');
  GameController.puzzleData.bonusWordsFoundLevel.push('GEAR');
  return { GameController, ...rest };
}
const found = { foundWords: { FIG: '1' }, bonusWordsFound: ['GEAR'] };

test('a puzzle that was begun on one device goes on on another, once the one played there is over', async () => {
  const data = dataOf(await playFruits());
  const { GameController, GameSyncSpecific, completion } = await play();
  const [word = ''] = GameController.answerWords.value;
  GameController.addFoundWord(word);
  GameSyncSpecific.handleGameSyncResponse(true, data);
  // A tutorial keeps the screen from changing: players solve what they see.
  expect(GameController.isWordSolved(word)).toBe(true);
  expect(GameSyncSpecific.getMPPData()).toBe(JSON.parse(data.g).mpp);
  completion.completePuzzle();

  GameController.checkAndRestoreProgressData();
  expect(GameController.themeWord.value).toBe('FRUITS');
  expect(GameController.puzzleData).toMatchObject(found);
});

test('it is still there after a restart', async () => {
  const { GameSyncSpecific, files, time } = await play();
  GameSyncSpecific.handleGameSyncResponse(true, dataOf(await playFruits()));
  await time.advance(0);
  expect((await play(files)).GameController.puzzleData).toMatchObject(found);
});

test('a progress that makes no sense costs what was found in the puzzle, and an impossible level nothing', async () => {
  const { GameSyncSpecific, GameController } = await play();
  GameSyncSpecific.handleGameSyncResponse(true, { g: '{"pc":2,"mpp":"{\\"fw\\":7}"}' });
  GameController.loadPuzzle();
  expect([GameController.themeWord.value, GameController.getTotalFoundWords()]).toEqual(['FRUITS', 0]);
  GameSyncSpecific.handleGameSyncResponse(true, { g: '{"pc":0}' });
  expect(GameController.puzzleData.currentPuzzle).toBe(2);
});

test('bonus words stay with the puzzle in which they were found', async () => {
  const other = await playFruits();
  other.GameController.puzzleData.bonusWordsFoundLevel = [];
  const { GameController, GameSyncSpecific } = await play();
  GameController.puzzleData.bonusWordsFound.push('CAT');
  GameSyncSpecific.handleGameSyncResponse(true, dataOf(other));
  GameController.checkAndRestoreProgressData();
  expect(GameController.puzzleData).toMatchObject({ ...found, bonusWordsFound: [] });
});
