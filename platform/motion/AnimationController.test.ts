import { effect } from '@preact/signals';
import { beforeEach, expect, test } from 'vitest';
import * as clock from '../clock.ts';
import { ManualTime } from '../testing/manualTime.ts';
import { AnimationController } from './AnimationController.ts';
import { passing } from './passing.ts';

let time: ManualTime;
beforeEach(() => {
  time = new ManualTime(Date.UTC(2026, 0, 1));
});

test('a timer and an animation of the same length end in one step, in the order of their start', async () => {
  const ends: string[] = [];
  const controller = new AnimationController(500);
  const note = (name: string) => () => void ends.push(`${name} ${clock.now()}`);
  clock.after(500, note('first'));
  effect(() => {
    if (controller.status === 'completed') note('run')();
  });
  controller.forward();
  clock.after(500, note('last'));
  await time.advance(499);
  expect(ends).toEqual([]);
  await time.advance(1);
  const [first, run, last] = ends;
  expect([first, run, last]).toEqual(['first 500', 'run 500', 'last 500']);
});

test('a run takes its share of the duration, and what waits for a replaced run never goes on', async () => {
  const controller = new AnimationController(1000);
  const ends: string[] = [];
  controller.forward().then(() => ends.push('forward'));
  await time.advance(400);
  expect(controller.value).toBeCloseTo(0.4);
  controller.reverse().then(() => ends.push('reverse'));
  await time.advance(400);
  expect(ends).toEqual(['reverse']);
  expect(controller.status).toBe('dismissed');
  await time.advance(2000);
  expect(ends).toEqual(['reverse']);
});

test('statuses are told once each, and a restart from 0 completes again', async () => {
  const controller = new AnimationController(100);
  const told: string[] = [];
  effect(() => void told.push(controller.status));
  await Promise.all([controller.forward(), time.advance(100)]);
  controller.forward();
  await Promise.all([controller.forward(0), time.advance(100)]);
  expect(told).toEqual(['dismissed', 'forward', 'completed', 'dismissed', 'forward', 'completed']);
});

test('there and back again, until stopped; then nothing asks for frames', async () => {
  const controller = new AnimationController(100);
  controller.repeat({ reverse: true });
  await time.advance(150);
  expect(controller.value).toBeCloseTo(0.5);
  expect(controller.status).toBe('reverse');
  controller.stop();
  await time.advance(50);
  expect(time.isFrameRequested).toBe(false);
  expect(controller.value).toBeCloseTo(0.5);
});

test('a run moves what is passing in it', async () => {
  const controller = new AnimationController(1000);
  const size = passing({ 500: 1, 1000: 2 });
  const seen: number[] = [];
  const end = effect(() => void seen.push(size(controller.ms)));
  controller.forward();
  await time.advance(1000);
  end();
  expect(seen[0]).toBe(1);
  expect(seen.at(-1)).toBe(2);
});

test('a repeated timer leaves out what a sleeping page has missed', () => {
  let runs = 0;
  let now = 0;
  let wake = () => {};
  clock.setTimeSource({
    now: () => now,
    epoch: () => now,
    requestFrame: () => {},
    wakeAt: (_, step) => {
      wake = step;
      return () => {};
    },
  });
  const start = clock.now();
  clock.every(1000, () => void runs++);
  now = start + 3_600_500;
  wake();
  expect(runs).toBe(1);
});
