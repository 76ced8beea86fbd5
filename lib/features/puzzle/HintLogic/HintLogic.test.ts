import { expect, test } from 'vitest';
import type { HintKind } from '../../../core/GameEconomy/index.ts';
import { pets } from '../../../testing/content.ts';
import { startGame } from '../../../testing/startGame.ts';
import type { HintedLetter } from './index.ts';

interface Player {
  coins?: number;
  hints?: number;
  discounted?: HintKind;
  boosted?: HintKind;
  isCoreLoop?: boolean;
}

async function play({ coins = 1000, hints = 0, discounted, boosted, isCoreLoop = false }: Player = {}) {
  const game = await startGame();
  const { GameController, GameEconomy, HintLogic } = game;
  GameEconomy.cash.value = coins;
  GameEconomy.addSpecialHints('normal', hints, 'test');
  if (discounted) GameEconomy.addSpecialHintDiscount(discounted, 600, 'test');
  if (boosted) GameEconomy.addBoosterHintTime(boosted, 600, 'test');
  GameController.puzzleData.contentVariant = isCoreLoop ? 1 : 0;
  const puzzle = { ...pets, aw: `${pets.aw}-KAYWAT:3:0.2:7` };
  game.GameContent.markDataLoaded(JSON.stringify([puzzle]));
  GameController.loadPuzzle();
  GameController.resetPuzzleData();
  const seen: HintedLetter[] = [];
  const blown: (readonly number[])[] = [];
  const stage = {
    puzzle: HintLogic.getMainPuzzle(),
    isMain: true,
    isPlaying: () => false,
    refresh: () => {},
    showLetters: (letters: readonly HintedLetter[]) => void seen.push(...letters),
    blowAway: (...cells: (readonly number[])[]) => void blown.push(...cells),
  };
  const shown = () => seen.map(({ word, letter = '' }) => `${word}${letter}`).join(' ');
  return { ...game, stage, shown, seen, blown };
}

test.each<{ player: Player; coins: number; hints: number; shown: string }>([
  { player: { coins: 100 }, coins: 0, hints: 0, shown: 'KAYWAT' },
  { player: { coins: 99 }, coins: 99, hints: 0, shown: '' },
  { player: { coins: 99, discounted: 'normal' }, coins: 49, hints: 0, shown: 'KAYWAT' },
  { player: { coins: 100, hints: 2 }, coins: 100, hints: 1, shown: 'KAYWAT' },
  { player: { coins: 100, discounted: 'normal', boosted: 'normal' }, coins: 0, hints: 0, shown: 'KAYWAT DOG' },
])('a normal hint for $player', async ({ player, coins, hints, shown }) => {
  const game = await play(player);
  game.HintLogic.normalHintAction(game.stage);
  expect(game.shown()).toBe(shown);
  expect([game.GameEconomy.cash.value, game.GameEconomy.specialHints.value[0]]).toEqual([coins, hints]);
});

test('a tutorial pays for its hint, and brings more of them', async () => {
  const { FtueController, HintLogic, GameEconomy, ...game } = await play({ coins: 0 });
  FtueController.showFtueOnScreen.value = true;
  HintLogic.normalHintAction(game.stage);
  expect([game.shown(), GameEconomy.cash.value, GameEconomy.specialHints.value[0]]).toEqual(['KAYWAT', 0, 2]);
});

test("a player's first hint is free, as its button says, and no second one", async () => {
  const { GameController, GameEconomy, HintLogic, ...game } = await play({ coins: 0 });
  GameController.puzzleData.currentPuzzle = 4;
  for (let i = 0; i < 2; i++) HintLogic.normalHintAction(game.stage);
  expect([game.shown(), GameEconomy.cash.value, GameEconomy.specialHints.value[0]]).toEqual(['KAYWAT DOG', 0, 1]);
});

test.each([0, 30, 5000, 99_950, 99_999])('a hint that greets the player costs nothing with %i coins', async (coins) => {
  const game = await play({ coins, hints: 1, boosted: 'normal' });
  game.HintLogic.normalHintAction(game.stage, 'notif');
  expect([game.shown(), game.GameEconomy.cash.value, game.GameEconomy.specialHints.value[0]]).toEqual([
    'KAYWAT',
    coins,
    1,
  ]);
});

test('a burst shows how up to three words begin, each in a colour of its own; found ones need none', async () => {
  const { HintLogic, GameController, GameEconomy, ...game } = await play();
  GameController.addFoundWord('DOG');
  HintLogic.burstHintAction(game.stage);
  expect(game.shown()).toBe('KAYWAT AWE CAT');
  expect(new Set(game.seen.map(({ color }) => color)).size).toBe(3);
  HintLogic.burstHintAction(game.stage);
  expect(GameEconomy.cash.value).toBe(800);
});

test('by the core-loop rules words take turns letter by letter, until the last one is whole', async () => {
  const { HintLogic, GameController, ...game } = await play({ isCoreLoop: true, coins: 10_000 });
  GameController.addFoundWord('KAYWAT');
  GameController.puzzleData.rotateMatrixAngle = 0.5;
  for (let i = 0; i < 4; i++) HintLogic.burstHintAction(game.stage);
  expect(game.shown()).toBe('AWE0 CAT0 DOG0 AWE1 CAT1 DOG1 AWE2 CAT2 DOG2');
  expect(game.seen.slice(5, 9).map(({ wholeWord }) => wholeWord)).toEqual([
    undefined,
    [7, 6, 5],
    [8, 9, 10],
    [0, 1, 2],
  ]);
  expect(GameController.puzzleData.hintsData.CAT?.position).toBe(3);
});

test('each wind hint takes its share of the letters that are left, also after a restart', async () => {
  const game = await play();
  const { HintLogic, GameController, stage, blown } = game;
  GameController.dlPos.value = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13];
  GameController.setCurrPuzzleWindHintsVal(true);
  for (let i = 0; i < 4; i++) HintLogic.windHintAction(stage);
  expect(blown.map((cells) => cells.length)).toEqual([5, 0, 4, 0, 4, 0]);
  expect(new Set(blown.flat()).size).toBe(13);
});

test('the wind that comes by itself is free and takes all letters at once', async () => {
  const { HintLogic, GameEconomy, GameController, ...game } = await play({ coins: 5, boosted: 'wind' });
  HintLogic.windHintAction(game.stage);
  expect(game.blown.map((cells) => cells.length)).toEqual([3, 0]);
  expect([GameEconomy.cash.value, GameController.windHintButtonEnabled()]).toEqual([5, false]);
});
