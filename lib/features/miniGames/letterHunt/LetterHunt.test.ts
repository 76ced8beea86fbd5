import { expect, test, vi } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

const DAY = 86_400;
const nobody = async () => ({ LetterHuntApp: () => null });

/** All letters of some words, each counted from 0. */
const lettersOf = (...words: number[]) =>
  words.flatMap((wordIndex) => [0, 1, 2].map((letterIndex) => ({ wordIndex, letterIndex })));

/** A phone whose app has a hunt for COW, SOW, BOW and ROW, unless the test says otherwise. */
async function play(options: Parameters<typeof startGame>[0] = {}) {
  const said: unknown[] = [];
  const game = await startGame({ run: true, host: { LetterHunt: (message) => void said.push(message) }, ...options });
  game.navigation.setViews({ LetterHuntApp: nobody });
  const controller = await import('./LetterHuntController/index.ts');
  const { LetterHuntHomeState } = await import('./LetterHuntHomeState.ts');
  // No time of the game's passes while it is loaded.
  await (await import('../../../../platform/vector/films.ts')).loadStage();
  const tell = (action: string, more = {}) => game.host.send({ route: 'LetterHunt', action, ...more });
  const init = () => {
    const eventEndTimestamp = Math.floor(game.time.epoch() / 1000) + DAY;
    tell('init', { config: JSON.stringify({ wordsPerStage: [2, 2], eventEndTimestamp }) });
  };
  init();
  await game.time.advance(100);
  return {
    ...game,
    controller,
    said,
    tell,
    init,
    saved: () => JSON.parse(game.files.readText('/flutter-LetterHuntData.json') || '{}'),
    /** The app opens the hunt; its screen stands as long as the test keeps it. */
    async open(lettersCollected: object[] = [], autoRevealData: object[] = []) {
      tell('open', { info: JSON.stringify({ lettersCollected, autoRevealData }) });
      await game.time.advance(0);
      return new LetterHuntHomeState();
    },
  };
}

test('a stage whose last object was painted just before the player left ends once, on the next visit', async () => {
  const { controller, navigation, open, saved, time } = await play();
  const first = await open(lettersOf(0, 1, 2, 3));
  await time.advance(6000);
  first.revealObject(0);
  first.revealObject(1);
  await time.advance(1500);
  first.closeLetterHuntScene();
  expect(navigation.stack()).toHaveLength(1);
  expect(controller.isEventEndState()).toBe(false);
  navigation.back();
  first.dispose();
  await time.advance(5000);
  expect(saved().currentStage).toBe(0);

  await open();
  await time.advance(10_000);
  expect(saved().currentStage).toBe(1);
  expect(controller.stageGrid).toEqual(['BOW ROW']);
});

test('a stage that ends while its scene loads ends once, and the next one’s objects wait for their gifts to land', async () => {
  const before = await play();
  const first = await before.open(lettersOf(0, 1));
  await before.time.advance(6000);
  first.revealObject(0);
  first.dispose();

  const { controller, open, saved, time } = await play({ files: before.files });
  // BOW lacks a letter, which is a gift.
  const [missing, ...bow] = lettersOf(2);
  const next = await open([...bow, ...lettersOf(3)], missing && [missing]);
  const shown: string[] = [];
  next.overlay.subscribe((overlay) => void (overlay && shown.push(overlay.animation)));
  next.unlockAll();
  const seen = new Set<number>();
  while (saved().letterStates[2][0] !== controller.letters.free) {
    if (saved().currentStage === 1) seen.add(controller.isEligibleForUnlockAll());
    await time.advance(100);
  }
  expect([...seen]).toEqual([-1]);
  expect(controller.isEligibleForUnlockAll()).toBe(2);
  expect(shown).toEqual(['stage_01_complete', 'stage_02_start', 'bag']);
});

test.each(['revealObject', 'unlockAll'] as const)(
  'whoever paints an object while letters still land needs no lesson afterwards: %s',
  async (paint) => {
    const { open, saved, time } = await play();
    const hunt = await open(lettersOf(0, 1));
    await time.advance(2500);
    expect(hunt.isAnimationsPlaying()).toBe(true);
    hunt[paint](0);
    expect(saved()).toMatchObject({ objectStates: [2, 0, 0, 0], isWordFtueShown: true });
  },
);

