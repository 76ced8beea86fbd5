import { expect, test } from 'vitest';
import { mixed } from '../../../testing/content.ts';
import { type Game, startGame } from '../../../testing/startGame.ts';

const cells: Record<string, number[]> = { TEN: [0, 1, 2], NET: [4, 5, 6], CAR: [12, 13, 14], CARS: [8, 9, 10, 11] };

type Options = Parameters<typeof startGame>[0];

/** A player who has just opened the second puzzle. */
async function open(options?: Options) {
  const game = await startGame(options);
  game.GameController.init();
  game.GameContent.markDataLoaded(JSON.stringify([1, 2, 3].map((i) => ({ ...mixed, i }))));
  game.GameController.puzzleData.currentPuzzle = Math.max(2, game.GameController.puzzleData.currentPuzzle);
  game.CustomRouteObserver.init();
  game.navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  const screen = new game.GameScreenState();
  await game.time.advance(400);
  return { ...game, screen };
}

type Played = Awaited<ReturnType<typeof open>>;

function swipe({ screen, outcomes }: Played, ...words: string[]): void {
  for (const word of words) {
    outcomes.settle(screen.board.peek(), { cells: cells[word] ?? [], direction: 1, speed: '9.0', summary: '' });
  }
}

const isSolved = ({ screen }: Played) => screen.passage.isCompleting.peek();
const page = ({ navigation }: Game) => navigation.current()?.name;

test('answers that hold each other are found in any order', async () => {
  const orders = [
    ['TEN', 'NET', 'CAR', 'CARS'],
    ['NET', 'CARS', 'TEN', 'CAR'],
    ['CARS', 'CAR', 'NET', 'TEN'],
  ];
  for (const order of orders) {
    const game = await open();
    swipe(game, ...order.slice(0, 3));
    expect(isSolved(game)).toBe(false);
    swipe(game, ...order.slice(3));
    expect(isSolved(game)).toBe(true);
  }
});

test('behind the loading bar the puzzle keeps silent; as soon as the bar is full, it can be played', async () => {
  const { navigation, GameScreenState, time, sounds } = await open();
  let fill = () => {};
  const mayEnter = new Promise<void>((resolve) => {
    fill = resolve;
  });
  sounds.played.length = 0;
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen', mayEnter });
  const screen = new GameScreenState();
  await time.advance(2000);
  expect([screen.isTouchable.value, sounds.played]).toEqual([false, []]);
  fill();
  await time.advance(1);
  expect([screen.isTouchable.value, sounds.played]).toEqual([true, ['assets/sounds/puzzle_screen_open.mp3']]);
});

test('a solved puzzle hands over to its outro, and the next one begins', async () => {
  const game = await open();
  const { GameController, screen, time, sounds } = game;
  swipe(game, 'TEN', 'NET', 'CAR', 'CARS');
  expect(screen.isTouchable.value).toBe(false);
  await time.advance(999);
  expect(GameController.puzzleData.currentPuzzle).toBe(2);
  await time.advance(1);
  expect([GameController.puzzleData.currentPuzzle, screen.showOutro.value]).toEqual([3, true]);
  // The outro still shows them.
  expect(Object.keys(GameController.puzzleData.foundWords)).toHaveLength(4);
  await time.advance(1389);
  expect([page(game), sounds.played.at(-1)]).toEqual(['/GameScreen', 'assets/sounds/puzzle_complete.mp3']);
  await time.advance(1);
  expect(page(game)).toBe('/OutroScreen');
});

test('the outro waits for a page that has opened above, and stays away from the next puzzle', async () => {
  const game = await open();
  const { navigation, time } = game;
  swipe(game, 'TEN', 'NET', 'CAR', 'CARS');
  await time.advance(1500);
  const store = navigation.push({ name: '/StoreScreen', view: 'StoreScreen' });
  await time.advance(3000);
  expect(page(game)).toBe('/StoreScreen');
  store.close();
  await time.advance(0);
  expect(page(game)).toBe('/OutroScreen');

  const late = await open();
  swipe(late, 'TEN', 'NET', 'CAR', 'CARS');
  await late.time.advance(2000);
  late.navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  new late.GameScreenState();
  await late.time.advance(3000);
  expect(page(late)).toBe('/GameScreen');
});

