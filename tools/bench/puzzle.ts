import { Phone } from '../../play/Phone.ts';
import { Player } from '../../play/Player.ts';
import { frameTimes, percentile } from './frames.ts';
import type { Row } from './main.ts';
import { openBoard } from './openAt.ts';

/** A finger on the letters, and words that fly. */
export async function puzzleMoves(): Promise<Row[]> {
  const phone = await openBoard();
  // A page sounds only after a touch.
  await phone.tap({ x: 5, y: 5 });
  await phone.wait(3000);
  // Browsers hold only real fingers, not those that the page makes up.
  await phone.page.evaluate(() => {
    Element.prototype.setPointerCapture = () => {};
  });
  const { scripts, late } = await phone.page.evaluate(moveFinger);
  const player = new Player(phone);
  const flights: number[] = [];
  for (let round = 0; round < 3; round++) {
    const ways = await player.waysToFind(3);
    const [times] = await Promise.all([phone.page.evaluate(frameTimes, 32), phone.page.evaluate(swipe, ways)]);
    // From the frames in which they are found until they are praised, as players see them each time. What loads for the
    // first words of all isn't counted.
    if (round > 0) flights.push(...times);
    await phone.wait(3000);
  }
  await phone.close();
  return [
    ['Script for a move of the finger, median', percentile(scripts, 0.5), 'ms', 0.5],
    ['  95th percentile', percentile(scripts, 0.95), 'ms', 1.5],
    ['Moves whose line is painted later', late, '', 0],
    ['Main thread in a frame, three words found and flying, 95th', percentile(flights, 0.95), 'ms', 16.7],
  ];
}

/** Runs in the page: a finger goes along a row and back, again and again. Answers what each of its moves takes. */
async function moveFinger() {
  const LENGTH = 60;
  const ROUNDS = 10;
  /** Until the browser knows the code, as it does after a puzzle or two. */
  const BEFORE = 5;
  const middleOf = (cell: number) => {
    const letter = document.querySelector(`[data-key^="grid_letter_${cell}_"]`);
    const { x, y, width, height } = letter?.getBoundingClientRect() ?? new DOMRect();
    return { clientX: x + width / 2, clientY: y + height / 2 };
  };
  const [from, to] = [middleOf(33), middleOf(38)];
  const view = document.elementFromPoint(from.clientX, from.clientY);
  const touchOf = (type: string, clientX: number) =>
    new PointerEvent(type, { clientX, clientY: from.clientY, pointerId: 9, bubbles: true });

  let painted = 0;
  const post = Worker.prototype.postMessage as (...job: unknown[]) => void;
  Worker.prototype.postMessage = function (...job: unknown[]) {
    painted++;
    post.apply(this, job);
  };
  let inFrame = 0;
  const request = globalThis.requestAnimationFrame;
  globalThis.requestAnimationFrame = (frame) =>
    request((time) => {
      const begin = performance.now();
      frame(time);
      inFrame += performance.now() - begin;
    });
  const scripts = new Array<number>(LENGTH).fill(0);
  let late = 0;
  view?.dispatchEvent(touchOf('pointerdown', from.clientX));
  for (let i = 1; i <= (BEFORE + ROUNDS) * LENGTH; i++) {
    const part = 1 - Math.abs((((2 * i) / LENGTH) % 2) - 1);
    const move = touchOf('pointermove', from.clientX + (to.clientX - from.clientX) * part);
    painted = 0;
    inFrame = 0;
    const begin = performance.now();
    view?.dispatchEvent(move);
    // What is posted goes when all else is done.
    await undefined;
    const inEvent = performance.now() - begin;
    if (painted === 0) late++;
    await new Promise(request);
    // The browser slows a processor by halting it now and then for longer than a move takes: only the mean of the same
    // move in all rounds tells what it takes.
    if (i > BEFORE * LENGTH) scripts[i % LENGTH] += (inEvent + inFrame) / ROUNDS;
  }
  view?.dispatchEvent(touchOf('pointerup', from.clientX));
  globalThis.requestAnimationFrame = request;
  Worker.prototype.postMessage = post;
  return { scripts, late };
}

