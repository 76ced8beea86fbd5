import { expect, test } from 'vitest';
import type { Section } from '../../platform/record.ts';
import { Refusal } from '../../server/index.ts';
import { startQuests } from '../testing/startQuests.ts';

const ME = '11111111-2222-4333-8444-555555555555';
const app = 'com.example.owlquiz';
/** Another game pays for this one, too: `h1` is offered there. */
const world = {
  quests: {
    g1: { qt: 'installGame', cg: 1, gh: 47, gs: [27], pa: `${app}:::1000000047:${app}` },
    h1: { qt: 'installGame', cg: 1, gh: 27, gs: [47], pa: 'game.wordsearch:::1000000027:game.wordsearch' },
  },
  types: { installGame: 'installGame' },
  init: { adId: ME, xpromoId: ME, nativeAdId: ME },
};

test('a game that was installed for a quest is paid once it has run', async () => {
  const phone = await startQuests(world);
  const hearFromOthers = (crossGameProgress: string) =>
    phone.tell('processSharedData', { params: JSON.stringify({ crossGameProgress, allGamesData: '' }) });
  const saidTo = (wanted: string) => phone.calls.flatMap(([method, args]) => (method === wanted ? [args] : []));
  const games = () => phone.hear('updateEligibleGames').at(-1);
  // This game was installed for a quest of that one, too.
  hearFromOthers('h1~1^');
  expect(phone.look()).toEqual({ g1: '0 0/0' });
  expect(games()).toMatchObject({ eligibleGames: '[47]', completedGames: '[27]' });
  phone.tell('handleQuestClickAction', { questId: 'g1' });
  expect(phone.look()).toEqual({ g1: '1 0/0' });
  expect(saidTo('launchUrl')).toEqual([{ url: `market://details?id=${app}`, isInside: false }]);
  expect(saidTo('shareDataBetweenGames').at(-1)).toMatchObject({
    crossGameProgress: expect.stringMatching(/h1~2~1000000027\^.*g1~1~27\^/),
    allGamesData: expect.stringMatching(/^27:/),
  });

  // The other game runs, and settles what it finds begun.
  hearFromOthers('g1~4^');
  expect(phone.look()).toEqual({ g1: '2 0/0' });
  expect(games()).toMatchObject({ eligibleGames: '[]', completedGames: '[47,27]' });
  expect(phone.hear('showQuestAnim')).toMatchObject([{ questId: 'g1' }]);
  await phone.claim('g1');
  await phone.claim('g1');
  hearFromOthers('g1~2^');
  expect(phone.game.coins).toBe(25);
  expect(phone.look()).toEqual({});
});

test('a new player whose clock is behind the servers’ waits only for quests that others wait for, too', async () => {
  const now = '2026-03-02T10:00';
  const phone = await startQuests({
    ...world,
    quests: { ...world.quests, buy: { qt: 'buy' }, later: { qt: 'buy', ea: 7 } },
    types: { ...world.types, buy: 'singleAction' },
    game: { userCreated: Date.parse(now) / 1000 + 5 * 3600 },
    now,
  });
  expect(Object.keys(phone.look())).toEqual(['g1', 'buy']);
});

test('quests that stand for the same game are one: a tap on it, and its coins, count for all', async () => {
  const { g1 } = world.quests;
  const phone = await startQuests({ ...world, quests: { g1: { ...g1, r: 'g2:gone' }, g2: g1 } });
  expect(phone.look()).toEqual({ g1: '0 0/0' });
  phone.tell('handleQuestClickAction', { questId: 'g1' });
  phone.tell('updateRelatedQuestsStatus', { relatedQuests: ['g1'], questStatus: 2 });
  expect(phone.look()).toEqual({ g1: '2 0/0' });
  await phone.claim('g1');
  await phone.claim('g2');
  expect(phone.look()).toEqual({});
  expect(phone.game.coins).toBe(25);
});

test('a quest that a notification has promised more for pays that once', async () => {
  const heard: unknown[] = [];
  const listen = { callback: ({ xpromoNotifParams }: Section) => heard.push(JSON.parse(`${xpromoNotifParams}`)) };
  const featureCallbacks = { xpromoNotifs: { checkAndSetXpromoNotifs: listen, rewardGrant: listen } };
  const phone = await startQuests({ ...world, init: { ...world.init, featureCallbacks, xpromoNotifsMultiplier: 2 } });
  phone.tell('handleQuestClickAction', { questId: 'g1' });
  phone.tell('saveProgress', { xpromoNotifsData: { questForRedirection: 'g1' } });
  phone.Quests.updateCrossGameQuestStatus('g1', 2);
  await phone.claim('g1');
  expect(phone.game.coins).toBe(50);
  expect(heard).toEqual([{ gameId: '47', questId: 'g1' }, { cashReward: 50 }]);
  expect(phone.state.init.xpromoNotifMultiplier).toBe(1);
});

