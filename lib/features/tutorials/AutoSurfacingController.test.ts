import { expect, test, vi } from 'vitest';
import { Owner } from '../../../platform/Owner.ts';
import { type Game, startGame } from '../../testing/startGame.ts';
import { startWithAdverts } from '../adverts/testing/startWithAdverts.ts';

/** The third level of the fourth country, where players are asked for stars. */
const RATED = 48;

interface Options extends NonNullable<Parameters<typeof startGame>[0]> {
  level?: number;
  prepare?: (game: Game) => void;
}

/** A player who knows the game comes from the landing page to a puzzle. */
async function come({ level = 20, prepare, ...options }: Options = {}) {
  const game = await startGame({ ...options, run: true });
  game.GameController.puzzleData.currentPuzzle = level;
  prepare?.(game);
  return { ...game, screen: open(game) };
}

function open({ navigation, GameScreenState }: Game) {
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  return new GameScreenState();
}

const solved = ({ RateUsController }: Game) => {
  RateUsController.canSurfaceRateUsOnPuzzleScreen.value = true;
};

test('what a solved puzzle allows waits until the puzzle is free, and then counts once', async () => {
  const game = await come({ prepare: solved });
  const { BasePopup, RateUsController, time } = game;
  const isAllowed = () => RateUsController.canSurfaceRateUsOnPuzzleScreen.value;
  const popup = BasePopup.show({ name: 'SETTINGS_POPUP', view: 'SettingsPopup' });
  await time.advance(500);
  expect(isAllowed()).toBe(true);
  popup.close();
  await time.advance(199);
  expect(isAllowed()).toBe(true);
  await time.advance(1);
  expect(isAllowed()).toBe(false);
});

test('nothing comes up below an advert, over a swipe, or over the celebration of a purchase', async () => {
  const { GameAds, purchaseOverlay, RateUsController, screen, time } = await come({ prepare: solved });
  const isAllowed = () => RateUsController.canSurfaceRateUsOnPuzzleScreen.value;
  const { swipe } = screen.board.value.letters;
  GameAds.isAdvertOpen.value = true;
  await time.advance(5000);
  swipe.handlers.down({ local: { x: 5, y: 5 }, delta: { x: 0, y: 0 }, isPassed: false });
  GameAds.isAdvertOpen.value = false;
  await time.advance(5000);
  purchaseOverlay.value = Object.assign(new Owner(), { close() {} });
  swipe.handlers.end();
  await time.advance(5000);
  expect(isAllowed()).toBe(true);
  purchaseOverlay.value = undefined;
  await time.advance(200);
  expect(isAllowed()).toBe(false);
});

test('that the phone is full is told when no popup hides it, and once', async () => {
  const { BasePopup, core, files, GameController, time } = await come();
  const told: string[] = [];
  core.handOver({ ...core.above, showToaster: (text) => told.push(text) });
  await time.advance(1000);
  files.isFull = true;
  await GameController.saveData();
  const closePopup = async () => {
    const popup = BasePopup.show({ name: 'SETTINGS_POPUP', view: 'SettingsPopup' });
    await time.advance(1000);
    const before = told.length;
    popup.close();
    await time.advance(1000);
    return [before, told.length];
  };
  expect([await closePopup(), await closePopup()]).toEqual([
    [0, 1],
    [1, 1],
  ]);
});

test('on a slow phone nothing comes up before the advert that comes with the puzzle', async () => {
  const game = await startWithAdverts();
  const { GameAds, goTo, host, RateUsController, time } = game;
  GameAds.puzzlesCompletedSinceLastIntestitial.value = 2;
  await goTo('/OutroScreen');
  solved(game);
  // There is one, and it stays.
  host.answer('mediation', ({ a }) => a !== undefined);
  time.frameTime = 500;
  open(game);
  await time.advance(2000);
  expect(GameAds.isAdvertOpen.value).toBe(true);
  expect(RateUsController.canSurfaceRateUsOnPuzzleScreen.value).toBe(true);
});

