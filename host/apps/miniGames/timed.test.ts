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
