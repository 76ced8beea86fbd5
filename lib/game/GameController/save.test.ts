import { expect, test, vi } from 'vitest';
import type { TestDisk } from '../../../platform/testing/disk.ts';
import { type Game, startGame } from '../../testing/startGame.ts';

const SAVE = '/flutter-WordSearchData.json';

/** Older versions and the support read these. */
const keys =
  'cp p ct sn it advid lat ll cl pd ws clws whu twha bwf fw fwld hwf whdp lc bwfl bwcl bwcp pgc ppa oods gs ge ra ' +
  'cpf ipfp rfp nhfp bhfp whfp whdfp w2efp bwfp sw2eb srb snhb sbhb swhb sbwb music sound pdou pt pcs hcjn cgd ptr mpp ' +
  'appd taf ldfv dr uxn vexo dc ads dt ru aies sc un pic ui na pf pct tbt es ld hwd rr lcns w2eo npg fo sd fd dd gf dcs ' +
  'wrd pfd cv hnd li dl sld';

const saveIn = (files: TestDisk) => JSON.parse(files.readText(SAVE) ?? '');

function change(files: TestDisk, path: string, to: (text: string) => string): void {
  files.save(path, { data: to(files.readText(path) ?? ''), modified: 0 });
}

/** A player in the middle of the journey, who has just turned to something else. */
async function playAndLeave(): Promise<Game> {
  const game = await startGame({ run: true });
  const { GameController, QVServerTime } = game;
  GameController.puzzleData.currentPuzzle = 40;
  GameController.setUserName('Ada');
  QVServerTime.useClientTimeForTesting.value = true;
  game.host.leave();
  return game;
}

test('a new player begins with the first puzzle, 200 coins and a face', async () => {
  const { files, GameEconomy } = await startGame({ run: true });
  const save = saveIn(files);
  expect(Object.keys(save)).toEqual(keys.split(' '));
  expect(save).toMatchObject({ cp: 1, fo: true, bwf: [], pic: expect.stringMatching(/^profile_image_[1-4]\.png$/) });
  expect(GameEconomy.cash.value).toBe(200);
});

test('a game goes on where it was left', async () => {
  const { files } = await playAndLeave();
  const { GameController, QVServerTime } = await startGame({ files, run: true });
  expect(GameController.puzzleData.currentPuzzle).toBe(40);
  expect(GameController.getUserName()).toBe('Ada');
  expect(QVServerTime.useClientTimeForTesting.value).toBe(true);
});

test.each([
  ['cut off', (text: string) => text.slice(0, text.length / 2)],
  ['empty', () => ''],
  ['of another kind', (text: string) => text.replace('"cp":40', '"cp":"forty"')],
  ['at an impossible level', (text: string) => text.replace('"cp":40', '"cp":0')],
])('a save that is %s is replaced by the copy, and kept', async (_, damage) => {
  const { files } = await playAndLeave();
  change(files, SAVE, damage);
  const damaged = files.readText(SAVE);
  const game = await startGame({ files, run: true });
  expect(saveIn(game.files)).toMatchObject({ cp: 40, un: 'Ada' });
  expect(game.files.readText('/flutter-damaged-WordSearchData.json') ?? '').toBe(damaged);
});

test('only when nothing can be read a new game begins', async () => {
  const { files } = await playAndLeave();
  change(files, SAVE, (text) => text.slice(1));
  change(files, 'preferences/gameData', (text) => text.slice(1));
  const { GameController, files: after } = await startGame({ files, run: true, now: '2026-03-05T10:00' });
  expect(GameController.puzzleData).toMatchObject({
    currentPuzzle: 1,
    isEligibleForFirstPuzzleFtueOpts: true,
    installTime: new Date('2026-03-05T10:00').getTime() / 1000,
  });
  expect(after.readText('/flutter-damaged-WordSearchData.json')).toContain('"un":"Ada"');
});

test.each([['"dd":{"stc":7}'], ['"dd":"lost"']])('a broken section costs only what it holds: %s', async (broken) => {
  const { files } = await playAndLeave();
  change(files, SAVE, (text) => text.replace('"dd":{"stc":true}', broken));
  const game = await startGame({ files, run: true });
  expect(saveIn(game.files)).toMatchObject({ cp: 40, un: 'Ada', dd: { stc: false } });
  expect(game.files.readText('/flutter-damaged-WordSearchData.json')).toContain(broken);
});

