import { signal } from '@preact/signals';
import { expect, test, vi } from 'vitest';
import { startGame } from '../../../../testing/startGame.ts';

/* No picture ever comes, and the game opens all the same. */
vi.mock('../../../../../platform/remoteImage.ts', () => ({ addressOf: () => signal('') }));

const FILE = '/flutter-VirezOdaruvData.json';
const played = { [FILE]: '{"curPuzzle":3,"highScore":0}' };
const nobody = () => null;

/** A phone on which the app has the game ready, with ten seconds for each word. */
async function play(options: Parameters<typeof startGame>[0] = { files: played }) {
  const said: unknown[] = [];
  const host = { VirezOdaruv: (message: object) => void said.push(message), QVContent: () => undefined };
  const game = await startGame({ run: true, host, ...options });
  const [rules, exit, result] = ['SpellingRules', 'ExitConfirmPopUp', 'SpellingResult'].map((name) => async () => ({
    [name]: nobody,
  }));
  game.navigation.setViews({
    VirezOdaruvApp: async () => ({ VirezOdaruvApp: nobody }),
    SpellingRules: rules,
    ExitConfirmPopUp: exit,
    SpellingResult: result,
  });
  const { spelling } = await import('../Quiz.ts');
  const { VirezOdaruvHomeState } = await import('./VirezOdaruvHomeState.ts');
  const tell = (action: string, more = {}) => game.host.send({ route: 'VirezOdaruv', action, ...more });
  tell('open');
  game.host.send({ route: 'QVContent', action: 'init', guess_right_word: 1 });
  await game.time.advance(100);
  tell('init');
  tell('config', { eventTime: 10 });
  await game.time.advance(4000);
  return {
    ...game,
    said,
    popups: () => game.BasePopup.openPopups.value,
    saved: () => JSON.parse(game.files.readText(FILE) ?? '{}'),
    async open() {
      tell('open');
      await game.time.advance(0);
      const screen = new VirezOdaruvHomeState();
      const answer = async (isRight: boolean) => {
        const { puzzle = '', choices = [] } = spelling.puzzle ?? {};
        screen.handleOptionClick(isRight ? puzzle : (choices.find((word) => word !== puzzle) ?? ''));
        await game.time.advance(5000);
      };
      return { screen, answer };
    },
  };
}

test('five right words bring 500 points, with which the next game begins; a mistake takes them all', async () => {
  const { BasePopup, open, popups, saved, time, Util } = await play();
  const first = await open();
  await time.advance(2500);
  for (let i = 0; i < 5; i++) await first.answer(true);
  expect([first.screen.score.value, popups()]).toEqual([500, ['SPELLING_RESULT_POPUP']]);
  expect(saved()).toMatchObject({ curPuzzle: 8, highScore: 500, drawerCurSelectedRow: 5 });
  BasePopup.resetOpenPopups();
  first.screen.dispose();

  const second = await open();
  expect([second.screen.score.value, second.screen.rung.value]).toEqual([500, 5]);
  await time.advance(2500);
  await second.answer(false);
  expect(popups()).toEqual(['SPELLING_RESULT_POPUP']);
  expect(second.screen.choices.value.map(({ look }) => look).toSorted()).toEqual(['open', 'open', 'right', 'wrong']);
  second.screen.dispose();
  expect((await open()).screen.score.value).toBe(0);
  expect(Util.isAppRunning()).toBe(true);
});

test('the time stands still while the player is asked whether to leave, and goes on only for a word that waits', async () => {
  const { navigation, open, popups, time } = await play();
  const { screen, answer } = await open();
  await time.advance(5000);
  expect(screen.secondsLeft.value).toBe(7);
  screen.goBack();
  await time.advance(20_000);
  navigation.back();
  await time.advance(1500);
  expect(screen.secondsLeft.value).toBe(6);

  time.advance(100).then(() => screen.goBack());
  await answer(true);
  navigation.back();
  await time.advance(3000);
  expect([popups(), screen.score.value, screen.secondsLeft.value]).toEqual([[], 100, 7]);
});

test('the time waits for whoever is called away', async () => {
  const files = { [FILE]: '{"curPuzzle":3,"highScore":700,"drawerCurSelectedRow":7}' };
  const { host, open, saved, time } = await play({ files });
  const { screen } = await open();
  await time.advance(5000);
  host.leave();
  await time.advance(60_000);
  host.comeBack();
  await time.advance(1500);
  expect([screen.secondsLeft.value, saved().highScore]).toEqual([6, 700]);
});

test('who finds no word in time begins at the foot again, and has the same word the next time', async () => {
  const { open, popups, saved, time } = await play({ files: { [FILE]: '{"curPuzzle":3,"highScore":700}' } });
  const { screen } = await open();
  expect(screen.score.value).toBe(700);
  await time.advance(12_500);
  expect([screen.feedback.value, popups()]).toEqual(['Oops!', ['SPELLING_RESULT_POPUP']]);
  expect(saved()).toMatchObject({ curPuzzle: 3, highScore: 0, drawerCurSelectedRow: 0 });
});

test('the top of the ladder is won once', async () => {
  const files = { [FILE]: '{"curPuzzle":3,"highScore":2900,"drawerCurSelectedRow":29}' };
  const { open, popups, said, saved, time } = await play({ files });
  const { screen, answer } = await open();
  await time.advance(2500);
  await answer(true);
  expect([screen.score.value, saved().highScore]).toEqual([3000, 0]);
  expect(said).toEqual([{ a: 'initComplete', gameName: 'VirezOdaruv' }, { a: 'ladderComplete' }]);
  await time.advance(4000);
  expect(popups()).toEqual(['SPELLING_RESULT_POPUP']);
});

test.each([
  {
    what: 'a fifth right answer',
    before: { highScore: 0 },
    answers: [true, true, true, true, true],
    score: 500,
    rung: 5,
  },
  { what: 'a mistake', before: { highScore: 700, drawerCurSelectedRow: 7 }, answers: [true, false], score: 0, rung: 0 },
  { what: 'the last rung', before: { highScore: 2900, drawerCurSelectedRow: 29 }, answers: [true], score: 0, rung: 0 },
])('$what counts although the player is gone before it is shown', async ({ before, answers, score, rung, what }) => {
  const { open, said, saved, time } = await play({ files: { [FILE]: JSON.stringify({ curPuzzle: 3, ...before }) } });
  const { screen, answer } = await open();
  await time.advance(2500);
  for (const isRight of answers.slice(0, -1)) await answer(isRight);
  answer(answers.at(-1) ?? false);
  const kept = { curPuzzle: 3 + answers.length, highScore: score, drawerCurSelectedRow: rung };
  const hasGift = what === 'the last rung';
  expect([saved(), said.slice(1)]).toMatchObject([kept, hasGift ? [{ a: 'ladderComplete' }] : []]);
  screen.dispose();
  await time.advance(10_000);
  expect([saved(), said.slice(1)]).toMatchObject([kept, hasGift ? [{ a: 'ladderComplete' }] : []]);
});

test('a new player reads the rules once, and the game begins after them', async () => {
  const { BasePopup, navigation, open, popups, time } = await play({});
  const { screen } = await open();
  await time.advance(8000);
  expect([popups(), screen.isBoardShown.value]).toEqual([['SPELLING_RULES_POPUP'], false]);
  navigation.back();
  await time.advance(200);
  expect(screen.isBoardShown.value).toBe(true);
  await time.advance(2000);
  expect(screen.secondsLeft.value).toBe(10);
  screen.dispose();
  BasePopup.resetOpenPopups();

  await open();
  await time.advance(2500);
  expect(popups()).toEqual([]);
});
