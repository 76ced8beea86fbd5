import { expect, test, vi } from 'vitest';
import { startGame } from '../../../lib/testing/startGame.ts';

type Options = Parameters<typeof startGame>[0];

/** A player who is known to the servers, with 200 coins, and the app's own side of the games. */
async function start(options: Options = {}) {
  const game = await startGame({ run: true, ...options });
  game.navigation.setViews({ TimedGameHome: async () => ({ TimedGameHome: () => null }) });
  const { TimedGame } = await import('./timed.ts');
  const { tickets, countTickets } = await import('./tickets.ts');
  const { gameOf } = await import('../../../lib/features/miniGames/timed/messages.ts');
  const { TimedGameState } = await import('../../../lib/features/miniGames/timed/TimedGameState.ts');
  await import('../../../lib/features/store/appInventory.ts');
  game.host.comeBack();
  await game.time.advance(25_000);
  const apps = {
    WordSearch: new TimedGame('WordSearch', 'word_search', 'search', 'Word Search Tournament'),
    LetterRush: new TimedGame('LetterRush', 'anagram', 'rush', 'Letter Rush Tournament'),
  };
  for (const app of Object.values(apps)) app.serve(game.host);
  const pass = async (seconds: number) => {
    await vi.dynamicImportSettled();
    for (let i = 0; i < seconds; i++) await game.time.advance(1000);
  };
  countTickets();
  return {
    ...game,
    apps,
    tickets,
    pass,
    async open(name: keyof typeof apps) {
      apps[name].open(game.host);
      await pass(2);
      return game.Util.isAppRunning() ? new TimedGameState(gameOf(name)) : undefined;
    },
  };
}

test('three tickets a day pay for rounds of all games, then coins, each taken once, then a video', async () => {
  const { open, pass, tickets, GameEconomy, Util, host, time } = await start();
  const search = await open('WordSearch');
  expect(tickets.value).toBe(2);
  /** Plays a round to its end and asks for another. */
  const playAnother = async (screen = search) => {
    screen?.round.peek().begin();
    await pass(125);
    screen?.round.peek().outro.peek()?.playAnother();
    await pass(2);
    return [tickets.value, GameEconomy.cash.value, screen?.round.peek().phase.peek()];
  };
  expect(await playAnother()).toEqual([1, 200, 'intro']);
  Util.closeApp();
  search?.dispose();
  const rush = await open('LetterRush');
  expect(tickets.value).toBe(0);
  for (const coins of [150, 100, 50, 0]) expect(await playAnother(rush)).toEqual([0, coins, 'intro']);
  host.always('advert', 'closed');
  expect(await playAnother(rush)).toEqual([0, 0, 'outro']);
  host.always('advert', 'watched');
  rush?.round.peek().outro.peek()?.playAnother();
  await pass(1);
  expect(rush?.round.peek().phase.peek()).toBe('intro');
  Util.closeApp();

  expect(await open('WordSearch')).toBeUndefined();
  host.next('round', 'video');
  expect(await open('WordSearch')).toBeDefined();
  Util.closeApp();
  time.setEpoch(time.epoch() + 86_400_000);
  await open('WordSearch');
  expect(tickets.value).toBe(2);
});

test.each(['WordSearch', 'LetterRush'] as const)('a round of %s moves the player past rivals', async (name) => {
  const { open, pass } = await start();
  const screen = await open(name);
  const round = screen?.round.peek();
  round?.begin();
  if (round) round.score.value = 5000;
  await pass(123);
  const ranking = round?.outro.peek()?.ranking.peek();
  expect(ranking?.standing).toMatchObject({ rank: 1, score: 5000, previousScore: 0, userName: 'You' });
  expect([ranking?.others.length, ranking?.hasClimbed]).toEqual([14, true]);
});

test('whoever loses patience and taps again, also on another game, pays for one round and hears of no fault', async () => {
  const { apps, host, pass, tickets, Util } = await start();
  const said: string[] = [];
  Object.assign(host, { face: { toast: (text: string) => said.push(text) } });
  for (const app of [apps.WordSearch, apps.LetterRush, apps.LetterRush]) app.open(host);
  await pass(25);
  expect([tickets.value, Util.isAppRunning(), said]).toEqual([2, true, []]);
});

test('whose room the servers have lost gets another one, with all points', async () => {
  const { open, pass, server, Util } = await start();
  const rooms = server.table<{ id: string }>('rooms');
  for (const points of [500, 40]) {
    const round = (await open('WordSearch'))?.round.peek();
    round?.begin();
    if (round) round.score.value = points;
    await pass(125);
    Util.closeApp();
    if (points === 500) for (const { id } of rooms.all()) rooms.delete(id);
  }
  expect(rooms.all()).toMatchObject([{ type: 'search', player: { sc: 540 } }]);
});

test('points count although the app has heard of no tournament yet, and a first place pays once, in whatever week the player comes back', async () => {
  const { open, pass, apps, host, server, time, GameEconomy } = await start();
  const { endedTournaments, payPrizes } = await import('./prizes.ts');
  const said: string[] = [];
  Object.assign(host, { face: { toast: (text: string) => said.push(text) } });
  /** The player looks at the games. */
  const comeBack = async () => {
    apps.WordSearch.rivals.renew();
    await payPrizes(host);
    await pass(1);
    return GameEconomy.cash.peek();
  };
  const before = await comeBack();
  for (let tries = 0; tries < 5; tries++) server.fail('leagues/fetch');
  const round = (await open('WordSearch'))?.round.peek();
  round?.begin();
  if (round) round.score.value = 90_000;
  await pass(125);
  expect(server.table('rooms').all()).toMatchObject([{ type: 'search', player: { sc: 90_000 } }]);
  expect([await comeBack(), said]).toEqual([before, []]);

  time.setEpoch(time.epoch() + 9 * 86_400_000);
  server.lose('leagues/pay');
  apps.WordSearch.rivals.renew();
  const [ended] = endedTournaments.get();
  // The player looks, goes, and looks again while the servers are slow.
  await Promise.all([payPrizes(host), payPrizes(host), pass(60)]);
  expect([await comeBack(), await comeBack()]).toEqual([before + 150, before + 150]);
  expect(said).toEqual(['You came first in the Word Search Tournament: 150 coins for you!']);
  // Another device of theirs has met the same rivals.
  if (ended) endedTournaments.set([{ ...ended, step: 'other' }]);
  expect([await comeBack(), said.length]).toEqual([before + 150, 1]);
});
