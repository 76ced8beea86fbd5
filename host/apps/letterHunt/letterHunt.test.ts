import { expect, test, vi } from 'vitest';
import { startGame } from '../../../lib/testing/startGame.ts';

const DAY = 86_400_000;

/** A phone whose player has come to the title page, and has the hunt on it. */
async function play(options: Parameters<typeof startGame>[0] = {}) {
  const game = await startGame({ run: true, ...options });
  game.navigation.setViews({ LetterHuntApp: async () => ({ LetterHuntApp: () => null }) });
  const controller = await import('../../../lib/features/miniGames/letterHunt/LetterHuntController/index.ts');
  const { letterHunt } = await import('./index.ts');
  await import('../../../lib/features/store/appInventory.ts');
  const pass = async (seconds: number) => {
    await vi.dynamicImportSettled();
    for (let i = 0; i < seconds; i++) await game.time.advance(1000);
  };
  letterHunt.begin?.(game.host);
  await pass(2);
  return {
    ...game,
    controller,
    pass,
    waiting: () => letterHunt.door?.waiting?.value,
    news: () => letterHunt.door?.news?.value,
    isClosed: () => letterHunt.door?.isClosed?.value,
    /** And comes back to the title page. */
    async solve(puzzles: number) {
      game.GameController.puzzleData.currentPuzzle += puzzles;
      game.GameController.saveData();
      await pass(1);
      game.navigation.replaceAll({ name: '/HomeScreen', view: 'LetterHuntApp' });
      await pass(1);
    },
    async open() {
      letterHunt.open(game.host, 'letterhunt');
      await pass(1);
      return controller.progress.data;
    },
  };
}

/** Which letters are there, however they came. */
const areThere = (states: number[][]) => states.map((word) => word.map(Boolean));
const count = (states: number[][], state: number) => states.flat().filter((one) => one === state).length;

test('solved puzzles bring letters, which the door counts until the player has seen them', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.3);
  const { navigation, open, solve, waiting, controller } = await play();
  expect(count((await open()).letterStates, controller.letters.granted)).toBe(3);
  navigation.back();
  await solve(4);
  expect(waiting()).toBe(4);
  expect(count((await open()).letterStates, controller.letters.collected)).toBe(4);
  expect(waiting()).toBe(0);
  vi.restoreAllMocks();
});

test('the first puzzle after a visit has a letter for sure, and until then new players hear where letters come from', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.9);
  const { host, navigation, open, pass, solve, waiting, news } = await play();
  const notes: string[] = [];
  Object.assign(host, { face: { notify: ({ text }: { text: string }) => notes.push(text) } });
  const goToPuzzle = async () => {
    navigation.push({ name: '/GameScreen', view: 'LetterHuntApp' });
    await pass(3);
  };
  await solve(2);
  await goToPuzzle();
  expect([waiting(), news(), notes]).toEqual([0, '', []]);
  for (const lesson of ['Solve puzzles to win letters!', '']) {
    await open();
    navigation.back();
    expect(news()).toBe(lesson);
    await goToPuzzle();
    await goToPuzzle();
    await solve(1);
    expect(waiting()).toBe(1);
    await solve(1);
    expect(waiting()).toBe(1);
  }
  expect(notes).toEqual(['Solve this puzzle to win a golden letter!']);
  vi.restoreAllMocks();
});

test('a letter is shown after its puzzle, once the game has said what it has to say; elsewhere the door counts it', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.3);
  const { host, navigation, solve, waiting, GameController } = await play();
  const shown: unknown[] = [];
  Object.assign(host, { face: { notify: ({ letter }: { letter: string }) => shown.push(letter) } });
  /** Answers whether a letter was shown. */
  const endPuzzle = async (puzzle: number, meanwhile = () => {}) => {
    GameController.puzzleData.currentPuzzle = puzzle;
    await GameController.saveData();
    const { length } = shown;
    navigation.isPausing.value = true;
    meanwhile();
    navigation.isPausing.value = false;
    return shown.length > length;
  };
  // New players have other things to learn.
  expect(await endPuzzle(9)).toBe(false);
  expect(await endPuzzle(10)).toBe(true);
  const popup = navigation.showDialog({ view: 'LetterHuntApp' });
  expect(await endPuzzle(11)).toBe(false);
  expect(await endPuzzle(12, () => popup.close())).toBe(true);
  await solve(0);
  const before = waiting() ?? 0;
  expect([await endPuzzle(13), waiting()]).toEqual([true, before + 1]);
  vi.restoreAllMocks();
});

test('a hunt of which something is damaged goes on with the rest', async () => {
  const damaged = { number: 1, end: Number.MAX_SAFE_INTEGER, won: null, gifts: [{ wordIndex: 0, letterIndex: 0 }] };
  const { controller, open } = await play({ files: { 'preferences/host.letterHunt': JSON.stringify(damaged) } });
  expect(count((await open()).letterStates, controller.letters.granted)).toBe(1);
});

