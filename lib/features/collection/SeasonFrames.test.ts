import { expect, test } from 'vitest';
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
