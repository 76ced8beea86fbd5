import { vi } from 'vitest';
import type { Section } from '../../platform/record.ts';
import type { TestDisk } from '../../platform/testing/disk.ts';
import type { Settings } from '../../wire/Settings.ts';
import type { AdsConfig } from '../AdMonetization.ts';

interface Options {
  /** The files of a run before. */
  disk?: TestDisk;
  now?: string;
  /** What the servers have said about adverts, as JSON, and how many seconds ago. */
  ads?: string;
  age?: number;
  /** The player's variant of every experiment with adverts. */
  variant?: number;
  config?: Partial<AdsConfig>;
  /** Whether the player is here for the first time today. */
  isFirstSession?: boolean;
  /** How the app answers, by action. */
  app?: Record<string, unknown>;
}

/**
 * Adverts of their own: the modules are imported afresh, as at a start. `sent` is all that the app has been told or asked,
 * and `rows` what it was to track.
 */
export async function startAds({
  disk,
  now = '2026-03-02T10:00',
  ads = '{"maxAds":[{}]}',
  age = 0,
  variant = 1,
  config = {},
  isFirstSession = true,
  app = {},
}: Options = {}) {
  vi.resetModules();
  const [{ ManualTime }, { TestDisk }, files, channels, AdMonetization] = await Promise.all([
    import('../../platform/testing/manualTime.ts'),
    import('../../platform/testing/disk.ts'),
    import('../../platform/files.ts'),
    import('../../platform/channels.ts'),
    import('../AdMonetization.ts'),
  ]);
  const time = new ManualTime(new Date(now).getTime());
  const device = new TestDisk();
  for (const [path, file] of disk?.files ?? []) device.files.set(path, file);
  device.files.set('/flutter-27-test-runtime.json', { data: ads, modified: time.epoch() - age * 1000 });
  const lastDay = new Date(now).setHours(0, 0, 0, 0) / 1000 - (isFirstSession ? 86_400 : 0);
  const mediation = JSON.parse(device.readText('/flutter-27-mediation.json') ?? '{}');
  device.files.set('/flutter-27-mediation.json', { data: JSON.stringify({ ...mediation, lastDay }), modified: 0 });
  files.setDisk(device);
  await files.open();

  const sent: Section[] = [];
  const rows: string[] = [];
  channels.connect({
    listen() {},
    async call(method, args) {
      const message = args as Section;
      if (method === 'mediation') sent.push(message);
      else if (message.p !== 'flutter_init') rows.push(Object.values(message).join(':'));
      return app[`${message.a}`];
    },
  });

  const tell = (action: string, more: Section = {}) => AdMonetization.route({ action, ...more });
  const play = (method: string, more: Section = {}) => tell('flutterGameCall', { method, ...more });
  const see = (placementType: string, revenue: unknown) =>
    tell('onImpressionReceived', { impressionInfo: JSON.stringify({ placementType, revenue }) });

  AdMonetization.initConfig('{"g":"27","c":"0"}');
  play('updateMediationSessionInfo', { maxExpInfo: { bv: variant, itv: variant, rvv: variant } });
  play('init', { config: { buildNum: 100, calendarDayNum: 1, ...config } });
  await AdMonetization.init({ environment: 'test', contentUrl: 'http://ads.test' } as Settings);
  await tell('flutterNativeCall', { method: 'nativeInitDone' });
  return { AdMonetization, time, disk: device, sent, rows, tell, play, see };
}
