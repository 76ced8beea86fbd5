import { afterEach, expect, test, vi } from 'vitest';
import { Refusal } from '../../server/index.ts';
import { QuestServers } from '../testing/QuestServers.ts';
import { startQuests } from '../testing/startQuests.ts';

afterEach(() => void vi.unstubAllEnvs());

const ofTheDay = {
  quests: { d1: { qt: 'dailyPuzzles', dq: true, cr: '0-i:3' } },
  types: { dailyPuzzles: 'dailyQuest' },
};
const at = (moment: string) => Date.parse(moment) / 1000;
const [before, today] = [at('2026-02-28T09:00'), at('2026-03-02T09:00')];

test('a quest of the day comes on the third day, is paid once, and begins anew at midnight', async () => {
  const phone = await startQuests({
    ...ofTheDay,
    now: '2026-03-02T22:00',
    game: { userCreated: at('2026-03-02T21:00') },
    counted: { dailyPuzzles: 0 },
  });
  expect(phone.look()).toEqual({});
  await phone.sleepUntil('2026-03-03T23:30');
  expect(phone.look()).toEqual({});
  await phone.sleepUntil('2026-03-04T00:00');
  expect(phone.look()).toEqual({ d1: '1 0/3' });
  phone.play({ dailyPuzzles: 4 });
  expect(phone.look()).toEqual({ d1: '2 3/3' });
  expect(phone.hear('updateNotifs').at(-1)).toMatchObject({ completedQuestIds: ['d1'] });
  await phone.claim('d1');
  await phone.claim('d1');
  expect(phone.look()).toEqual({ d1: '3 3/3' });
  expect(phone.game.coins).toBe(25);
  await phone.sleepUntil('2026-03-05T08:00');
  expect(phone.look()).toEqual({ d1: '1 0/3' });
});

test('a quest that is tapped just before midnight is paid, however long the servers take, and then the new day begins', async () => {
  const phone = await startQuests({ ...ofTheDay, now: '2026-03-05T23:59:00', counted: { dailyPuzzles: 0 } });
  phone.play({ dailyPuzzles: 3 });
  await phone.time.advance(38_000);
  const { deliver } = phone.servers;
  const late: (() => void)[] = [];
  phone.servers.deliver = (serve) => new Promise((answer) => late.push(() => answer(serve())));
  phone.tell('claimListOfQuests', { claimList: ['d1'] });
  await phone.time.advance(4000);
  phone.tell('updateAllQuests');
  phone.servers.deliver = deliver;
  for (const answer of late) answer();
  await phone.time.advance(10_000);
  expect(phone.game.coins).toBe(25);
  expect(phone.look()).toEqual({ d1: '1 0/3' });
});

test('travellers have the quests of each day once, whatever the day is where they land', async () => {
  vi.stubEnv('TZ', 'America/New_York');
  const phone = await startQuests({ ...ofTheDay, now: '2026-03-05T20:00', counted: { dailyPuzzles: 0 } });
  const playOn = async (zone: string, moment: string) => {
    vi.stubEnv('TZ', zone);
    await phone.sleepUntil(moment);
    const before = phone.look().d1;
    phone.play({ dailyPuzzles: 3 });
    await phone.claim('d1');
    return before;
  };
  expect(await playOn('America/New_York', '2026-03-05T20:05')).toBe('1 0/3');
  expect(await playOn('Europe/London', '2026-03-06T09:00')).toBe('1 0/3');
  expect(await playOn('America/Los_Angeles', '2026-03-05T23:00')).toBe('3 3/3');
  expect(await playOn('America/Los_Angeles', '2026-03-06T09:00')).toBe('3 3/3');
  expect(await playOn('America/Los_Angeles', '2026-03-07T09:00')).toBe('1 0/3');
  expect(phone.game.coins).toBe(75);
});

test('each month has days of its own', async () => {
  const phone = await startQuests({ ...ofTheDay, now: '2026-03-05T10:00', counted: { dailyPuzzles: 0 } });
  phone.play({ dailyPuzzles: 3 });
  await phone.claim('d1');
  await phone.sleepUntil('2026-04-04T10:00');
  expect(phone.look()).toEqual({ d1: '1 0/3' });
});

