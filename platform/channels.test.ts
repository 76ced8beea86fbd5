import { afterEach, expect, test, vi } from 'vitest';
import { connect, HostError, invoke, nativeApp, onMessage } from './channels.ts';

afterEach(() => vi.unstubAllGlobals());

/** The app's end of the wire. */
function embed() {
  const sent: unknown[] = [];
  const bridge: NonNullable<typeof appBridge> = { postMessage: (text) => sent.push(JSON.parse(text)), onmessage: null };
  vi.stubGlobal('appBridge', bridge);
  connect(nativeApp() ?? expect.fail());
  return { sent, say: (message: object) => bridge.onmessage?.({ data: JSON.stringify(message) }) };
}

test('gives every call its own answer', async () => {
  const { sent, say } = embed();
  const answers = ['getCountry', 'isOnline', 'launchUrl', 'dance'].map((method) => invoke(method, { a: 1 }));
  await Promise.resolve();
  expect(sent[0]).toEqual({ call: 1, method: 'getCountry', args: { a: 1 } });
  say({ call: 4, unknown: true });
  say({ call: 3, error: 'No browser' });
  say({ call: 2 });
  say({ call: 1, answer: 'ES' });
  const [country, online, url, dance] = await Promise.allSettled(answers);
  expect(country).toEqual({ status: 'fulfilled', value: 'ES' });
  expect(online).toEqual({ status: 'fulfilled', value: undefined });
  expect(url).toEqual({ status: 'rejected', reason: new HostError('No browser') });
  expect((dance as PromiseRejectedResult).reason).not.toBeInstanceOf(HostError);
});

test('tells the app only afterwards that a message was received', () => {
  const { sent, say } = embed();
  const stop = onMessage((json) => sent.push(json));
  say({ message: 3, text: '{"route":"qvUtil"}' });
  expect(sent).toEqual(['{"route":"qvUtil"}', { received: 3 }]);
  stop();
});
