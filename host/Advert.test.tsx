import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { back } from '../platform/navigation/index.ts';
import { ManualTime } from '../platform/testing/manualTime.ts';
import { show } from '../platform/testing/views.tsx';
import { Advert } from './Advert.tsx';
import { ask } from './Face.tsx';

test.each([
  ['video', 5, 'closed'],
  ['video', 15, 'watched'],
  ['interstitial', 5, 'watched'],
] as const)('a %s has a cross after five seconds: after %i, it was %s', async (kind, seconds, outcome) => {
  const time = new ManualTime(0);
  const onOutcome = vi.fn();
  await show(<Advert kind={kind} onOutcome={onOutcome} />);
  const cross = page.getByLabelText('Close');
  await time.advance(4000);
  expect(cross.query()).toBe(null);
  await time.advance(seconds * 1000 - 4000);
  await cross.click();
  expect(onOutcome).toHaveBeenCalledWith(outcome);
});

test('Back leaves a purchase, and moves nothing below an advert', async () => {
  const time = new ManualTime(0);
  await show();
  const purchase = ask('purchase', { name: '250 Coins', price: '$0.99' });
  expect(back()).toBe(true);
  expect(await purchase).toBe('canceled');
  const outcome = ask('advert', { kind: 'interstitial' });
  expect(back()).toBe(true);
  await time.advance(5000);
  await page.getByLabelText('Close').click();
  expect(await outcome).toBe('watched');
  expect(back()).toBe(false);
});