test('what the game has counted before midnight is no progress afterwards', async () => {
  const phone = await startQuests({ ...ofTheDay, now: '2026-03-05T23:59:30', counted: { dailyPuzzles: 0 } });
  phone.answers.resetDailyQuests = () => {};
  phone.play({ dailyPuzzles: 2 });
  await phone.time.advance(60_000);
  phone.play({ dailyPuzzles: 1 });
  expect(phone.look()).toEqual({ d1: '1 0/3' });
  phone.counted.dailyPuzzles = 1;
  phone.tell('resetDailyQuestsComplete');
  expect(phone.look()).toEqual({ d1: '1 1/3' });
});

const purchase = { quests: { b1: { qt: 'buy' } }, types: { buy: 'singleAction' } };

test.each([
  { network: ['there'], coins: [25] },
  { network: ['lost', 'there', 'lost', 'there'], coins: [0, 25, 25, 25] },
  { network: ['silent', 'lost', 'failed', 'there'], coins: [0, 0, 25, 25] },
])('a finished quest is paid with the first tap that finds a network: $network', async ({ network, coins }) => {
  const phone = await startQuests(purchase);
  phone.tell('incQuestProgress', { questType: 'buy' });
  const { deliver } = phone.servers;
  const ways: Record<string, typeof deliver> = {
    there: deliver,
    lost: async () => 'lost',
    silent: () => new Promise(() => {}),
    failed: async () => 'failed',
  };
  const paid: number[] = [];
  for (const way of network) {
    phone.servers.deliver = ways[way] ?? deliver;
    // Whoever is impatient taps twice.
    phone.tell('claimListOfQuests', { claimList: ['b1'] });
    await phone.claim('b1');
    await phone.time.advance(5000);
    paid.push(phone.game.coins);
  }
  expect(paid).toEqual(coins);
  expect(phone.shown).toHaveLength(coins.filter((one) => one === 0).length);
});

test('a quest that another device has claimed a moment ago isn’t paid, and nothing is wrong with that', async () => {
  const phone = await startQuests(purchase);
  const tablet = await startQuests({ servers: phone.servers });
  for (const device of [phone, tablet]) {
    device.tell('incQuestProgress', { questType: 'buy' });
    await device.claim('b1');
    await device.time.advance(1000);
  }
  expect([phone.game.coins, tablet.game.coins, tablet.look(), tablet.shown]).toEqual([25, 0, {}, []]);
});

test('the next start shows as claimed what the game knows to be paid in this round', async () => {
  const inTime = { qt: 'levels', pa: '3:24:0:0' };
  const phone = await startQuests({
    quests: {
      ...{ d1: ofTheDay.quests.d1, d2: ofTheDay.quests.d1, b1: { qt: 'buy' }, t1: inTime, t2: inTime },
      g1: { qt: 'installGame', cg: 1, gh: 47, gs: [27] },
      g2: { qt: 'installGame', cg: 1, gh: 46, gs: [27] },
    },
    types: { ...ofTheDay.types, ...purchase.types, levels: 'absoluteProgressionInTime', installGame: 'installGame' },
    counted: { dailyPuzzles: 0, levels: 5 },
    init: {
      adId: 'a'.repeat(32),
      claims: `d1:20260302:1:5;d2:20260301:1:5;b1:0:1:5;t1:${today}:86400:5;t2:${before}:86400:5;g1:0:0:5`,
    },
  });
  expect(phone.look()).toEqual({ d1: '3 3/3', d2: '1 0/3', t2: '1 0/3', g2: '0 0/0' });
});

test('a quest that two devices were paid for comes again when its later time is over, also after a restart', async () => {
  const world = { quests: { t1: { qt: 'levels', pa: '3:24:0:0' } }, types: { levels: 'absoluteProgressionInTime' } };
  const phone = await startQuests({ ...world, counted: { levels: 5 } });
  phone.Quests.mergeInGameProgress(JSON.stringify({ l: 1, q: `t1~3~2~${today + 7200}~3^` }));
  await phone.save();
  const { disk, saved, servers } = phone;
  const init = { claims: `t1:${today}:86400:5` };
  const next = await startQuests({ servers, disk, ...saved, init, now: '2026-03-03T10:30' });
  expect(next.look()).toEqual({});
  await next.sleepUntil('2026-03-03T11:00');
  expect(next.look()).toEqual({ t1: '1 0/3' });
});

