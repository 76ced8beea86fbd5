import { expect, test } from 'vitest';
import { lotsFrom, seeds } from '../../lib/testing/roughNetwork.ts';
import { Refusal } from '../../server/index.ts';
import type { Claim } from '../../wire/claims.ts';
import { QuestServers } from '../testing/QuestServers.ts';
import { startQuests } from '../testing/startQuests.ts';
import { startWallet } from '../testing/startWallet.ts';
import { getDayKey } from '../VexoUtils/time.ts';

type Device = Awaited<ReturnType<typeof startWallet>>;

const HOUR = 3_600_000;
const daily = { d1: { qt: 'dailyPuzzles', dq: true, cr: '0-i:3' }, d2: { qt: 'dailyVideos', dq: true, cr: '0-i:1' } };
const levels = [100, 200, 300, 400, 500];
const quests = {
  ...daily,
  // It comes again as soon as its time is over.
  t1: { qt: 'levelInTime', pa: '5:48:0:0' },
  ...Object.fromEntries(levels.map((level) => [`l${level}`, { qt: 'level', pa: `${level}`, bt: 'levels' }])),
};
const types = {
  dailyPuzzles: 'dailyQuest',
  dailyVideos: 'dailyQuest',
  level: 'absoluteProgression',
  levelInTime: { progressKey: 'level', processingType: 'absoluteProgressionInTime' },
};

/*
 * A player with two devices, while all that can go wrong does: of requests and answers some are lost, late, doubled or
 * refused, games die, and storage is full. Whatever was won must be paid in the end, once, and both wallets must say so.
 */
test.each(seeds(7))('in 300 days on two devices, the coins of each quest arrive once (%i)', async (seed) => {
  const lot = lotsFrom(seed);
  const servers = new QuestServers(quests, types);
  const late: (() => void)[] = [];
  let isRough = false;
  servers.deliver = async (serve) => {
    const fate = isRough ? lot(12) : 12;
    if (fate === 0) return 'lost';
    if (fate === 1) return new Refusal();
    if (fate === 2) return new Promise((answer) => late.push(() => answer(serve())));
    const answer = serve();
    if (fate === 3) serve();
    return fate === 4 ? 'lost' : answer;
  };

  let now = new Date('2026-03-02T10:00').getTime();
  const start = async (before?: Device) => {
    const counted = { dailyPuzzles: 0, dailyVideos: 0, level: 0 };
    const kept = before ? { disk: before.disk, ...before.saved } : { counted };
    return startWallet(await startQuests({ servers, ...kept, now: new Date(now).toISOString() }));
  };
  const devices = [await start(), await start()];
  for (const device of devices) await device.save();
  /** Those that the player uses that day. */
  let used = [0, 1];
  const onEach = async (act: (device: Device) => unknown) => {
    for (const i of used) await act(devices[i]);
  };

  /** By quest and round, what must have been paid, and what the servers have booked. */
  const won = new Set<string>();
  const booked = new Map<string, Claim>();
  const lookAtBooks = () => {
    for (const claim of servers.server.table<Claim>('claims').all()) booked.set(`${claim.quest} ${claim.round}`, claim);
  };
  let level = 0;
  for (let day = 0; day < 300; day++) {
    isRough = true;
    now += (12 + lot(24)) * HOUR;
    used = [[0], [1], [0, 1]][lot(3)];
    for (const i of used) if (lot(5) === 0) devices[i] = await start(devices[i]);
    await onEach(async ({ disk, time }) => {
      disk.isFull = lot(8) === 0;
      time.setEpoch(now);
      await time.advance(10_000);
    });
    for (let puzzle = lot(8); puzzle > 0; puzzle--) {
      const device = devices[used[lot(used.length)]];
      level++;
      device.play({ dailyPuzzles: 1, dailyVideos: lot(2), level: level - (device.counted.level ?? 0) });
      if (lot(4) > 0) await device.save();
      if (lot(4) === 0) await device.claim(...Object.keys(quests));
    }
    await onEach((device) => device.time.advance(lot(30_000)));
    for (const answer of late.splice(0)) answer();
    lookAtBooks();
    if (lot(3) > 0) continue;

    // A quiet evening: whatever waits can be claimed.
    isRough = false;
    await onEach(async (device) => {
      device.disk.isFull = false;
      await device.claim(...Object.keys(quests));
      await device.save();
      const { counted, time } = device;
      const today = getDayKey(time.epoch() / 1000);
      if (Number(counted.dailyPuzzles) >= 3) won.add(`d1 ${today}`);
      if (counted.dailyVideos) won.add(`d2 ${today}`);
      for (const one of levels) if (Number(counted.level) >= one) won.add(`l${one} 0`);
    });
  }

  isRough = false;
  used = [0, 1];
  await onEach(({ disk, time }) => {
    disk.isFull = false;
    time.setEpoch(now);
  });
  for (let turn = 0; turn < 3; turn++) {
    await onEach(async (device) => {
      device.hearFromServers();
      await device.time.advance(130_000);
    });
  }
  lookAtBooks();
  expect([...won].filter((one) => !booked.has(one))).toEqual([]);
  const coins = [...booked.values()].reduce((sum, claim) => sum + claim.coins, 200);
  expect(devices.map(({ game }) => game.coins)).toEqual([coins, coins]);
  expect(booked.size).toBeGreaterThan(200);
});
