import { signal } from '@preact/signals';
import { expect, test } from 'vitest';
import { frames, middleOf, show } from '../../../../platform/testing/views.tsx';
import { CountDownClock } from './CountDownClock.tsx';

test('what is left of the time is read clockwise from the top on', async () => {
  const left = signal(1);
  await show(
    <div style={{ width: '100px', height: '100px' }}>
      <CountDownClock animation={left} backgroundColor="grey" color="red" arcWidth={10} />
    </div>,
  );
  const [ring, arc] = document.querySelectorAll('circle');
  const { x, y } = middleOf(ring as Element);
  const isPainted = (right: number, down: number) =>
    arc?.isPointInStroke(new DOMPoint(x + 35 * right, y + 35 * down).matrixTransform(arc.getScreenCTM()?.inverse()));
  /** At half past one, half past four, half past seven and half past ten. */
  const quarters = () => [isPainted(1, -1), isPainted(1, 1), isPainted(-1, 1), isPainted(-1, -1)];
  expect(quarters()).toEqual([true, true, true, true]);
  left.value = 0.25;
  await frames(1);
  expect(quarters()).toEqual([true, false, false, false]);
  left.value = 0;
  expect(quarters()).toEqual([false, false, false, false]);
});