test('a claim reaches the other device, also when the servers have refused it at first', async () => {
  const world = { quests: { b1: { qt: 'buy' }, b2: { qt: 'buy' } }, types: { buy: 'singleAction' } };
  const phone = await startQuests(world);
  const tablet = await startQuests({ ...world, servers: phone.servers });
  const { deliver } = phone.servers;
  phone.tell('incQuestProgress', { questType: 'buy' });
  phone.servers.deliver = async () => new Refusal();
  await phone.claim('b1');
  await phone.time.advance(1000);
  phone.servers.deliver = deliver;
  await phone.time.advance(60_000);
  await tablet.time.advance(60_000);
  expect(tablet.look()).toEqual({ b2: '2 0/0' });
});

test('what another device has claimed is known for good, also when the game dies right after it has heard of it', async () => {
  const world = { quests: { b1: { qt: 'buy' }, b2: { qt: 'buy' } }, types: { buy: 'singleAction' } };
  const phone = await startQuests(world);
  const tablet = await startQuests({ ...world, servers: phone.servers });
  tablet.tell('incQuestProgress', { questType: 'buy' });
  await tablet.save();
  phone.tell('incQuestProgress', { questType: 'buy' });
  await phone.claim('b1');
  await phone.time.advance(60_000);
  await tablet.time.advance(60_000);
  const { disk, saved, servers } = tablet;
  servers.deliver = async () => 'lost';
  const next = await startQuests({ servers, disk, ...saved });
  expect(next.look()).toEqual({ b2: '2 0/0' });
});

test('a claim reaches the other device also after the clock was set back', async () => {
  const world = { quests: { b1: { qt: 'buy' }, b2: { qt: 'buy' } }, types: { buy: 'singleAction' } };
  const phone = await startQuests({ ...world, now: '2028-03-02T10:00' });
  await phone.time.advance(60_000);
  phone.tell('incQuestProgress', { questType: 'buy' });
  await phone.time.advance(60_000);
  await phone.sleepUntil('2026-03-02T10:00');
  await phone.claim('b1');
  await phone.time.advance(60_000);
  const tablet = await startQuests({ ...world, servers: phone.servers });
  expect(tablet.look()).toEqual({ b2: '2 0/0' });
});

test.each([
  { way: 'multiAction', pa: '9', mine: 'q~1~7', theirs: 'q~1~5', kept: '1 7/9' },
  { way: 'multiAction', pa: '9', mine: 'q~1~5', theirs: 'q~1~7', kept: '1 7/9' },
  { way: 'relativeProgression', pa: '9', mine: 'q~1~7', theirs: 'q~1~5', kept: '1 5/9' },
  { way: 'relativeProgression', pa: '9', mine: 'q~2~7', theirs: 'q~1~5', kept: '2 9/9' },
  // Whoever has begun anew was through with the time before.
  {
    way: 'absoluteProgressionInTime',
    pa: '3:24:0:0',
    mine: `q~1~9~${today}~3`,
    theirs: `q~3~2~${before}~3`,
    kept: '1 1/3',
  },
  {
    way: 'absoluteProgressionInTime',
    pa: '3:24:0:0',
    mine: `q~2~2~${before}~3`,
    theirs: `q~1~9~${today}~3`,
    kept: '1 1/3',
  },
  { way: 'singleAction', pa: '', mine: 'q~1~0', theirs: 'q~2~1', kept: '2 0/0' },
  { way: 'singleAction', pa: '', mine: 'q~2~1', theirs: 'q~3~1', kept: undefined },
  { way: 'singleAction', pa: '', mine: 'q~3~1', theirs: 'q~2~1', kept: undefined },
])('two devices with $mine and $theirs of $way agree', async ({ way, pa, mine, theirs, kept }) => {
  const phone = await startQuests({ quests: { q: { qt: 'act', pa } }, types: { act: way }, counted: { act: 10 } });
  const take = (progress: string) => phone.Quests.mergeInGameProgress(JSON.stringify({ l: 1, q: `${progress}^` }));
  phone.state.player?.inGameProgress.clear();
  take(mine);
  take(theirs);
  expect(phone.look().q).toBe(kept);
});

