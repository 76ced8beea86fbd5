import { readFile } from 'node:fs/promises';
import { beforeEach, expect, test, vi } from 'vitest';
import { connect, invoke, onMessage } from '../platform/channels.ts';
import type { ArgsOf } from '../platform/contractTypes.ts';
import { open, setDisk } from '../platform/files.ts';
import * as purchases from '../platform/purchases.ts';
import { TestDisk } from '../platform/testing/disk.ts';
import { ManualTime } from '../platform/testing/manualTime.ts';
import { createHost, type Face, type Host } from './index.ts';

let time: ManualTime;
let disk: TestDisk;
let host: Host;
let heard: string[];

async function start(now = 0) {
  time = new ManualTime(now);
  setDisk(disk);
  await open();
  host = createHost();
  connect(host.transport);
  heard = [];
}

onMessage((json) => {
  const { method, action, type, status = '' } = JSON.parse(json);
  heard.push(`${method ?? action ?? type}${status}`);
});

beforeEach(async () => {
  vi.stubGlobal('fetch', async (path: string) => new Response(await readFile(path)));
  disk = new TestDisk();
  await start();
});

test('tells of the start only once the game can hear', async () => {
  await time.advance(1000);
  expect(heard).toEqual([]);
  await invoke('dartChannelInitialized');
  expect(heard).toEqual([]);
  await time.advance(0);
  expect(heard).toEqual(['onStart', 'onResume', 'blockingCalls', 'firebaseAppInstanceId']);
});

test('answers first, then pauses the game for the question and hands on what came of it, which lasts', async () => {
  const ask = () => invoke('qvutil', { a: 'requestATTPermission' });
  host.next('tracking', 'denied');
  await ask();
  expect(heard).toEqual([]);
  await time.advance(0);
  expect(heard).toEqual(['onPause', 'attFramework2', 'onResume']);
  await ask();
  expect(heard.slice(3)).toEqual(['attFramework2']);
});

test('keeps what was paid for until the game has used it up, also over a restart', async () => {
  const updates: string[] = [];
  const stop = purchases.onUpdate((all) => updates.push(...all.map(({ status }) => status)));
  for (const outcome of ['canceled', 'failed', 'pending', 'bought'] as const) {
    host.next('purchase', outcome);
    await purchases.buy('game.coins_250');
    await time.advance(0);
  }
  expect(updates).toEqual(['canceled', 'error', 'pending', 'purchased']);
  const wasOnHisWay = time.epoch();
  await start(wasOnHisWay + 10_000);
  await purchases.isAvailable();
  await time.advance(4999);
  expect(updates.at(-1)).toBe('pending');
  await time.advance(1);
  expect(updates.at(-1)).toBe('purchased');
  stop();

  await start();
  const [first, second] = await purchases.owned();
  if (!first || !second) return expect.fail('A purchase is lost');
  await purchases.consume(first);
  await start();
  expect(await purchases.owned()).toEqual([second]);
  await expect(purchases.buy('game.castle')).rejects.toThrow('castle');
});

const ads = (a: ArgsOf<'mediation'>['a'], more = {}) => invoke('mediation', { a, ...more } as ArgsOf<'mediation'>);
const showVideo = () => ads('showAnyRVPlacementAvailable', { placementNames: 'VIDEO_1:VIDEO_2' });

test('has adverts a moment after they were asked for, and none without advertisers', async () => {
  expect(await showVideo()).toBe(false);
  await ads('unitsComputed');
  await time.advance(1000);
  expect(heard).toEqual(Array(5).fill('updatePlacementLoadStatus'));
  expect(await ads('isAnyPlacementAvailable', { colonSeparatedPlacementNames: 'VIDEO_3:VIDEO_1' })).toBe(true);
  host.always('advert', 'refused');
  expect(await ads('isAnyPlacementAvailable', { colonSeparatedPlacementNames: 'VIDEO_1' })).toBe(false);
  expect(await showVideo()).toBe(false);
});

test('grants a video only when it was watched, and counts it when it was seen', async () => {
  await ads('unitsComputed');
  const heardOf = async (outcome: 'watched' | 'closed' | 'refused') => {
    await time.advance(1000);
    heard = [];
    host.next('advert', outcome);
    expect(await showVideo()).toBe(true);
    await time.advance(0);
    return heard.slice(1, -1);
  };
  expect(await heardOf('watched')).toEqual(['afterView', 'onImpressionReceived', 'grantVideoReward']);
  expect(await heardOf('closed')).toEqual(['afterView', 'onImpressionReceived', 'rewardedVideoClosed']);
  expect(await heardOf('refused')).toEqual(['rewardedVideoViewFail']);
});

test('lets the game rest while an advert covers it, also when the player has been away', async () => {
  let close = (_outcome: 'closed') => {};
  const face = {
    ask: () => new Promise((resolve) => (close = resolve)),
    toast() {},
    setBanner() {},
  } as unknown as Face;
  host = createHost(face);
  connect(host.transport);
  host.ask('advert', {}, () => {});
  // A second tap brings no second one.
  host.ask('advert', {}, () => {});
  await time.advance(0);
  host.leave();
  host.comeBack();
  expect(heard).toEqual(['onPause', 'onPause', 'onStop', 'onStart']);
  close('closed');
  await time.advance(0);
  expect(heard.at(-1)).toBe('onResume');
});

test('shows one banner after the other until it is to go, and begins a session with each day', async () => {
  await ads('configLoaded');
  await ads('unitsComputed');
  await time.advance(1000);
  heard = [];
  await ads('showPlacement', { placementName: 'BANNER' });
  await time.advance(60_000);
  expect(heard.filter((action) => action === 'onImpressionReceived')).toHaveLength(3);
  await ads('hidePlacement', { placementName: 'BANNER' });
  await time.advance(1000);
  heard = [];
  await time.advance(24 * 3_600_000);
  expect(heard).toEqual(['forceUpdateSessionInfo', 'updateSessionInfo']);
});