test('whoever leaves the hunt hears no more of it, however the app has opened it', async () => {
  const { apps, controller, navigation, sounds, tell, time } = await play();
  const load = vi.spyOn(sounds, 'loadEffect');
  for (const open of [() => tell('open', { info: '{}' }), () => apps.handleRouting('letterhunt')]) {
    open();
    load.mockClear();
    controller.playSound('object_reveal.mp3');
    await time.advance(100);
    const effect = await load.mock.results[0]?.value;
    expect(effect.volume).toBe(1);
    navigation.back();
    await time.advance(300);
    expect(effect.volume).toBe(0);
  }
});

test('letters are kept as soon as the app has handed them over, and fly in one by one', async () => {
  const { controller, files, open, saved, sounds, time } = await play();
  const screen = await open(lettersOf(1), [{ wordIndex: 0, letterIndex: 2 }]);
  expect(saved().letterStates.slice(0, 2)).toEqual([
    [0, 0, 3],
    [1, 1, 1],
  ]);
  expect(controller.getLetterState({ wordIndex: 1, letterIndex: 2 })).toBe(0);
  await time.advance(1700);
  expect(controller.getLetterState({ wordIndex: 1, letterIndex: 0 })).toBe(1);
  expect(controller.getLetterState({ wordIndex: 1, letterIndex: 2 })).toBe(0);
  screen.dispose();

  // The player was killed in between.
  const next = await play({ files });
  await next.open();
  await next.time.advance(500);
  expect(next.controller.getReadyToRevealObjectIndices()).toEqual([1]);
  expect(next.saved().letterStates[0]).toEqual([0, 0, 2]);
  expect(sounds.played.length).toBeGreaterThan(0);
});

test.each([
  ['with an end that passes meanwhile', 20],
  ['without an end', -1],
])('a whole scene is won when its reward was seen, %s', async (_, end) => {
  const { controller, navigation, open, said, tell, time } = await play();
  tell('config', { eventEndTimestamp: end < 0 ? -1 : Math.floor(time.epoch() / 1000) + end });
  const screen = await open(lettersOf(0, 1, 2, 3));
  await time.advance(6000);
  screen.unlockAll();
  await time.advance(5000);
  expect(controller.isEligibleForUnlockAll()).toBe(2);
  screen.unlockAll();
  await time.advance(5000);
  screen.closeLetterHuntScene();
  expect(controller.isEventEndState()).toBe(false);
  await time.advance(5000);
  expect(controller.isEventSuccessState()).toBe(true);
  expect(said.at(-1)).toEqual({
    a: 'objectRevealed',
    objectIndex: 3,
    objectsRevealedInStageCount: 2,
    objectsRevealedInSceneCount: 4,
  });
  screen.closeLetterHuntScene();
  expect(navigation.current()?.view).not.toBe('LetterHuntApp');
});

test('a hunt fails only when its time is over, and leaves the next one nothing but what the player has learnt', async () => {
  const { controller, init, open, saved, tell, time } = await play();
  const screen = await open(lettersOf(0));
  await time.advance(4000);
  controller.endFtue('isWordFtueShown');
  screen.dispose();
  time.setEpoch(time.epoch() + (DAY + 5) * 1000);
  await time.advance(1000);
  expect(controller.isEventFailureState()).toBe(true);

  tell('expire');
  init();
  await time.advance(100);
  await open();
  expect(saved()).toMatchObject({ objectStates: [0, 0, 0, 0], showEndState: 0, isWordFtueShown: true });
});

test('the app hears that the hunt is ready only when it is, however often it asks', async () => {
  const { init, said, tell, time } = await play();
  const ready = { a: 'initComplete', gameName: 'LetterHunt' };
  expect(said).toEqual([ready]);
  tell('expire');
  tell('open', { info: '{}' });
  init();
  init();
  expect(said).toEqual([ready]);
  await time.advance(100);
  expect(said).toEqual([ready, ready, ready]);
});

test('an error page is no sound: the app hears of the files when all are there', async () => {
  const { said, tell, time } = await play();
  const { large } = await import('../../../../platform/files.ts');
  const sound = '/LetterHunt/new_stage.mp3';
  await large.remove(sound);
  const network = globalThis.fetch;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) =>
    url.endsWith('new_stage.mp3') ? new Response('Not here', { status: 404 }) : network(url, init),
  );
  tell('download_assets');
  await time.advance(100);
  expect([large.get(sound), said.length]).toEqual([undefined, 1]);

  vi.stubGlobal('fetch', network);
  tell('download_assets');
  await time.advance(100);
  expect(large.get(sound)?.size).toBeGreaterThan(1000);
  expect(said[1]).toEqual({ a: 'assetsDownloaded' });
});