test('quests in a time begin anew for whoever was too slow, take turns, and are paid once each time', async () => {
  const phone = await startQuests({
    quests: { t1: { qt: 'levels', pa: '3:24:0:0', bt: 'clock' }, t2: { qt: 'levels', pa: '5:72:0:0', bt: 'clock' } },
    types: { levels: 'absoluteProgressionInTime' },
    counted: { levels: 40 },
  });
  phone.play({ levels: 2 });
  expect(phone.look()).toEqual({ t1: '1 2/3' });
  await phone.sleepUntil('2026-03-03T11:00');
  expect(phone.look()).toEqual({ t1: '1 0/3' });
  expect(phone.rows).toContain('dialog:::quest_center:t1:failed:2_LQ');
  phone.play({ levels: 3 });
  await phone.claim('t1');
  expect(phone.look()).toEqual({ t2: '1 0/5' });
  phone.play({ levels: 5 });
  await phone.claim('t2');
  expect(phone.look()).toEqual({});
  await phone.sleepUntil('2026-03-04T12:00');
  expect(phone.look()).toEqual({ t1: '1 0/3' });
  expect(phone.game.coins).toBe(50);
  // The clock was wrong: nobody gets years for it.
  phone.play({ levels: 2 });
  await phone.sleepUntil('2024-03-04T12:00');
  expect(phone.look()).toEqual({ t1: '1 0/3' });
});

test('what is done after the time for a quest, while the player waits for the next, counts for neither', async () => {
  const phone = await startQuests({
    quests: { t1: { qt: 'levels', pa: '3:1:2:0' } },
    types: { levels: 'absoluteProgressionInTime' },
    counted: { levels: 40 },
  });
  phone.play({ levels: 2 });
  await phone.sleepUntil('2026-03-02T11:30');
  phone.play({ levels: 2 });
  expect(phone.look()).toEqual({});
  await phone.sleepUntil('2026-03-02T13:30');
  expect(phone.look()).toEqual({ t1: '1 0/3' });
});

test('coming back counts days in a row', async () => {
  const phone = await startQuests({
    quests: { s3: { qt: 'days', pa: '3' } },
    types: { days: 'consecutiveDays' },
    game: { consLogins: 5 },
  });
  const comeBack = (consLogins: number) => {
    Object.assign(phone.game, { consLogins });
    return phone.look().s3;
  };
  expect([5, 6, 1, 2, 3, 1].map(comeBack)).toEqual(['1 1/3', '1 2/3', '1 1/3', '1 2/3', '2 3/3', '2 3/3']);
});

test.each(['absoluteProgression', 'absoluteProgressionMultiGrant'])(
  'of levels to reach by %s, the next one shows, and a reached one until it is paid',
  async (way) => {
    const phone = await startQuests({
      quests: { l20: { qt: 'level', pa: '20', bt: 'levels' }, l50: { qt: 'level', pa: '50', bt: 'levels' } },
      types: { level: way },
      counted: { level: 12 },
    });
    expect(phone.look()).toEqual({ l20: '1 12/20' });
    phone.play({ level: 9 });
    expect(phone.look()).toEqual({ l20: '2 20/20' });
    await phone.claim('l20');
    expect(phone.look()).toEqual({ l50: '1 21/50' });
  },
);

test.each([
  ['3:10:greaterThanEqual', { intConditional: { act: { 12: 1, 9: 1 } } }, '1 1/3'],
  ['3:10:greaterThanEqual', { stringConditional: { act: { 12: 1 } } }, '1 0/3'],
  ['3:10.5:lessThan', { floatConditional: { act: { 10.2: 2 } } }, '1 2/3'],
  ['3:gold:equal', { stringConditional: { act: { gold: 4, tin: 1 } } }, '2 3/3'],
  ['3:10', { intConditional: { act: { 10: 1 } } }, '1 0/3'],
])('of actions, "%s" counts those that it asks for', async (pa, batchedData, progress) => {
  const phone = await startQuests({
    quests: { q: { qt: 'act', pa } },
    types: { act: 'multiActionConditional' },
    counted: { act: 0 },
  });
  phone.tell('incQuestProgressBatched', { batchedData });
  expect(phone.look()).toEqual({ q: progress });
});

