import { expect, test } from 'vitest';
import { TestDisk } from '../../platform/testing/disk.ts';
import { QuestServers } from '../testing/QuestServers.ts';
import { startQuests } from '../testing/startQuests.ts';

const DAY = 86_400;
const now = '2026-03-02T10:00';
const cameDaysAgo = (days: number) => ({ userCreated: Date.parse(now) / 1000 - days * DAY });

test.each([
  ['0-3:1;4-7:1.5;8-i:4', 2, '1 0/1'],
  ['0-3:1;4-7:5;8-i:4', 5, '1 0/5'],
  ['0-3:1;4-7:5;8-i:4', 30, '1 0/4'],
  ['0-3:1;4-i:0', 30, undefined],
])('"%s" asks players of day %i for %s', async (cr, days, seen) => {
  const phone = await startQuests({
    quests: { d1: { qt: 'dailyWords', dq: true, cr } },
    types: { dailyWords: 'dailyQuest' },
    counted: { dailyWords: 0 },
    game: cameDaysAgo(days),
    now,
  });
  expect(phone.look().d1).toBe(seen);
});

test.each([
  { re: 0.37, coins: 35 },
  { re: 0.01, coins: 5 },
  { re: 0.45, init: { payoutRoundOff: 10 }, coins: 50 },
  { re: 0.45, told: 0, coins: 0 },
  { re: 0.45, told: '40', coins: 40 },
  { re: 0.45, game: { coins: 24_990 }, init: { maxCoins: 25_000 }, coins: 0, status: '2 0/0' },
])('pays $coins coins for $re dollars', async ({ re, init, game, told, coins, status }) => {
  const phone = await startQuests({
    quests: { b1: { qt: 'buy', re } },
    types: { buy: 'singleAction' },
    game: { dollarOverride: 100, ...game },
    init,
  });
  const before = phone.game.coins;
  const questRewardOverrides = told === undefined ? {} : { buy: told };
  phone.tell('incQuestProgress', { questType: 'buy', questRewardOverrides });
  await phone.claim('b1');
  expect(phone.game.coins - before).toBe(coins);
  expect(phone.look().b1).toBe(status);
});

test('whoever pays goes on where the others do, unless they have begun something', async () => {
  const step = { qt: 'act', pa: '3' };
  const phone = await startQuests({
    quests: {
      n1: { ...step, pf: 0, bt: 'Steps non payer' },
      n2: { ...step, pf: 0, bt: 'Steps non payer' },
      p1: { ...step, pf: 1, bt: 'steps payer ' },
      p2: { ...step, pf: 1, bt: 'steps payer ' },
    },
    types: { act: 'multiAction' },
  });
  const act = (count: number) =>
    phone.tell('incQuestProgressBatched', { batchedData: { nonConditional: { act: count } } });
  expect(phone.look()).toEqual({ n1: '1 0/3' });
  act(3);
  await phone.claim('n1');
  act(1);
  phone.game.isPayer = true;
  expect(phone.look()).toEqual({ n2: '1 1/3' });
  act(2);
  await phone.claim('n2');
  // The second step of those who pay is done with it.
  expect(phone.look()).toEqual({});
});

test('a bucket goes on to its next quest when the player has seen one often enough', async () => {
  const quests = { a1: { qt: 'act', bt: 'mix' }, a2: { qt: 'act', bt: 'mix' } };
  const servers = new QuestServers(quests, { act: 'singleAction' });
  servers.content['/misc_web_server/configs/staging/runtimes/quests/current/config.json'] = '{"r":"qr,mix-3-9-9-1"}';
  const phone = await startQuests({ servers });
  phone.route({ controller: 'experiments', action: 'update', experimentsInfo: { VEXOquestRotation: 1 } });
  const watch = (times: number) => {
    for (let i = 0; i < times; i++) phone.tell('handleQuestCenterView');
    return Object.keys(phone.look());
  };
  expect(watch(2)).toEqual(['a1']);
  expect(watch(1)).toEqual(['a1']);
  await phone.sleepUntil('2026-03-02T11:30');
  expect(watch(0)).toEqual(['a2']);
});

test('tells of the last milestone that was passed, and only once', async () => {
  const phone = await startQuests({
    quests: { m1: { qt: 'act', pa: '8' } },
    types: { act: 'multiAction' },
    init: { milestones: [25, 50, 75] },
  });
  for (const count of [1, 4, 1])
    phone.tell('incQuestProgressBatched', { batchedData: { nonConditional: { act: count } } });
  expect(phone.hear('showMilestone').map(({ milestone }) => milestone)).toEqual([50, 75]);
});