test('a puzzle that was solved just before the app was killed comes to its end on the next start', async () => {
  const game = await open();
  swipe(game, 'TEN', 'NET', 'CAR', 'CARS');
  game.screen.dispose();
  const next = await open({ files: game.files, now: game.time.epoch() });
  await next.time.advance(3000);
  expect([next.GameController.puzzleData.currentPuzzle, page(next)]).toEqual([3, '/OutroScreen']);
});

test('a found word is kept although the player leaves the puzzle at once', async () => {
  const game = await open();
  swipe(game, 'TEN');
  game.screen.dispose();
  await game.time.advance(50);
  const { GameController } = await open({ files: game.files, now: game.time.epoch() });
  expect(Object.keys(GameController.puzzleData.foundWords)).toEqual(['TEN']);
});

test('another puzzle takes the place of the solved one', async () => {
  const game = await open();
  swipe(game, 'TEN', 'NET', 'CAR', 'CARS');
  game.GameController.puzzleData.currentPuzzle = 3;
  game.screen.initPuzzle();
  await game.time.advance(3000);
  expect([game.GameController.puzzleData.currentPuzzle, page(game), isSolved(game)]).toEqual([3, '/GameScreen', false]);
});

test('a bonus word counts at once, also for a player who leaves while it flies', async () => {
  const game = await open();
  game.GameContent.markDictionaryDataLoaded('cars,tens,arc');
  cells.ARC = [9, 10, 8];
  swipe(game, 'ARC');
  game.screen.dispose();
  const { GameController } = await open({ files: game.files, now: game.time.epoch() });
  expect(GameController.puzzleData.bonusWordsFoundLevel).toEqual(['ARC']);
  expect(GameController.bwCurrentProgress.value).toBe(3);
});

test('a full meter takes no more bonus words until it is claimed', async () => {
  const game = await open();
  const { GameContent, GameController } = game;
  GameContent.markDictionaryDataLoaded('cars,tens,arc');
  cells.ARC = [9, 10, 8];
  const full = GameController.getBwCurrentThreshold();
  GameController.bwCurrentProgress.value = full;
  swipe(game, 'ARC');
  expect([GameController.bwCurrentProgress.value, GameController.puzzleData.bonusWordsFound]).toEqual([full, []]);
  GameController.carryForwardCurrentProgress();
  swipe(game, 'ARC');
  expect([GameController.bwCurrentProgress.value, GameController.puzzleData.bonusWordsFound]).toEqual([3, ['ARC']]);
});

test('a word from before the dictionary counts once when that comes, and one that it lacks is no mistake', async () => {
  const game = await open();
  Object.assign(cells, { ARC: [9, 10, 8], NEC: [2, 1, 8] });
  swipe(game, 'ARC', 'NEC', 'ARC');
  await game.time.advance(2000);
  const { bonusWordsFound } = game.GameController.puzzleData;
  expect(bonusWordsFound).toEqual([]);
  game.GameContent.markDictionaryDataLoaded('cars,tens,arc');
  await game.time.advance(0);
  expect(bonusWordsFound).toEqual(['ARC']);
  expect(game.sounds.played.filter((sound) => /invalid|already/.test(sound))).toEqual([]);
});

test('a turned grid keeps its words where they are, and tells of directions as they are seen', async () => {
  const game = await open({ run: true });
  const { GameController, screen, time } = game;
  screen.passage.rotateGrid(screen.board.peek());
  await time.advance(1259);
  expect(screen.isTouchable.value).toBe(false);
  await time.advance(1);
  expect(screen.isTouchable.value).toBe(true);
  swipe(game, 'TEN');
  const { foundWordsLinesData, rotateMatrixAngle } = GameController.puzzleData;
  expect([foundWordsLinesData, rotateMatrixAngle]).toMatchObject([[{ start: 0, end: 2, cells: [0, 1, 2] }], 0.5]);
  screen.passage.rotateGrid(screen.board.peek());
  expect(GameController.puzzleData.rotateMatrixAngle).toBe(0);
  expect(`${await game.leaveAndGetRows()}`).toContain(':w_form:TEN:5:N_Y_9.0');
});
