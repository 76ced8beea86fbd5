import { expect, test, vi } from 'vitest';
import { ask } from './ask.ts';
import { after } from './clock.ts';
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

test('a large file may take longer, as long as it keeps coming', async () => {
  const time = new ManualTime(0);
  let pieces = 0;
  const body = new ReadableStream({
    async pull(controller) {
      await new Promise<void>((resolve) => after(40_000, resolve));
      if (++pieces > 3) controller.close();
      else controller.enqueue(new TextEncoder().encode(`${pieces}`));
    },
  });
  vi.stubGlobal('fetch', async () => new Response(body));
  const answer = ask('/film');
  await time.advance(200_000);
  expect(await (await answer)?.text()).toBe('123');
});

test('one that says how long it is has more time for it, and ends all the same', async () => {
  const time = new ManualTime(0);
  const headers = { 'content-length': '20000' };
  vi.stubGlobal('fetch', async () => new Response(new ReadableStream({}), { headers }));
  const onFailure = vi.fn();
  ask('/film', {}, onFailure);
  await time.advance(90_000);
  expect(onFailure).not.toHaveBeenCalled();
  await time.advance(10_000);
  expect(onFailure).toHaveBeenCalledWith(0);
});
