import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';
import type { Round } from './Round.ts';
import type { GameName } from './rules.ts';

const SAVE = '/flutter-WordSearchData.json';
/** A word lies here in the first word search, whenever they are made anew: its guide points at it. */
const GUIDED = [25, 34, 43, 52];

/** A phone whose app has one of the games ready, and all that the game has told it. */
async function start(name: GameName, options: Parameters<typeof startGame>[0] = {}) {
  const game = await startGame({ host: { [name]: () => undefined }, ...options });
  game.navigation.setViews({ TimedGameHome: async () => ({ TimedGameHome: () => null }) });
  game.Config.isFlutterGame.value = true;
  await game.Channels.init();
  const { gameOf } = await import('./messages.ts');
  const { TimedGameState } = await import('./TimedGameState.ts');
  const tell = async (action: string, more = {}) => {
    game.host.send({ route: name, action, ...more });
    await game.time.advance(0);
  };
  const told = (action: string) =>
    game.host.calls
      .filter(({ method }) => method === name)
      .map(({ args }) => args as Record<string, unknown>)
      .filter(({ a }) => a === action);
  game.host.send({ route: 'QVContent', action: 'init', word_search: 1, anagram: 1, boggle: 1 });
  await game.time.advance(100);
  const endTimeStamp = Math.floor(game.time.epoch() / 1000) + 600;
  const open = () => tell('open', { currentTickets: 2, endTimeStamp, miniEventId: '7', puzzleTheme: 'sea' });
  return {
    ...game,
    tell,
    told,
    open,
    /** Its screen, as when its view is drawn. */
    async play() {
      await tell('init');
      await open();
      return new TimedGameState(gameOf(name));
    },
  };
}

/** A finger goes down on the first of these letters, over the others, and up on the last. */
function swipe({ letters }: Round, tiles: readonly number[]): void {
  const handlers = 'board' in letters ? letters.board.swipe.handlers : letters.handlers;
  const side = 'board' in letters ? Math.sqrt(letters.letters.length) : letters.layout.side;
  const unit = 'board' in letters ? letters.placeOf(1).x - letters.placeOf(0).x : letters.layout.unit();
  const touch = (tile: number) => {
    const { x, y } = letters.placeOf(tile);
    return { local: { x: x + (side / 2) * unit, y: y + (side / 2) * unit }, delta: { x: 0, y: 0 }, isPassed: false };
  };
  handlers.down?.(touch(tiles[0] ?? 0));
  for (const tile of tiles) handlers.update?.(touch(tile));
  handlers.end?.();
}

test('the game opens once it is ready, and not before', async () => {
  const { tell, told, open, Util } = await start('WordSearch');
  await open();
  expect(Util.isAppRunning()).toBe(false);
  await tell('init');
  await tell('init');
  expect(told('initComplete')).toEqual([{ a: 'initComplete', gameName: 'WordSearch' }]);
  await open();
  expect(Util.isAppRunning()).toBe(true);
});

test('a picture that the servers lack keeps the game closed until they have it', async () => {
  const { tell, told, server } = await start('LetterRush');
  const fetch = server.fetch.bind(server);
  server.fetch = async (request) =>
    request.url.endsWith('avatar_03.png') ? new Response('', { status: 404 }) : fetch(request);
  await tell('init');
  expect(told('initComplete')).toEqual([]);
  server.fetch = fetch;
  await tell('init');
  expect(told('initComplete')).toHaveLength(1);
});

