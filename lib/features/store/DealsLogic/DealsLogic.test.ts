import { expect, test } from 'vitest';
import { type Game, startGame } from '../../../testing/startGame.ts';

const HOUR = 3_600_000;

interface Player {
  coins: number;
  level?: number;
  isPayer?: boolean;
}

/** Starts a game with deals, in which the player has come to a certain level. */
async function start({ coins, level = 20, isPayer = false }: Player): Promise<Game> {
  const game = await startGame({ run: true, experiments: { iap_bundles: 1 } });
  await game.time.advance(100);
  Object.assign(game.GameController.puzzleData, { currentPuzzle: level, isPayer });
  game.GameEconomy.cash.value = coins;
  return game;
}

/** Opens the game again so many hours later, and answers which deal is running then. */
function comeBack({ time, DealsLogic, Util }: Game, hours: number): string {
  const day = Util.getDayOfYear();
  time.setEpoch(time.epoch() + hours * HOUR);
  DealsLogic.init(day !== Util.getDayOfYear());
  return DealsLogic.getPackKey();
}

test('players short of coins get one lightning deal a day, each time the next pack', async () => {
  const game = await start({ coins: 260 });
  const { DealsLogic, GameEconomy } = game;
  GameEconomy.useCash(60, 'test');
  expect(DealsLogic.activeDealType.value).toBe('');
  GameEconomy.useCash(20, 'test');
  expect([DealsLogic.getPackKey(), DealsLogic.getTimeLeft()]).toEqual(['ld1', 7200]);
  expect(comeBack(game, 1)).toBe('ld1');
  expect(comeBack(game, 1)).toBe('');
  expect(comeBack(game, 24)).toBe('ld2');
  expect(comeBack(game, 24)).toBe('ld3');
  expect(comeBack(game, 24)).toBe('ld1');
});

test.each([
  { player: { coins: 150, level: 13 }, hours: 0, deal: '' },
  { player: { coins: 150, level: 14 }, hours: 0, deal: 'ld1' },
  { player: { coins: 150, isPayer: true }, hours: 0, deal: 'ld6' },
  { player: { coins: 500 }, hours: 71, deal: '' },
  { player: { coins: 500 }, hours: 72, deal: 'rd2' },
])('$player is offered "$deal" after $hours hours', async ({ player, hours, deal }) => {
  expect(comeBack(await start(player), hours)).toBe(deal);
});

test('a deal that began while the clock was ahead lasts no longer than others, and the next one comes in time', async () => {
  const game = await start({ coins: 500 });
  expect([comeBack(game, 720), comeBack(game, -720), game.DealsLogic.getTimeLeft()]).toEqual(['rd2', 'rd2', 172_800]);
  expect([comeBack(game, 48), comeBack(game, 24)]).toEqual(['', 'rd1']);
});

test('a first purchase leads to the deals for payers, and a deal that a payer has bought comes again', async () => {
  const game = await start({ coins: 100 });
  const buy = () => {
    game.DealsLogic.handleDealPurchase(game.DealsLogic.getPack()?.id ?? '');
    game.GameController.setIsPayer();
    return game.DealsLogic.activeDealType.value;
  };
  expect([comeBack(game, 0), buy()]).toEqual(['ld1', '']);
  expect([comeBack(game, 24), comeBack(game, 24)]).toEqual(['ld6', 'ld5']);
  expect([buy(), comeBack(game, 24), comeBack(game, 24)]).toEqual(['', 'ld5', 'ld4']);
});

test('a running deal keeps its time and settings over a restart, even if the servers change them', async () => {
  const game = await start({ coins: 100 });
  comeBack(game, 0);
  await game.GameController.saveNow();
  const { server, files, time } = game;
  server.configs.runtimes.st1 = '1:0:0';
  const restart = async (hours: number) => {
    const next = await startGame({ run: true, files, server, now: time.epoch() + hours * HOUR });
    await next.time.advance(61_000);
    return next.DealsLogic.getPackKey();
  };
  expect(await restart(1)).toBe('ld1');
  expect(await restart(24)).toBe('');
});

test('the popup waits for a solved puzzle and a pause in playing, and opens once a day', async () => {
  const game = await start({ coins: 100 });
  const { BasePopup, DealsLogic, HintLogic, navigation, time } = game;
  comeBack(game, 0);
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  const screen = new game.GameScreenState();
  const waitAndLook = async (ms: number) => {
    await time.advance(ms);
    return BasePopup.openPopups.value;
  };
  expect(await waitAndLook(10_000)).toEqual([]);
  DealsLogic.completePuzzleActions();
  // The pause begins when the hint has shown its letter.
  HintLogic.normalHintAction(screen.board.value.hints, 'notif');
  expect(await waitAndLook(5000)).toEqual([]);
  expect(await waitAndLook(3000)).toEqual(['LIGHTNING_DEAL_POPUP']);
  navigation.back();
  expect(await waitAndLook(700_000)).toEqual([]);
});
