import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test('errors on record are tracked in short, and quote nothing that could not be parsed', async () => {
  const { Analytics, Config, Track, host } = await startGame({ host: { crashlytics: () => undefined } });
  Config.isFlutterGame.value = true;
  await Track.init();
  Analytics.logException('before the reporter is there');
  Analytics.initFirebaseCrashlytics();
  host.calls.length = 0;
  await Analytics.firebaseCrashlyticsRecordError(new Error('x'.repeat(500)), 'saving');
  try {
    JSON.parse('{"password": secret}');
  } catch (error) {
    await Analytics.firebaseCrashlyticsRecordError(error);
  }
  expect(JSON.stringify(host.calls)).not.toContain('secret');
  const rows = Track.getLastNTrackingStr().match(/log:[^:]*:[^:]*/g);
  expect(rows).toEqual([`log:saving:Error--${'x'.repeat(193)}`, 'log::SyntaxError']);
});

test('the attribution id is asked for until the service has one', async () => {
  let id = '';
  const { Analytics, User, time } = await startGame({ host: { qvutil: ({ a }) => (a === 'getAdjustId' ? id : '') } });
  await User.init();
  Analytics.populateAdjustId();
  await time.advance(4000);
  id = 'a1b2';
  expect(User.getAdjustId()).toBe('');
  await time.advance(2000);
  expect(User.getAdjustId()).toBe('a1b2');
});
