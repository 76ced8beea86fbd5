import { expect, test } from 'vitest';
import type { Claim } from '../../wire/claims.ts';
import { startQuests } from '../testing/startQuests.ts';
import { startWallet } from '../testing/startWallet.ts';

const HOUR = 3_600_000;
const types = { levels: 'absoluteProgressionInTime' };
/** Both come again as soon as their time is over, and share a place. */
const pair = { t1: { qt: 'levels', pa: '8:24:0:0', bt: 'clock' }, t2: { qt: 'levels', pa: '20:72:0:0', bt: 'clock' } };

/** Which of the player's devices they use, day by day. */
const one = [[0]];
const two = [[0], [0, 1], [0], [0], [1]];

test.each([
  ['a guest', 0, one],
  ['a guest', 4, one],
  ['a player', 0, one],
  ['a player', 4, one],
  ['a player with two devices', 0, two],
  ['a player with two devices', 4, two],
])(
  'for two months, quests in a time pay %s once each time, the longer one claimed after %i days',
  async (who, wait, days) => {
    const isGuest = who === 'a guest';
    const first = await startWallet(await startQuests({ quests: pair, types, counted: { levels: 0 } }), { isGuest });
    const { servers, time } = first;
    const second = await startWallet(await startQuests({ servers, counted: { levels: 0 } }), { isGuest });
    const devices = [first, second];
    const paid = new Map<string, number>();
    const losses: string[] = [];
    let now = time.epoch();
    let levels = 0;
    /** The day since which the longer one waits. */
    let since: number | undefined;
    for (let day = 0; day < 60; day++) {
      now += 24 * HOUR;
      levels += 10;
      for (const i of days[day % days.length]) {
        const { beginDay, claim, counted, game, look, play, time } = devices[i];
        const pass = async (seconds: number) => {
          const { coins } = game;
          await time.advance(seconds * 1000);
          if (game.coins < coins) losses.push(`day ${day}: ${coins - game.coins}`);
        };
        time.setEpoch(now);
        beginDay();
        await pass(130);
        play({ levels: levels - (counted.levels ?? 0) });
        for (let tap = 0; tap < 3; tap++) {
          since = look().t2?.startsWith('2') ? (since ?? day) : undefined;
          await claim('t1', ...(since !== undefined && day - since >= wait ? ['t2'] : []));
          await pass(10);
        }
        await pass(130);
      }
      const claims = servers.server.table<Claim>('claims').all();
      for (const { quest, round, coins } of claims) paid.set(`${quest} ${round}`, coins);
    }
    for (const device of [...devices, ...devices]) {
      device.time.setEpoch(now);
      device.hearFromServers();
      await device.time.advance(130_000);
    }
    const coins = [...paid.values()].reduce((sum, coins) => sum + coins, 200);
    expect(losses).toEqual([]);
    expect(devices.map(({ game }) => game.coins)).toEqual([coins, coins]);
    expect(paid.size).toBeGreaterThan(15);
  },
);

test.each([
  [-720, 0],
  [-720, 3],
  [8760, 0],
  [8760, 3],
])(
  'a clock that is wrong by %i hours for %i levels neither has a quest in a time paid twice nor stops it',
  async (error, played) => {
    const quests = { t1: { qt: 'levels', pa: '3:24:0:0' } };
    const phone = await startWallet(await startQuests({ quests, types, counted: { levels: 40 } }));
    const { claim, game, play, time } = phone;
    const begin = time.epoch();
    const coins: number[] = [];
    const steps = [
      [0, 3],
      [1 + error, played],
      [2, 3],
      [25, 1],
      [26, 1],
      [27, 1],
      [28, 0],
    ] as const;
    for (const [hours, levels] of steps) {
      time.setEpoch(begin + hours * HOUR);
      await time.advance(130_000);
      coins.push(game.coins);
      play({ levels });
      await claim('t1');
    }
    expect(coins.toSorted()).toEqual(coins);
    expect(coins.at(-1)).toBe(played ? 275 : 250);
  },
);

test('what is won can still be claimed after a start with a clock that is a month behind', async () => {
  const quests = { t1: { qt: 'levels', pa: '3:24:0:0' } };
  const phone = await startQuests({ quests, types, counted: { levels: 40 } });
  phone.play({ levels: 3 });
  await phone.claim('t1');
  await phone.sleepUntil('2026-03-05T10:00');
  phone.play({ levels: 3 });
  await phone.sleepUntil('2026-03-05T11:00');
  await phone.save();
  const { disk, saved, servers } = phone;
  const wrong = await startQuests({ servers, disk, ...saved, now: '2026-02-05T12:00' });
  await wrong.time.advance(70_000);
  expect(wrong.look()).toEqual({ t1: '2 3/3' });
  await wrong.sleepUntil('2026-03-05T13:00');
  await wrong.claim('t1');
  expect(wrong.game.coins).toBe(50);
});

test('what is won just before the phone is put away can be claimed on the tablet, which wakes up after its time', async () => {
  const phone = await startQuests({ quests: { t1: { qt: 'levels', pa: '3:24:0:0' } }, types, counted: { levels: 40 } });
  await phone.time.advance(70_000);
  const tablet = await startQuests({ servers: phone.servers, counted: { levels: 40 } });
  phone.play({ levels: 3 });
  await phone.time.advance(12_000);
  tablet.time.setEpoch(new Date('2026-03-04T10:00').getTime());
  tablet.play({ levels: 2 });
  expect(tablet.look()).toEqual({ t1: '1 0/3' });
  await tablet.time.advance(70_000);
  tablet.play({ levels: 1 });
  expect(tablet.look()).toEqual({ t1: '2 3/3' });
});

test('a claim that an older game has forgotten counts again', async () => {
  const phone = await startQuests({ quests: pair, types, counted: { levels: 40 } });
  phone.play({ levels: 8 });
  await phone.claim('t1');
  phone.play({ levels: 20 });
  const unclaimed = phone.Quests.getEncodedProgress(phone.state.player?.inGameProgress ?? new Map());
  await phone.claim('t2');
  phone.state.player?.inGameProgress.delete('t2');
  await phone.save();
  const { disk, saved, servers } = phone;
  const next = await startQuests({ servers, disk, ...saved, now: '2026-03-06T10:00' });
  next.Quests.mergeInGameProgress(JSON.stringify({ l: 1, q: unclaimed }));
  expect(next.look()).toEqual({ t1: '1 0/8' });
});
