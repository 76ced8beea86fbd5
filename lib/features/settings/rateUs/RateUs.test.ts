import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

test('players who end up delighted are led to a review, and what they had begun to write is forgotten', async () => {
  const game = await startGame({ run: true, host: { requestReview: () => true } });
  const { time, host, navigation } = game;
  const { RateUsState } = await import('./RateUsState.ts');
  await time.advance(1000);
  const sheet = navigation.showSheet({ view: 'RateUs' });
  const state = new RateUsState('puzzle');
  state.submit();
  expect(sheet.isOpen).toBe(true);

  state.rate(3);
  state.feedback.value = 'Too few words';
  expect(state.showWritingPad.value).toBe(true);
  state.rate(5);
  expect([state.feedback.value, state.showWritingPad.value]).toEqual(['', false]);
  state.submit();
  const rows = await game.leaveAndGetRows();
  expect(sheet.isOpen).toBe(false);
  expect(host.calls.filter(({ method }) => method === 'requestReview')).toHaveLength(1);
  expect(rows.flatMap((row) => row.match(/:rate_us:(.+):\d+:\d+:::$/)?.[1] ?? [])).toEqual([
    'auto_close::puzzle',
    'rate:5:rating',
  ]);
});
