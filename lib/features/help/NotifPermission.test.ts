import { expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

/** How a start of the game on Android goes. */
async function start({ answer, ...options }: Parameters<typeof startGame>[0] & { answer?: () => unknown } = {}) {
  const host = answer && {
    QVNotifPermAndroid: ({ a }: Record<string, unknown>) => a === 'requestNotifPermissionPopup' && answer(),
  };
  const game = await startGame({ host, ...options });
  const questions = () => game.host.calls.filter(({ args }) => Object(args).a === 'requestNotifPermissionPopup').length;
  const isOpen = () => game.LoadingScreen.loadingInterruptionFinished.value;
  return { ...game, questions, isOpen };
}

async function main({ Settings }: Awaited<ReturnType<typeof start>>): Promise<void> {
  await (await import('../../main.ts')).main(Settings.get());
}

test('the loading bar waits for the answer to the question, which comes once', async () => {
  const game = await start({ answer: () => 'true' });
  await main(game);
  await game.time.advance(20_000);
  expect([game.questions(), game.isOpen()]).toEqual([1, false]);
  game.host.send({ route: 'notifPermission', action: 'callBackOnRequestPermissionResult', permStatus: '1' });
  await game.time.advance(0);
  expect(game.isOpen()).toBe(true);
  const next = await start({ files: game.files, server: game.server });
  await main(next);
  await next.time.advance(1000);
  expect([next.questions(), next.isOpen()]).toEqual([0, true]);
});

test.each([
  ['shows nothing', () => 'false', 0],
  ['fails', () => Promise.reject(new Error('no activity')), 0],
  ['never tells the answer', () => 'true', 60_000],
  ['never answers', () => new Promise(() => {}), 60_000],
])('the game opens although the app %s', async (_, answer, patience) => {
  const game = await start({ answer });
  await main(game);
  await game.time.advance(patience);
  expect([game.questions(), game.isOpen()]).toEqual([1, true]);
});

/** A new player on an iPhone, whose app can ask only this. Without `questions`, it asks what there is to ask. */
async function startOnIphone(questions?: Record<string, () => unknown>) {
  const host = questions && {
    qvutil: { isEligibleForAttFramework: () => 'true', ...questions },
    gameSpecific: questions,
  };
  const game = await start({ settings: { platform: 'ios' }, host });
  const asked = () =>
    game.host.calls.flatMap(({ args }) => `${Object(args).a}`.match(/^request(ATT|Notif)Permission$/)?.[1] ?? []);
  await main(game);
  return { ...game, asked };
}

test('a new player on an iPhone is asked two things before the first puzzle, each when the last is answered', async () => {
  const { asked, isOpen, time } = await startOnIphone();
  await time.advance(0);
  expect([asked(), isOpen()]).toEqual([['ATT', 'Notif'], true]);
});

test('nobody waits for questions that the app on an iPhone does not know', async () => {
  const { isOpen, time } = await startOnIphone({});
  await time.advance(0);
  expect(isOpen()).toBe(true);
});

test('whoever thinks long about being tracked plays meanwhile, and is asked the rest afterwards', async () => {
  const { asked, host, isOpen, time } = await startOnIphone({
    requestATTPermission: () => new Promise(() => {}),
    requestNotifPermission: () => undefined,
  });
  await time.advance(59_000);
  expect([asked(), isOpen()]).toEqual([['ATT'], false]);
  await time.advance(2000);
  expect([asked(), isOpen()]).toEqual([['ATT'], true]);
  await time.advance(60_000);
  host.send({ route: 'native', action: 'attFramework', status: 3 });
  await time.advance(0);
  expect(asked()).toEqual(['ATT', 'Notif']);
});

test('the question comes back after so many days of play, so many times', async () => {
  const game = await start({ answer: () => 'true' });
  const { NotifPermission, time } = game;
  const statusCB = vi.fn();
  NotifPermission.init({ trackingCB: () => {}, fetchRuntime: () => '3:2', statusCB });
  const shownOn: number[] = [];
  for (let day = 0; day < 14; day++) {
    await NotifPermission.updateDataOnDayChange();
    const before = game.questions();
    await NotifPermission.checkAndShowNativeNotifPopup();
    await time.advance(1000);
    if (game.questions() > before) shownOn.push(day);
  }
  expect(shownOn).toEqual([0, 4]);
});

test.each([
  ['12', false],
  ['8.1.0', false],
  ['13', true],
])('on Android %s', async (version, isAsked) => {
  const { NotifPermission, host } = await start();
  host.facts.getOsVersion = version;
  NotifPermission.init({ trackingCB: () => {}, fetchRuntime: () => 'nonsense', statusCB: () => {} });
  expect(await NotifPermission.elgbForNotifPerm()).toBe(isAsked);
});
