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
  const answers = [
    invoke('qvutil', { a: 'getCountry' }),
    invoke('showVideo'),
    invoke('launchUrl', { url: 'https://example.com', isInside: true }),
    invoke('showOfferwall'),
  ];
  await Promise.resolve();
  expect(sent[0]).toEqual({ call: 1, method: 'qvutil', args: { a: 'getCountry' } });
  say({ call: 4, unknown: true });
  say({ call: 3, error: 'No browser' });
  say({ call: 2 });
  say({ call: 1, answer: 'ES' });
  const [country, video, url, offers] = await Promise.allSettled(answers);
  expect(country).toEqual({ status: 'fulfilled', value: 'ES' });
  expect(video).toEqual({ status: 'fulfilled', value: undefined });
  expect(url).toEqual({ status: 'rejected', reason: new HostError('No browser') });
  expect((offers as PromiseRejectedResult).reason).not.toBeInstanceOf(HostError);

  // What the app doesn't know, it isn't asked for again.
  await expect(invoke('showOfferwall')).rejects.not.toBeInstanceOf(HostError);
  expect(sent).toHaveLength(4);
});

test('tells the app only afterwards that a message was received', () => {
  const { sent, say } = embed();
  const stop = onMessage((json) => sent.push(json));
  say({ message: 3, text: '{"route":"qvUtil"}' });
  expect(sent).toEqual(['{"route":"qvUtil"}', { received: 3 }]);
  stop();
});
