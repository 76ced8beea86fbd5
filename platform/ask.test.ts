import { expect, test, vi } from 'vitest';
import { ask } from './ask.ts';
import { ManualTime } from './testing/manualTime.ts';

test.each<[string, () => Promise<Response>, string | undefined, number?]>([
  ['a good answer', async () => new Response('news', { status: 201 }), 'news'],
  ['an error page', async () => new Response('<html>', { status: 500 }), undefined, 500],
  ['no network', async () => Promise.reject(new TypeError('Failed to fetch')), undefined, 0],
  ['an answer that never comes', () => new Promise(() => {}), undefined, 0],
  ['one that stops half way', async () => new Response(new ReadableStream({})), undefined, 0],
])('%s ends the question', async (_, fetch, expected, reason) => {
  const time = new ManualTime(0);
  vi.stubGlobal('fetch', fetch);
  const onFailure = vi.fn();
  const answer = ask('/news', {}, onFailure);
  await time.advance(60_000);
  expect(await (await answer)?.text()).toBe(expected);
  expect(onFailure.mock.calls).toEqual(reason === undefined ? [] : [[reason]]);
});