/** Runs in the page: finds words so quickly that they all fly at once. */
async function swipe(ways: { x: number; y: number }[][]) {
  const letters = document.querySelector('[data-key^="grid_letter_"]');
  const touch = (type: string, { x, y } = { x: 0, y: 0 }) =>
    letters?.dispatchEvent(new PointerEvent(type, { clientX: x, clientY: y, pointerId: 9, bubbles: true }));
  for (const way of ways) {
    await new Promise(requestAnimationFrame);
    touch('pointerdown', way[0]);
    touch('pointermove', way.at(-1));
    touch('pointerup', way.at(-1));
  }
}

/** Ten rows of ten letters; every other row holds an answer. */
const letters = Array.from({ length: 100 }, (_, i) =>
  String.fromCharCode(65 + ((7 * i + 3 * Math.floor(i / 10)) % 26)),
);
const answers = [0, 20, 40, 60, 80].map((cell) => `${letters.slice(cell, cell + 8).join('')}:${cell}:0.9:1`);
const puzzle = { r: 10, c: 10, tw: 'LETTERS', g: letters.join(''), aw: answers.join('-'), dl: '99' };

const open = `
  game.GameContent.markDataLoaded(JSON.stringify(Array.from({ length: 90 }, (_, i) => ({ i: i + 1, ...${JSON.stringify(puzzle)} }))));
  game.GameController.puzzleData.currentPuzzle = Math.max(20, game.GameController.puzzleData.currentPuzzle);
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });`;

const solve = `
  const board = game.GameScreen.gameScreenState.peek().board.peek();
  for (const row of [0, 2, 4, 6, 8]) {
    const cells = Array.from({ length: 8 }, (_, i) => 10 * row + i);
    game.outcomes.settle(board, { cells, direction: 1, speed: '1.0', summary: '' });
  }`;

/** What players do between two puzzles. */
const pastimes: readonly ((phone: Phone) => Promise<unknown>)[] = [
  (phone) => openApplication(phone, 'chat'),
  (phone) => openApplication(phone, 'letterhunt'),
  (phone) => playMiniGame(phone, 'Word Search'),
  (phone) => playMiniGame(phone, 'Guess The Clue'),
  (phone) => phone.run("navigation.push({ name: '/QuestCenter', view: 'QuestCenterIndexViewV2Scaffold' });"),
];

async function openApplication(phone: Phone, route: string): Promise<void> {
  await phone.run(`(await import('/host/apps/index.ts')).openApplication(host, '${route}');`);
  await phone.hurry(1000);
}

async function playMiniGame(phone: Phone, name: string): Promise<void> {
  await openApplication(phone, 'minigames');
  await phone.tap(`game_${name}`);
}

/** A long evening, with nothing but puzzles and with all that lies beside them. */
export async function puzzlesInARow(): Promise<Row[]> {
  return [
    ['Heap after 50 puzzles, beyond that after five', await growth(5), 'MB', 3],
    // The dictionary and the last of the script come with the second visits. They are no growth either.
    ['  beyond ten, with chat, quests and mini-games in between', await growth(10, pastimes), 'MB', 3],
  ];
}

/** In MB. Between the puzzles come the pastimes, in turn. */
async function growth(first: number, between: typeof pastimes = []): Promise<number> {
  const phone = await Phone.open({ isStill: true });
  const devtools = await phone.page.context().newCDPSession(phone.page);
  const heap = async () => {
    await devtools.send('HeapProfiler.collectGarbage');
    return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6;
  };
  await new Player(phone).begin();
  // What the game loads in advance is no growth.
  await phone.hurry(15_000);
  let early = 0;
  for (let solved = 1; solved <= 50; solved++) {
    await phone.run(open);
    await phone.wait(600);
    await phone.run(solve);
    // The next puzzle comes in the outro's place.
    await phone.wait(2300);
    await between[solved % between.length]?.(phone);
    await phone.hurry(3000);
    await phone.run('while (game.Util.isAppRunning()) game.Util.endApp();');
    if (solved === first) early = await heap();
  }
  const beyond = (await heap()) - early;
  await phone.close();
  return beyond;
}
