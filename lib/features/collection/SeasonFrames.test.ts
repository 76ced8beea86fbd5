import { effect } from '@preact/signals';
import { expect, onTestFinished, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test('no season ends before the race can tell whether it is settled: on a bad network that loads last', async () => {
  const { FramesLogic, QVServerTime } = await startGame({ now: '2025-03-10T10:00' });
  QVServerTime.useClientTimeForTesting.value = true;
  const [SeasonFrames, RiverRace] = await Promise.all([
    import('./SeasonFrames.ts'),
    import('../riverRace/RiverRace.ts'),
  ]);
  await SeasonFrames.load();
  SeasonFrames.handleTimerTick();
  expect(FramesLogic.seasonShownId()).toBe('');
  await RiverRace.load();
  SeasonFrames.handleTimerTick();
  expect(FramesLogic.seasonShownId()).toBe('SP2025');
});

test('whoever looks at a frame sees its picture as soon as that has come', async () => {
  const { FramesLogic, time } = await startGame({ run: true, now: '2025-03-10T10:00' });
  const SeasonFrames = await import('./SeasonFrames.ts');
  await SeasonFrames.load();
  let picture = '';
  const stop = effect(() => {
    picture = FramesLogic.getFrameImageProvider('SP_1.png');
  });
  onTestFinished(stop);
  expect(picture).toContain('default_SP');
  await time.advance(60_000);
  expect(picture).toMatch(/^blob:/);
});