test('a hunt that began while the clock was a year ahead ends in six days, keeps its letters, and pays once', async () => {
  const { controller, open, pass, time, GameEconomy, Util } = await play();
  const { letterStates } = await open();
  const payAll = async () => {
    const painted = { objectIndex: 11, objectsRevealedInStageCount: 4, objectsRevealedInSceneCount: 12 };
    Util.makeNativeCall('LetterHunt', { a: 'objectRevealed', ...painted });
    await pass(1);
    return GameEconomy.cash.peek();
  };
  const coins = await payAll();
  time.setEpoch(time.epoch() - 365 * DAY);
  expect((await open()).letterStates).toEqual(letterStates);
  expect(await payAll()).toBe(coins);
  time.setEpoch(time.epoch() + 6 * DAY);
  await open();
  await pass(2);
  expect(controller.progress.data.objectStates).toEqual(Array(12).fill(controller.objects.locked));
});

test.each([
  { clock: 'that is behind', daysOff: [-30] },
  { clock: 'that is behind in one start after the other', daysOff: [-60, -59, -60] },
])('a hunt has all its letters when the phone’s clock is right again: after one $clock', async ({ daysOff }) => {
  vi.spyOn(Math, 'random').mockReturnValue(0.3);
  const first = await play();
  await first.solve(4);
  const letters = areThere((await first.open()).letterStates);
  await first.pass(1);
  const tomorrow = first.time.epoch() + DAY;
  let { files } = first;
  for (const days of daysOff) {
    const wrong = await play({ files, now: tomorrow + days * DAY });
    expect(areThere((await wrong.open()).letterStates)).toEqual(letters);
    await wrong.pass(1);
    ({ files } = wrong);
  }
  const last = await play({ files, now: tomorrow });
  expect(areThere((await last.open()).letterStates)).toEqual(letters);
  expect(last.controller.getTimeLeft() / 86_400).toBeCloseTo(5, 1);
  vi.restoreAllMocks();
});

test('a clock that is set right while the game runs ends no hunt', async () => {
  const first = await play();
  const letters = areThere((await first.open()).letterStates);
  await first.pass(1);
  const tomorrow = first.time.epoch() + DAY;
  const { controller, navigation, open, pass, time } = await play({ files: first.files, now: tomorrow - 30 * DAY });
  await open();
  navigation.back();
  time.setEpoch(tomorrow);
  await pass(2);
  expect(areThere((await open()).letterStates)).toEqual(letters);
  expect([controller.isEventEndState(), controller.hasEnd()]).toEqual([false, true]);
});

test('after the last puzzle a hunt goes on to its end, and the next one comes with more puzzles', async () => {
  const { GameController, navigation, open, pass, solve, time, isClosed } = await play();
  const last = GameController.puzzleData.currentPuzzle;
  await solve(5000);
  const letters = areThere((await open()).letterStates);
  navigation.back();
  time.setEpoch(time.epoch() + 5 * DAY);
  await solve(0);
  expect([isClosed(), areThere((await open()).letterStates)]).toEqual([false, letters]);
  navigation.back();
  time.setEpoch(time.epoch() + 2 * DAY);
  await solve(0);
  expect(isClosed()).toBe(true);
  GameController.puzzleData.currentPuzzle = last;
  await solve(0);
  await pass(1);
  expect(isClosed()).toBe(false);
});

test('a painted scene pays once, each stage begins with gifts, and the next hunt comes when this one is over', async () => {
  const { controller, GameEconomy, navigation, open, pass, solve, time } = await play();
  const preferences = await import('../../../platform/preferences.ts');
  const coins = GameEconomy.cash.peek();
  const paintAll = async () => {
    for (let i = 0; i < 10; i++) await solve(20);
    const { letterStates, objectStates } = await open();
    expect(count(letterStates, controller.letters.missing)).toBe(0);
    for (const stage of [0, 1, 2]) {
      for (const index of controller.wordsOfStage()) {
        controller.landAll();
        controller.readyToRevealObject(index);
        controller.revealObject(index);
      }
      controller.beginStageAfter(stage);
    }
    await pass(1);
    expect(objectStates).toEqual(Array(12).fill(controller.objects.revealed));
  };
  await paintAll();
  expect(GameEconomy.cash.peek()).toBe(coins + 150);
  // Puzzles have buttons for these.
  expect(GameEconomy.specialHints.peek()).toEqual([2, 0, 2]);

  navigation.back();
  time.setEpoch(time.epoch() + 7 * DAY);
  // The app forgets how many hunts there have been.
  preferences.set('host.letterHunt', '{');
  await open();
  await pass(2);
  expect(controller.progress.data.objectStates).toEqual(Array(12).fill(controller.objects.locked));
  expect(GameEconomy.cash.peek()).toBe(coins + 150);
  navigation.back();
  await paintAll();
  expect(GameEconomy.cash.peek()).toBe(coins + 300);
});

test('a hunt that has ended while the game was closed leaves nothing to the next one', async () => {
  const first = await play();
  await first.open();
  first.controller.progress.data.objectStates[0] = first.controller.objects.revealed;
  first.controller.saveData();
  await first.pass(1);
  const { files } = first;
  const next = await play({ files, now: new Date(first.time.epoch() + 7 * DAY).toISOString() });
  expect((await next.open()).objectStates).toEqual(Array(12).fill(next.controller.objects.locked));
});
