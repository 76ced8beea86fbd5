import { expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

async function openChannels(options: Parameters<typeof startGame>[0] = {}) {
  const game = await startGame(options);
  game.Config.isFlutterGame.value = true;
  await game.Channels.init();
  await game.Track.init();
  return game;
}

test('a message that makes no sense is reported without a word of it', async () => {
  const { Log, Track, core, host } = await openChannels();
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  Log.init();
  const routes = new Map([['native', ({ config }: Record<string, unknown>) => JSON.parse(`${config}`)]]);
  core.handOver({ ...core.above, routes });
  host.send({ action: 'SECRET' });
  host.send({ route: 'native', config: 'SECRET' });
  const reports = `${errors.mock.calls}${Track.getLastNTrackingStr()}`;
  errors.mockRestore();
  expect(reports).toContain('init_flutter_error:TypeError--a-message-without-a-route');
  expect(reports).toContain('init_flutter_error:SyntaxError:native');
  expect(reports).not.toContain('SECRET');
});

test('the tick runs from the first resume until the player has really left', async () => {
  const { core, host, time } = await openChannels({ host: { dartChannelInitialized: () => undefined } });
  let ticks = 0;
  const timer = () => {
    ticks += 1;
  };
  core.handOver({ ...core.above, timer });
  const after = async (message: object) => {
    host.send({ route: 'qvUtil', ...message });
    ticks = 0;
    await time.advance(3000);
    return ticks;
  };
  expect(await after({ action: 'onStart' })).toBe(0);
  expect(await after({ action: 'onResume' })).toBe(3);
  expect(await after({ action: 'onResume' })).toBe(3);
  expect(await after({ action: 'onStop', appActive: true })).toBe(3);
  expect(await after({ action: 'onStop', appActive: false })).toBe(0);
});

test("a native game's events are queued here, and a module's events are queued there", async () => {
  const { Config, Track, Util, host } = await openChannels();
  host.send({ route: 'qvUtil', action: 'tracking', data: 'k:p:c:o:f:g:s:5:friend:more' });
  host.send({ route: 'qvUtil', action: 'tracking', data: 'only:eight:words:o:f:g:s:5' });
  const rows = Track.getLastNTrackingStr().split('^').slice(0, -1);
  expect(rows).toEqual([expect.stringMatching(/:k:p:c:o:f:g:s:\d+:\d+:friend:5:$/)]);

  Config.isFlutterGame.value = false;
  Util.sendTracking('k', 'p');
  const args = { k: 'k', p: 'p', c: '', o: '', f: '', g: '', s: '', co: '1', app: '' };
  expect(host.calls.at(-1)).toEqual({ method: 'sendTrackingFlutter', args });
});

test('a call that the app refuses or does not know has no answer', async () => {
  const { Channels } = await openChannels({
    host: {
      requestReview: () => {
        throw new Error('not now');
      },
    },
  });
  expect(await Channels.makeNativeCall('requestReview')).toBeUndefined();
  expect(await Channels.makeNativeCall('LetterHunt', { a: 'assetsDownloaded' })).toBeUndefined();
});