test('on a slow phone, too, a new player is asked to accept the policy before the tutorial begins', async () => {
  const prepare = ({ GameController, time }: Game) => {
    GameController.puzzleData.privacyPolicyAccepted = false;
    time.frameTime = 500;
  };
  const { BasePopup, time } = await come({ level: 1, prepare });
  await time.advance(2000);
  expect(BasePopup.openPopups.value).toEqual(['CCPA_PRIVACY_POLICY_POPUP']);
});

test('… and also when something else runs in the place of the game at first', async () => {
  const game = await startGame({ run: true });
  const { BasePopup, FtueController, navigation, time, Util } = game;
  Object.assign(game.GameController.puzzleData, { currentPuzzle: 1, privacyPolicyAccepted: false });
  navigation.setViews({ StoreView: async () => ({ StoreView: () => null }) });
  Util.runApp({ view: 'StoreView' });
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen', isOfGame: true });
  new game.GameScreenState();
  await time.advance(1000);
  expect([BasePopup.openPopups.value, FtueController.showFtueOnScreen.value]).toEqual([[], false]);
  Util.closeApp();
  await time.advance(500);
  expect(BasePopup.openPopups.value).toEqual(['CCPA_PRIVACY_POLICY_POPUP']);
});

test('nor does anything come over the loading bar, behind which the first puzzle is drawn', async () => {
  const game = await startGame({ run: true });
  const { BasePopup, FtueController, navigation, time } = game;
  Object.assign(game.GameController.puzzleData, { currentPuzzle: 1, privacyPolicyAccepted: false });
  let fill = () => {};
  const mayEnter = new Promise<void>((resolve) => {
    fill = resolve;
  });
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen', mayEnter });
  new game.GameScreenState();
  await time.advance(900);
  expect([BasePopup.openPopups.value, FtueController.showFtueOnScreen.value]).toEqual([[], false]);
  fill();
  await time.advance(500);
  expect(BasePopup.openPopups.value).toEqual(['CCPA_PRIVACY_POLICY_POPUP']);
});

test.each([
  { isAsked: true },
  { level: RATED + 1, isAsked: false },
  { level: 28, isAsked: false },
  { was: { lrt: 5, lrb: '99' }, isAsked: false },
  { was: { lrt: 3, lrb: '100' }, isAsked: false },
  { was: { lrt: 3, lrb: '99' }, isAsked: true },
  { was: { dsc: 1, lsc: 1 }, isAsked: false },
  { was: { lsc: 6 }, isAsked: false },
])('after a solved puzzle, a player %j', async (player) => {
  const { level = RATED, was = {}, isAsked } = player;
  const prepare = (game: Game) => game.RateUsController.loadData({ ...was, csr: true });
  const { RateUsController, time } = await come({ level, prepare });
  await time.advance(1000);
  expect(RateUsController.isRateUsDrawerOpen.value).toBe(isAsked);
});

test('a player who goes on at once is not asked for stars elsewhere', async () => {
  const { navigation, RateUsController, time } = await come({ level: RATED, prepare: solved });
  await time.advance(400);
  navigation.push({ name: '/StoreScreen', view: 'StoreScreen' });
  await time.advance(1000);
  expect(RateUsController.isRateUsDrawerOpen.value).toBe(false);
});

test("a booster's wind blows once, as soon as the puzzle has come in or is there again", async () => {
  const blow = ({ GameEconomy }: Game) => GameEconomy.addBoosterHintTime('wind', 600, 'test');
  const { screen, time, navigation, GameController } = await come({ prepare: blow });
  const isBlowing = () => screen.board.value.hints.gust.value !== undefined;
  await time.advance(450);
  expect(isBlowing()).toBe(false);
  await time.advance(200);
  expect(isBlowing()).toBe(true);
  await time.advance(3000);

  GameController.setCurrPuzzleWindHintsVal(true);
  GameController.puzzleData.windHintDummyLetterPos = [];
  navigation.push({ name: '/StoreScreen', view: 'StoreScreen' }).close();
  await time.advance(364);
  expect(isBlowing()).toBe(false);
  await time.advance(1);
  expect(isBlowing()).toBe(true);
});