test('one odd value costs no other, in the record or in a section', async () => {
  const { files } = await playAndLeave();
  change(files, SAVE, (text) => {
    const save = JSON.parse(text);
    return JSON.stringify({ ...save, ws: null, ge: { ...save.ge, cash: 350, cashIncrement: null } });
  });
  const { GameController, GameEconomy, files: after } = await startGame({ files, run: true });
  expect(GameController.puzzleData).toMatchObject({ currentPuzzle: 40, username: 'Ada', wisdomScore: 0 });
  expect(GameEconomy.cash.value).toBe(350);
  expect(after.readText('/flutter-damaged-WordSearchData.json')).toContain('"ws":null');
});

test.each([
  ['a lost list', { fwld: 7 }],
  ['a hint without its place', { hwf: { TEA: {} } }],
  ['a puzzle without letters', { cgd: { 40: { c: 1, r: 1, tw: '', p: [], aw: [], aw_pos: [], dl_pos: [] } } }],
  ['an answer that is nowhere', { cgd: { 40: { c: 1, r: 1, tw: '', p: ['T'], aw: ['TEA'], aw_pos: [], dl_pos: [] } } }],
])('%s costs what was found in the puzzle, and no more', async (_, damage) => {
  const { files } = await playAndLeave();
  change(files, SAVE, (text) => JSON.stringify({ ...JSON.parse(text), fw: { TEA: '1' }, ...damage }));
  const { GameController } = await startGame({ files, run: true });
  expect(GameController.puzzleData).toMatchObject({ currentPuzzle: 40, username: 'Ada', foundWords: {} });
  expect(GameController.answerWords.value.length).toBeGreaterThan(1);
});

test('nothing is saved before the game is loaded, and a full device costs no more than one save', async () => {
  const game = await startGame();
  const { GameController } = game;
  expect(await GameController.saveData()).toBe(false);
  expect(game.files.readText(SAVE)).toBeUndefined();

  GameController.init();
  expect(await GameController.saveData()).toBe(true);
  game.files.isFull = true;
  GameController.puzzleData.currentPuzzle = 2;
  expect(await GameController.saveData()).toBe(false);
  expect(saveIn(game.files).cp).toBe(1);
  game.files.isFull = false;
  expect(await GameController.saveData()).toBe(true);
  expect(saveIn(game.files).cp).toBe(2);
});

test.each([
  ['is full', { isFull: true }, 'Please make some room'],
  ['keeps nothing', { isLasting: false }, 'Log in to keep it'],
])('players whose device %s hear of it once', async (_, disk, words) => {
  const { files, core, GameController } = await startGame({ run: true });
  const told: string[] = [];
  core.handOver({ ...core.above, showToaster: (text) => told.push(text) });
  GameController.warnOfLoss();
  Object.assign(files, disk);
  for (let puzzles = 0; puzzles < 2; puzzles++) {
    await GameController.saveData();
    GameController.warnOfLoss();
  }
  expect(told).toEqual([expect.stringContaining(words)]);
});

test('a word whose flight was cut short has arrived at the next start', async () => {
  const { files, GameController } = await playAndLeave();
  GameController.loadPuzzle();
  GameController.puzzleData.bonusWordsFound.push('TEA');
  GameController.saveData();
  const game = await startGame({ files, run: true });
  expect(game.GameController.puzzleData.bonusWordsFoundLevel).toEqual(['TEA']);
});

test('however much changes in a step, the game is written once, as it is then', async () => {
  const { files, GameController, GameEconomy } = await startGame({ run: true });
  const save = vi.spyOn(files, 'save');
  GameEconomy.addCash(7, 'test');
  GameController.setUserName('Ada');
  // Also when a feature asks for a save while it is being saved.
  Object.assign(GameController.puzzleData, { profilePicture: { toJSON: () => void GameController.saveData() } });
  GameController.puzzleData.currentPuzzle = 2;
  await GameController.saveData();
  expect(save.mock.calls.filter(([path]) => path === SAVE)).toHaveLength(1);
  expect(saveIn(files)).toMatchObject({ un: 'Ada', cp: 2, ge: { cash: 207 } });
});
