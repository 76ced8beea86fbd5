import { expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

async function startClient() {
  const game = await startGame();
  const replies: unknown[] = [];
  const controller = new game.Controller(`${game.Settings.get().restUrl}/login/rest`, (reply) => {
    if (reply.data?.list) JSON.parse(reply.data.list);
    replies.push(reply);
  });
  return { ...game, controller, replies };
}

test('what is asked is signed and answered, again with the same data', async () => {
  const { controller, replies, server, time } = await startClient();
  const data = { gid: 27 };
  controller.sendRequest('user', 'ping', data);
  await time.advance(1000);
  controller.sendRequest('user', 'ping', data);
  await time.advance(0);
  const second = Math.floor(time.epoch() / 1000);
  const reply = { success: true, controller: 'user', action: 'ping', data: {} };
  expect(replies).toEqual([
    { ...reply, timestamp: second - 1 },
    { ...reply, timestamp: second },
  ]);
  expect(server.calls.map((call) => call.data.hTs)).toEqual([`${second - 1}`, `${second}`]);
});

test('only a few services are spoken to in the clear', async () => {
  const { controller, replies, server, time } = await startClient();
  controller.sendInsecureRequest('user', 'login2', {});
  controller.sendInsecureRequest('user', 'ping', {});
  await time.advance(0);
  expect(server.calls).toEqual([{ service: 'user', action: 'ping', data: {} }]);
  expect(replies).toHaveLength(1);
});

test.each([
  [
    '{"c":"user","a":"ping","ts":5}',
    { success: false, controller: 'user', action: 'ping', data: undefined, timestamp: 5 },
  ],
  ['{"s":true,"d":{"n":5}}', undefined],
  ['{"s":true,"d":"secret"}', undefined],
  ['{"s":true,"d":{"list":"secret"}}', undefined],
  ['secret', undefined],
])('the reply %s', async (body, reply) => {
  const { controller, Log, replies, time } = await startClient();
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  Log.init();
  vi.stubGlobal('fetch', async () => new Response(body));
  controller.sendInsecureRequest('user', 'ping', {});
  await time.advance(0);
  expect(replies).toEqual(reply ? [reply] : []);
  expect(errors).toHaveBeenCalledTimes(reply ? 0 : 1);
  expect(errors.mock.calls.join()).not.toContain('secret');
  errors.mockRestore();
});

test('nobody hears of a request that has failed, and none goes on for ever', async () => {
  const { controller, replies, server, time } = await startClient();
  server.fail('user/ping');
  server.lose('user/ping');
  const requests = Array.from({ length: 3 }, () => controller.sendRequest('user', 'ping', {}));
  await time.advance(0);
  expect(server.calls).toHaveLength(3);
  expect(replies).toHaveLength(1);
  // Otherwise a network that is back has no connection free for the next ones.
  await time.advance(60_000);
  await Promise.all(requests);
});

test('who asks hears the answer or, within a minute, that there is none', async () => {
  const { controller, replies, server, time } = await startClient();
  const ask = () => controller.ask('user', 'ping', {});
  expect(await ask()).toMatchObject({ success: true, action: 'ping' });
  server.fail('user/ping');
  expect(await ask()).toBeUndefined();
  server.lose('user/ping');
  const lost = ask();
  await time.advance(60_000);
  expect(await lost).toBeUndefined();
  expect(replies).toEqual([]);
});

test('a picture goes to the support with a signed request, and its sender hears what became of it', async () => {
  const { controller, server } = await startClient();
  const picture = new File(['pixels'], 'screen.png', { type: 'image/png' });
  let posted: FormData | undefined;
  const send = globalThis.fetch;
  vi.stubGlobal('fetch', (url: string, init: RequestInit & { body: FormData }) => {
    posted = init.body;
    return send(url, init);
  });
  expect(await controller.sendImage('SupportMailV1', picture, { gid: 27 })).toMatchObject({ action: 'SupportMailV1' });
  expect(server.calls).toMatchObject([
    { service: 'support', action: 'SupportMailV1', data: { gid: 27, hEngine: '3' } },
  ]);
  expect(posted?.get('package')).toMatchObject({ name: 'screen.png', type: 'application/octet-stream', size: 6 });

  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')));
  expect(await controller.sendImage('SupportMailV1', picture, {})).toBeUndefined();
});