test.each([
  { day: 3, letters: 0 },
  { day: 4, letters: 1 },
])('a player who comes back on day $day gets $letters letters for a greeting', async ({ day, letters }) => {
  const first = await startGame({ run: true, now: '2026-03-02T10:00' });
  first.host.leave();
  const game = await come({ files: first.files, now: `2026-03-0${day}T10:00` });
  await game.time.advance(500);
  expect(Object.keys(game.GameController.getHintedWords())).toHaveLength(letters);
  game.screen.dispose();
  open(game);
  await game.time.advance(500);
  expect(Object.keys(game.GameController.getHintedWords())).toHaveLength(letters);
});

test('a greeting waits for a hint that plays, and brings its letter', async () => {
  const first = await startGame({ run: true, now: '2026-03-02T10:00' });
  first.host.leave();
  const game = await come({ files: first.files, now: '2026-03-05T10:00' });
  const told = vi.spyOn(game.CustomToasterController, 'showToaster');
  await game.time.advance(100);
  game.HintLogic.normalHintAction(game.screen.board.value.hints);
  await game.time.advance(200);
  expect([Object.keys(game.GameController.getHintedWords()).length, told.mock.calls.length]).toEqual([1, 0]);
  await game.time.advance(5000);
  expect([Object.keys(game.GameController.getHintedWords()).length, told.mock.calls.length]).toEqual([2, 1]);
});

test('the tutorial of a hint comes first after a solved puzzle, and after a popup that was there before it', async () => {
  const prepare = (game: Game) => {
    game.GameController.puzzleData.foundWords = { LAST: '1' };
    game.tournament.state.shouldShowEventEndPopup = true;
  };
  for (const isCovered of [false, true]) {
    const { BasePopup, FtueController, time } = await come({ level: 4, prepare });
    const popup = isCovered && BasePopup.show({ name: 'SETTINGS_POPUP', view: 'SettingsPopup' });
    await time.advance(2000);
    expect(FtueController.showFtueOnScreen.value).toBe(!isCovered);
    if (popup) popup.close();
    await time.advance(500);
    expect([FtueController.showFtueOnScreen.value, FtueController.ftueToBeShown.value]).toEqual([true, 'NH']);
    expect(BasePopup.openPopups.value).toEqual([]);
  }
});

test('the greeting waits for a puzzle that nothing covers', async () => {
  const first = await startGame({ run: true, now: '2026-03-02T10:00' });
  first.host.leave();
  const game = await come({ files: first.files, now: '2026-03-05T10:00', level: RATED, prepare: solved });
  const getLetters = () => Object.keys(game.GameController.getHintedWords()).length;
  await game.time.advance(1000);
  expect([game.RateUsController.isRateUsDrawerOpen.value, getLetters()]).toEqual([true, 0]);
  game.RateUsController.isRateUsDrawerOpen.value = false;
  game.screen.dispose();
  open(game);
  await game.time.advance(500);
  expect(getLetters()).toBe(1);
});

test.each([
  { country: 'US', popups: ['CCPA_PRIVACY_POLICY_POPUP'] },
  { country: 'IN', popups: [] },
])('before all else, also on a slow phone, a new player from $country is asked for $popups', async (player) => {
  const { country, popups } = player;
  const game = await startGame({ run: true, host: { qvutil: ({ a }) => a === 'getCountry' && country } });
  game.GameController.puzzleData.privacyPolicyAccepted = false;
  game.time.frameTime = 500;
  open(game);
  await game.time.advance(200);
  expect(game.BasePopup.openPopups.value).toEqual(popups);
});