test('describes quests of the day with their target, and as the game wants it', async () => {
  const phone = await startQuests({
    quests: {
      d1: { qt: 'dailyWords', d: 'Find %value% words', dq: true, cr: '0-i:1' },
      d2: { qt: 'dailyPuzzles', d: 'Solve %value% puzzles', dq: true, cr: '0-i:3' },
    },
    types: {
      dailyWords: { processingType: 'dailyQuest', dqList: ['words', 'word'] },
      dailyPuzzles: { processingType: 'dailyQuest', dqList: ['puzzles', 'puzzle'] },
    },
    counted: { dailyWords: 0, dailyPuzzles: 0 },
  });
  const texts = () =>
    phone.Quests.getSortedQuestList().map(({ config }) => phone.Quests.getAppropriateDescription(config));
  expect(texts()).toEqual(['Find 1 word', 'Solve 3 puzzles']);
  const questOverridesData = { d2: { description: 'Solve some', targetOverride: 2, questProgress: 1 } };
  phone.tell('updateDQOptimisationData', { questOverridesData });
  expect(texts()).toEqual(['Find 1 word', 'Solve some']);
  expect(phone.look().d2).toBe('1 1/2');
});

test('a quest for another game names a friend who plays it, each in turn', async () => {
  const friends = ['Ann Lee', 'Bo'].map((Name, i) => ({ RefId: `r${i}`, Fbid: `f${i}`, Name }));
  const phone = await startQuests({
    quests: { g41: { qt: 'installGame', cg: 1, gh: 41, gs: [27] } },
    types: { installGame: 'installGame' },
    game: { fbConnected: true, fbAccessToken: 'a&b' },
    init: { adId: 'a'.repeat(32) },
    disk: new TestDisk({ '/flutter-friends.json': JSON.stringify(friends) }),
  });
  phone.route({ controller: 'experiments', action: 'update', experimentsInfo: { questInvite: 2 } });
  const read = () => {
    const [shown] = phone.Quests.getSortedQuestList();
    return [shown?.socialDescription, shown?.socialIcon];
  };
  const [text, icon] = read();
  expect(['Ann', 'Bo'].map((name) => `${name} is playing Greenhouse Crossword`)).toContain(text);
  expect(icon).toMatch(/\/f[01]\/picture\?.*&access_token=a%26b$/);
  expect(read()[0]).toBe(text);
  await phone.sleepUntil('2026-03-03T11:00');
  expect(read()[0]).not.toBe(text);
});

test('where nobody has friends who play, somebody made up does, if the servers want it so', async () => {
  const servers = new QuestServers(
    { g41: { qt: 'installGame', cg: 1, gh: 41, gs: [27] } },
    { installGame: 'installGame' },
  );
  servers.content['/misc_web_server/configs/staging/runtimes/quests/current/config.json'] = '{"r":"psr,7:0:3"}';
  servers.content['/assets/vexo/botsData.json'] = '[{"refId":"7","name":"Mateo"}]';
  const phone = await startQuests({ servers, init: { adId: 'a'.repeat(32) } });
  phone.route({ controller: 'experiments', action: 'update', experimentsInfo: { VEXOpseudoquestInvite: 2 } });
  const [shown] = phone.Quests.getSortedQuestList();
  expect(shown?.socialDescription).toBe('Mateo is playing Greenhouse Crossword');
  expect(shown?.socialIcon).toMatch('friendly_7.jpg');
});

test('German players read quests in German, also when the servers are gone', async () => {
  const servers = new QuestServers({ b1: { qt: 'buy', d: 'Buy anything' } }, { buy: 'singleAction' });
  const path = '/qv_core_web/vexo/staging/27/questConfig_de.json';
  servers.content[path] = JSON.stringify({ version: 1, language: 'de', questConfig: { b1: { d: 'Kaufe etwas' } } });
  const read = async (disk?: TestDisk) => {
    const phone = await startQuests({ servers, disk, init: { language: 'de' } });
    const [shown] = phone.Quests.getSortedQuestList();
    return { disk: phone.disk, text: shown?.getQuestDescription() };
  };
  const { disk, text } = await read();
  expect(text).toMatch(/^Kaufe etwas/);
  delete servers.content[path];
  expect((await read(disk)).text).toMatch(/^Kaufe etwas/);
});

test('a quest that leads to a page is done when the player follows it', async () => {
  const phone = await startQuests({
    quests: { r1: { qt: 'follow', pa: 'https%3A%2F%2Fgame.test%2Fnews' } },
    types: { follow: 'singleActionRedirect' },
  });
  phone.tell('handleQuestClickAction', { questId: 'r1' });
  expect(phone.calls).toContainEqual(['launchUrl', { url: 'https://game.test/news', isInside: false }]);
  expect(phone.look()).toEqual({ r1: '2 0/0' });
});
