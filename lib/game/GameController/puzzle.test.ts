import { beforeEach, expect, test } from 'vitest';
import { countries, fruits, pets } from '../../testing/content.ts';
import { type Game, startGame } from '../../testing/startGame.ts';

let game: Game;
beforeEach(async () => {
  game = await startGame();
  game.GameContent.markDataLoaded(JSON.stringify([pets, fruits]));
  game.GameContent.markDictionaryDataLoaded('cat,gear,pea');
  game.LLPCountryData.markDataLoaded(JSON.stringify(countries));
});

test('a puzzle keeps what was found in it until the next one is loaded', () => {
  const { GameController } = game;
  expect(GameController.loadPuzzle()).toBe(true);
  expect(GameController.themeWord.value).toBe('PETS');
  GameController.addFoundWord('DOG');
  GameController.loadPuzzle();
  expect(GameController.isWordSolved('DOG')).toBe(true);
  expect(GameController.getLongestUnsolvedWord()).toBe('AWE');
  GameController.addFoundWord('AWE');
  expect(GameController.getLastWord()).toBe('CAT');
  GameController.addFoundWord('CAT');
  expect(GameController.isPuzzleCompleted()).toBe(true);

  game.completion.completePuzzle();
  expect(GameController.getTotalFoundWords()).toBe(3);
  GameController.loadPuzzle();
  expect(GameController.themeWord.value).toBe('FRUITS');
  expect(GameController.getTotalFoundWords()).toBe(0);
  expect(GameController.getLongestUnsolvedWord()).toBe('PEAR');
});

test('after the last puzzle the first one comes again', () => {
  const { GameController } = game;
  GameController.puzzleData.currentPuzzle = 4;
  GameController.loadPuzzle();
  expect(GameController.themeWord.value).toBe('FRUITS');
  GameController.puzzleData.currentPuzzle = 5;
  GameController.loadPuzzle();
  expect(GameController.themeWord.value).toBe('PETS');
});

test('the words of the dictionary count from the second puzzle on', () => {
  const { GameController } = game;
  expect(GameController.isBonusWord('GEAR')).toBe(false);
  GameController.puzzleData.currentPuzzle = 2;
  expect(GameController.isBonusWord('GEAR')).toBe(true);
  expect(GameController.isBonusWord('DOG')).toBe(false);
});

test('by the core-loop rules hints show a word letter by letter, and the player may still find it', () => {
  const { GameController } = game;
  GameController.puzzleData.contentVariant = 1;
  GameController.loadPuzzle();
  expect(GameController.hiddenWordsList.value).toEqual(['AWE', 'CAT', 'DOG']);
  for (const letter of [0, 1]) GameController.setHintWordsFound({ word: 'CAT', cell: 8, color: 3, letter });
  expect(GameController.puzzleData.hintsData.CAT).toEqual({ letters: [1, 1, 0], colorIndex: 3, position: 8 });
  expect(GameController.getNumberOfUnsolvedWords()).toBe(2);
  GameController.removeWordInHintWordFound('CAT');
  GameController.addFoundWord('CAT');
  expect(GameController.getNumberOfUnsolvedWords()).toBe(2);
});

test('a level belongs to a country, and the last one of it brings the stamp', () => {
  const { GameController, LLPController } = game;
  expect([1, 10, 11, 30, 31].map(LLPController.getActiveCountry)).toEqual([1, 1, 2, 2, 2]);
  GameController.puzzleData.currentPuzzle = 12;
  GameController.updateCountryValues();
  expect(GameController.levelsCompletedInCurrentCountry.value).toBe(1);
  expect(GameController.currentCountryName.value).toBe('UNITED STATES');
  expect(GameController.currentColorTheme.value).toBe('RE');
  GameController.puzzleData.currentPuzzle = 31;
  expect(GameController.isContentOver()).toBe(true);
});

test('a damaged content file leaves the puzzles that are there', () => {
  const { GameContent } = game;
  expect(() => GameContent.markDataLoaded(JSON.stringify([{ ...pets, aw: null }]))).toThrow('"aw"');
  expect(GameContent.getTotalPuzzles()).toBe(2);
});

test('colours are handed out in turn, and a word keeps its own', () => {
  const { GameController } = game;
  GameController.resetLineColorsNotSelected();
  expect([1, 2].map(() => GameController.getNextLineColorIndex())).toEqual([1, 2]);
  for (const index of [2, 0, 1, 4, 5]) GameController.removeSelectedLineColor(index);
  const next = GameController.getNextLineColorIndex();
  expect([3, 6, 7]).toContain(next);
  GameController.removeSelectedLineColor(next);
  expect(GameController.getNextLineColorIndex()).toBe(1);
});

test('a claimed meter keeps what was too much for it', () => {
  const { GameController } = game;
  GameController.bwCurrentProgress.value = 61;
  expect(GameController.isBwLevelComplete()).toBe(true);
  GameController.carryForwardCurrentProgress();
  expect([GameController.bwCurrentProgress.value, GameController.getBwCurrentThreshold()]).toEqual([1, 80]);
});
