import { expect, test } from 'vitest';
import { onFrame } from './clock.ts';
import { breathe, stillness } from './stillness.ts';
import { ManualTime } from './testing/manualTime.ts';

test('what nobody waits for comes one after the other once nothing moves, and in the end also where something always does', async () => {
  const time = new ManualTime(0);
  const came: string[] = [];
  const note = (name: string) => () => void came.push(`${name} ${Math.round(time.now() / 100)}`);
  const stop = onFrame(() => {});
  for (const name of ['a', 'b', 'c']) stillness().then(note(name));
  await time.advance(1000);
  stop();
  await time.advance(1000);
  onFrame(() => {});
  await time.advance(3000);
  expect(came).toEqual(['a 12', 'b 15', 'c 18']);
  stillness().then(note('d'));
  await time.advance(3000);
  expect(came.at(-1)).toBe('d 71');
});

test('what comes in numbers comes in steps of its own', async () => {
  const time = new ManualTime(0);
  const steps: number[] = [];
  let step = 0;
  const wakeAt = time.wakeAt.bind(time);
  time.wakeAt = (at, wake) =>
    wakeAt(at, () => {
      step++;
      wake();
    });
  for (let i = 0; i < 3; i++) breathe().then(() => steps.push(step));
  await time.advance(0);
  expect(steps).toEqual([1, 2, 3]);
});
