import { render } from 'preact';
import { expect, onTestFinished, test, vi } from 'vitest';
import { ManualTime } from '../../platform/testing/manualTime.ts';
import { QVTimer } from './QVTimer.tsx';

test('counts down to its end, which it tells once, and makes up for a sleep, but not for a clock that was set back', async () => {
  const time = new ManualTime(0);
  const page = document.createElement('div');
  onTestFinished(() => render(null, page));
  const finish = vi.fn();
  render(<QVTimer eventStarted timeAtStart={7204} finishCallback={finish} prefixText="Ends in " timeUp="Over" />, page);
  await time.advance(1000);
  expect(page.textContent).toBe('Ends in 02:00:03');
  time.setEpoch(time.epoch() - 7_200_000);
  await time.advance(1000);
  expect(page.textContent).toBe('Ends in 02:00:03');
  time.setEpoch(time.epoch() + 7_200_000);
  await time.advance(1000);
  expect([page.textContent, finish.mock.calls.length]).toEqual(['Ends in 00:02', 0]);
  await time.advance(5000);
  expect([page.textContent, finish.mock.calls.length]).toEqual(['Over', 1]);
});