test('what one device has claimed today, another doesn’t pay again, though its day begins only then', async () => {
  const phone = await startQuests({ ...ofTheDay, counted: { dailyPuzzles: 0 } });
  const tablet = await startQuests({ servers: phone.servers, counted: { dailyPuzzles: 0 } });
  tablet.play({ dailyPuzzles: 3 });
  await tablet.claim('d1');
  await tablet.time.advance(60_000);

  await phone.sleepUntil('2026-03-03T08:00');
  phone.play({ dailyPuzzles: 3 });
  await phone.claim('d1');
  await phone.time.advance(10_000);
  const { disk, saved, servers } = tablet;
  const nextDay = await startQuests({ servers, disk, ...saved, now: '2026-03-03T09:00' });
  nextDay.play({ dailyPuzzles: 3 });
  expect(nextDay.look()).toEqual({ d1: '3 3/3' });
  await nextDay.time.advance(60_000);
  await phone.time.advance(60_000);
  expect(phone.look()).toEqual({ d1: '3 3/3' });
});

test('a new day without a network begins at nothing, and stays so when there is one', async () => {
  const phone = await startQuests({ ...ofTheDay, counted: { dailyPuzzles: 0 } });
  phone.play({ dailyPuzzles: 3 });
  await phone.claim('d1');
  await phone.time.advance(60_000);
  const { deliver } = phone.servers;
  phone.servers.deliver = async () => 'lost';
  const { disk, saved, servers } = phone;
  const nextDay = await startQuests({ servers, disk, ...saved, now: '2026-03-03T09:00' });
  expect(nextDay.look()).toEqual({ d1: '1 0/3' });
  servers.deliver = deliver;
  await nextDay.time.advance(60_000);
  expect(nextDay.look()).toEqual({ d1: '1 0/3' });
});

test('after a login that keeps this device’s quests, the servers get them as soon as they listen', async () => {
  const world = {
    quests: { b1: { qt: 'buy' }, b2: { qt: 'sell' } },
    types: { buy: 'singleAction', sell: 'singleAction' },
  };
  const phone = await startQuests(world);
  const tablet = await startQuests({ ...world, servers: phone.servers });
  const { deliver } = phone.servers;
  phone.servers.deliver = async () => new Refusal();
  phone.tell('incQuestProgress', { questType: 'buy' });
  await phone.claim('b1');
  phone.servers.deliver = async () => 'lost';
  phone.tell('resetQuestData', { progressRetentionState: 1 });
  phone.initialize();
  await phone.time.advance(60_000);
  expect(phone.look()).toEqual({ b2: '1 0/0' });
  phone.servers.deliver = deliver;
  await phone.time.advance(60_000);
  await tablet.time.advance(60_000);
  expect(tablet.look()).toEqual({ b2: '1 0/0' });
  tablet.tell('incQuestProgress', { questType: 'sell' });
  await tablet.claim('b2');
  await tablet.time.advance(60_000);
  await phone.time.advance(60_000);
  expect(phone.look()).toEqual({});
});

test('what was done is still paid when the servers have given the quest to others', async () => {
  const world = {
    quests: { b1: { qt: 'buy' }, b2: { qt: 'sell' } },
    types: { buy: 'singleAction', sell: 'singleAction' },
  };
  const phone = await startQuests(world);
  phone.tell('incQuestProgress', { questType: 'buy' });
  await phone.save();
  const { disk, saved, servers } = phone;
  const path = '/spare/misc_web_server/quest_center/staging/27/0/quest.json';
  const { qc, quests } = JSON.parse(servers.content[path] ?? '');
  const { b1, ...buckets } = qc.qc_control.buckets;
  servers.content[path] = JSON.stringify({ qc: { qc_control: { buckets }, qc_others: { buckets: { b1 } } }, quests });
  const next = await startQuests({ servers, disk, ...saved });
  expect(next.look().b1).toBe('2 0/0');
  await next.claim('b1');
  expect(next.look()).toEqual({ b2: '1 0/0' });
  expect(next.game.coins).toBe(25);
});

test('another player finds their own quests, whatever is still on its way for the one before', async () => {
  const phone = await startQuests({ quests: { b1: { qt: 'buy' } }, types: { buy: 'singleAction' } });
  phone.tell('incQuestProgress', { questType: 'buy' });
  const { deliver } = phone.servers;
  const late: (() => void)[] = [];
  phone.servers.deliver = (serve) => new Promise((answer) => late.push(() => answer(serve())));
  await phone.claim('b1');
  await phone.time.advance(0);
  phone.servers.deliver = deliver;
  phone.tell('resetQuestData', { progressRetentionState: 0 });
  phone.initialize(new QuestServers({}, {}).identify('phone'));
  for (const answer of late) answer();
  await phone.time.advance(20_000);
  expect(phone.look()).toEqual({ b1: '1 0/0' });
});