test.each([
  { mine: '', theirs: 'g1~2', kept: 4, because: 'it was done before the player came here', isNew: true },
  { mine: '', theirs: 'g1~2', kept: 2, because: 'another device has started it' },
  { mine: '', theirs: 'h1~1', kept: 2, because: 'this game runs' },
  { mine: 'g1~1', theirs: 'g1~4', kept: 2, because: 'the other game has run since' },
  { mine: 'g1~1', theirs: 'g1~0', kept: 1, because: 'it was started here' },
  { mine: 'g1~2', theirs: 'g1~1', kept: 2, because: 'what is done stays so' },
  { mine: 'g1~2', theirs: 'g1~3', kept: 3, because: 'it was paid elsewhere' },
  { mine: 'g1~3', theirs: 'g1~2', kept: 3, because: 'it was paid here' },
])('$mine and $theirs give $kept: $because', async ({ mine, theirs, kept, isNew = false }) => {
  const { Quests, state } = await startQuests(world);
  const { player } = state;
  if (!player) return expect.fail('There is no player');
  player.crossGameProgress = Quests.decodeGameProgress(`${mine}^`);
  player.firstSyncHasHappened = isNew ? 0 : 1;
  const q = Quests.getEncodedProgress(Quests.decodeGameProgress(`${theirs}^`), true);
  Quests.mergeCrossGameProgress(JSON.stringify({ l: 5, q }));
  expect(player.crossGameProgress.get(theirs.slice(0, 2))?.status).toBe(kept);
});

test('what the servers have refused reaches them with the next sync', async () => {
  const phone = await startQuests(world);
  const { deliver } = phone.servers;
  phone.servers.deliver = async () => new Refusal();
  phone.tell('handleQuestClickAction', { questId: 'g1' });
  await phone.time.advance(1000);
  phone.servers.deliver = deliver;
  await phone.time.advance(60_000);
  const again = await startQuests({ ...world, servers: phone.servers });
  expect(again.look()).toEqual({ g1: '1 0/0' });
});

test('the games of a device agree on the id of the one that was there first', async () => {
  const ids = ['a', 'b', 'c'].map((letter) => letter.repeat(32));
  const tell = (place: number, came: number, level: number) =>
    `${41 + place}:ann:1:${came}:0:${level}:${ids[place]}:0:0:0_`;
  const phone = await startQuests({ ...world, init: {} });
  expect(phone.Quests.allowCrossGameCalls()).toBe(false);
  phone.Quests.setAllGamesData(tell(0, 2000, 9) + tell(1, 1000, 5) + tell(2, 1000, 5));
  phone.Quests.setAllGamesData(tell(2, 500, 4));
  expect(phone.Quests.getOptimizedAdvertiserId()).toBe(ids[1]);
  expect(phone.Quests.encodeAllGameData()).toContain(`43:ann:1:500:0:5:${ids[2]}`);
});

test('whoever advertises hears of each view, and of the first one of a day as a click', async () => {
  const phone = await startQuests(world);
  phone.tell('handleQuestCenterView');
  phone.tell('handleQuestCenterView');
  const told = phone.asked.filter((path) => path.startsWith('/attribution'));
  const view = '/attribution/impression/owls470';
  expect(told).toEqual(['/attribution/owls470', view, view]);
});

test('what is advertised in India is counted there', async () => {
  const phone = await startQuests({ ...world, init: { ...world.init, country: 'IN' } });
  const { attributionUrls: urls } = phone.settings;
  Object.assign(urls, { india: { ...urls.india, impressions: `${urls.india.impressions}/india` } });
  phone.tell('handleQuestCenterView');
  expect(phone.asked).toContain('/attribution/india/impression/owls470');
});

test('a game that is there opens by itself, on iPhones the App Store has the others, and quick taps open one page', async () => {
  const { Quests, state, calls, time } = await startQuests({ init: { clientId: 1 } });
  const open = () => Quests.redirectToNativeStore(47, '1000000047', app, 'Adwall');
  for (const pause of [400, 400, 200]) {
    open();
    await time.advance(pause);
  }
  state.installedApps = [47];
  open();
  expect(calls.filter(([method]) => method.startsWith('launch'))).toEqual([
    ['launchUrl', { url: 'itms-apps://game.test/app/id1000000047', isInside: false }],
    ['launchAnotherApp', { bundleId: app }],
  ]);
});