test('a round begins by itself, ends in time and is told of once; the next one is another puzzle', async () => {
  const save = JSON.stringify({ cp: 12 });
  const phone = await start('WordSearch', { files: { [SAVE]: save } });
  const { time, told, files } = phone;
  const screen = await phone.play();
  const round = screen.round.peek();
  await time.advance(3599);
  expect([round.phase.value, round.timeLeft.value]).toEqual(['intro', 120]);
  await time.advance(1);
  expect(round.phase.value).toBe('playing');
  // LUCK, which counts once; EYNB; and two letters, which are nothing.
  for (const tiles of [GUIDED, [25, 52], [59, 56], [0, 1]]) swipe(round, tiles);
  await time.advance(119_999);
  expect([round.phase.value, told('handleMiniGamesData')]).toEqual(['playing', []]);
  await time.advance(1);
  screen.goBack();
  await time.advance(200_000);
  const result = { score: 4, wordsSolved: 1, longestWordFound: 4, invalidWordsCount: 1 };
  expect(told('handleMiniGamesData')).toEqual([
    { a: 'handleMiniGamesData', eventType: 'WordSearch', ticketsLeft: 2, ...result },
  ]);

  const again = await start('WordSearch', { files });
  const next = (await again.play()).round.peek();
  expect(next.letters.letters.join('')).not.toBe(round.letters.letters.join(''));
  next.begin();
  for (let second = 0; second < 20; second++) {
    await again.time.advance(1000);
    expect(next.letters.hand.value).toBeUndefined();
  }
  expect(files.files.get(SAVE)?.data).toBe(save);
});

test('a swipe picks each letter on its way, however few places the browser tells of', async () => {
  const rush = (await (await start('LetterRush')).play()).round.peek();
  if ('board' in rush.letters) throw new TypeError('This is another game');
  const { handlers, layout, selected } = rush.letters;
  const go = (x: number, y: number) => {
    const place = { x: (x + layout.side / 2) * layout.unit(), y: (y + layout.side / 2) * layout.unit() };
    const touch = { local: place, delta: { x: 0, y: 0 }, isPassed: false };
    if (selected.value.length === 0) handlers.down?.(touch);
    handlers.update?.(touch);
    return selected.value;
  };
  const goTo = (tile: number) => {
    const { x, y } = layout.placeOf(tile);
    return go(x, y);
  };
  // Six stand in a ring. From the top one to the one at the foot, a finger passes none.
  goTo(0);
  expect(goTo(3)).toEqual([0, 3]);
  // Away from it and back: it isn't wanted.
  go(0, 0);
  expect(goTo(3)).toEqual([0]);
  // Over the next one, to a place beside it.
  expect(go(layout.placeOf(2).x, 0)).toEqual([0, 2]);
  go(0, 0);
  expect(goTo(3)).toEqual([0, 2, 3]);
});

test('in the first puzzle a hand shows a word until the player touches the letters, and comes back', async () => {
  const { time, play } = await start('Boggle');
  const round = (await play()).round.peek();
  round.begin();
  const { letters } = round;
  const shown = () => ('selected' in letters ? letters.wordOf(letters.selected.value) : undefined);
  await time.advance(6000);
  expect(shown()).toBe('');
  const seen = [];
  for (let step = 0; step < 6; step++) {
    await time.advance(500);
    seen.push(shown());
  }
  expect(seen).toEqual(['N', 'NO', 'NOT', 'NOTE', '', 'N']);
  swipe(round, [0]);
  expect(shown()).toBe('');
  await time.advance(5000);
  expect(shown()).toBe('');
  await time.advance(1500);
  expect(shown()).toBe('N');
});

test('a round whose screen has gone tells nobody of a result', async () => {
  const { time, told, play } = await start('WordSearch');
  const screen = await play();
  screen.round.peek().begin();
  swipe(screen.round.peek(), GUIDED);
  screen.dispose();
  await time.advance(200_000);
  expect(told('handleMiniGamesData')).toEqual([]);
});

test('the app asks for its leaderboard through the game, and says only what is new', async () => {
  const { tell, told, time, server } = await start('LetterRush');
  const data = JSON.stringify({ pi: 'nobody', bucket: 'rush' });
  await tell('refreshRequest', { data });
  await tell('refreshRequest', { refreshEndPoint: 'refreshOpt' });
  await tell('refreshRequest');
  await time.advance(2000);
  const asked = server.calls.filter(({ service }) => service === 'leagues');
  expect(asked.map(({ action }) => action)).toEqual(['refresh', 'refreshOpt', 'refreshOpt']);
  for (const call of asked) expect(call.data).toMatchObject({ pi: 'nobody', bucket: 'rush' });
  expect(told('respHandler')).toEqual([]);
});
