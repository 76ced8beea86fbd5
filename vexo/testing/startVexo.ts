import { vi } from 'vitest';
import type { Section } from '../../platform/record.ts';
import type { TestDisk } from '../../platform/testing/disk.ts';
import { Refusal } from '../../server/index.ts';
import { makeKeys, settingsFor } from '../../server/settings.ts';
import { encrypt } from '../../wire/encryption.ts';
import { writeReply } from '../../wire/envelope.ts';
import { readForm } from '../../wire/forms.ts';
import { keyOf } from '../../wire/Settings.ts';
import { isSigned } from '../../wire/signing.ts';
import type { Action } from '../controllers/QuestController.ts';

const ORIGIN = 'http://game.test';
const keys = makeKeys();

/** The last two are an error page, and none. */
export type Answer = Record<string, string> | Refusal | 'failed' | 'lost';

interface Options {
  /** The files of a run before. */
  disk?: TestDisk;
  now?: string;
  env?: 'prod' | 'staging';
  init?: Section;
  /** How the game starts the wall with the maker's other games, if it does. */
  initAdwall?: Section;
  gameState?: Section;
  /** What the game has counted by then. */
  gameProgress?: Section;
  /** What the content servers have, by path: a file, or the status of an error page. */
  content?: Record<string, string | Uint8Array<ArrayBuffer> | number>;
  /** How the service "quests" answers, by action. What isn't here is lost on its way. */
  answers?: Record<string, (data: Section) => Answer | Promise<Answer>>;
  /** How the app around the game answers, by method. */
  app?: Record<string, unknown>;
  /** Writes the game, and tells whether the device has kept it. */
  save?(): Promise<boolean>;
}

/**
 * The network package in a game of its own: its modules are imported afresh, as at a start. `heard` is what the game was
 * told, `rows` what the app was to track and `calls` all else that it was called for; `asked` is what reached the servers.
 */
export async function startVexo({
  disk,
  now = '2027-01-01T10:00',
  env = 'prod',
  init = {},
  initAdwall,
  gameState = {},
  gameProgress = {},
  content = {},
  answers = {},
  app = {},
  save: given,
}: Options = {}) {
  vi.resetModules();
  const [{ ManualTime }, { TestDisk }, files, channels, Vexo, Quests, { state }] = await Promise.all([
    import('../../platform/testing/manualTime.ts'),
    import('../../platform/testing/disk.ts'),
    import('../../platform/files.ts'),
    import('../../platform/channels.ts'),
    import('../Vexo.ts'),
    import('../quests/Quests/index.ts'),
    import('../state.ts'),
  ]);
  const time = new ManualTime(new Date(now).getTime());
  const device = new TestDisk();
  device.isFull = disk?.isFull ?? false;
  for (const [path, file] of disk?.files ?? []) device.files.set(path, file);
  for (const [path, file] of disk?.largeFiles ?? []) device.largeFiles.set(path, file);
  files.setDisk(device);
  await files.open();

  const heard: [name: string, message: Section][] = [];
  const rows: string[] = [];
  const calls: [method: string, args: Section][] = [];
  const asked: string[] = [];

  channels.connect({
    listen() {},
    async call(method, args) {
      if (method === 'sendTrackingFlutter')
        rows.push(
          Object.values(args as Section)
            .slice(0, 7)
            .join(':'),
        );
      else calls.push([method, args as Section]);
      return app[method];
    },
  });

  vi.stubGlobal('fetch', async (input: string, request?: RequestInit) => {
    const url = new URL(input, ORIGIN);
    if (url.pathname.endsWith('/rest')) return answer(new Request(url, request));
    const path = url.pathname.replace('/content', '');
    if (path === '/qv_core_web/ping') return new Response();
    asked.push(path);
    const found = content[path] ?? 404;
    return typeof found === 'number' ? new Response('<h1>Error</h1>', { status: found }) : new Response(found);
  });

  async function answer(request: Request): Promise<Response> {
    const { service, action, data, sealedAt } = readForm(await request.formData(), keys);
    if (sealedAt === undefined || !isSigned(data, keys)) return new Response('', { status: 403 });
    asked.push(action);
    const reply = (await answers[action]?.(data)) ?? 'lost';
    if (reply === 'lost') throw new TypeError('No network');
    if (reply === 'failed') return new Response('<h1>Error</h1>', { status: 500 });
    const second = Math.floor(time.epoch() / 1000);
    const isRefused = reply instanceof Refusal;
    const told = { service, action, second, success: !isRefused, data: isRefused ? reply.data : reply };
    return new Response(encrypt(writeReply(told), keyOf(keys.encryption, sealedAt)));
  }

  const shown: string[] = [];
  const settings = { ...settingsFor(ORIGIN, keys), spareContentUrl: `${ORIGIN}/spare` };
  async function saveProgress(): Promise<boolean> {
    tell('saveProgress');
    return true;
  }
  Vexo.init({ settings, showToast: (text) => shown.push(text), save: given ?? saveProgress });

  /** What the game wants to hear of. */
  const callbacks = [
    ...['initAcknowledge', 'resetDailyQuests', 'addCash', 'showQuestAnim', 'updateNotifs', 'updateNewTag', 'playSound'],
    ...['updateQuestNotifs', 'deleteQuestFromQuestCompletedConfig', 'exitQuestCenter', 'toastHandler', 'showCoinStore'],
  ].map((name) => [name, { callback: (message: Section) => heard.push([name, message]) }]);

  const state0 = { userLevel: 30, coins: 100, isOnline: true, areQuestsUnlocked: true, userCreated: 1_700_000_000 };

  /** The game tells the quests something, and how it stands. */
  function tell(action: Action, more: Section = {}): void {
    Vexo.route({ controller: 'quests', action, gameState: { ...state0, ...gameState }, ...more });
  }

  /** Starts the package as the game does, or again for another player. */
  function initialize(more: Section = {}): void {
    const params = {
      ...{ gameId: 27, clientId: 0, refId: 'ann', baseFile: 'quests.json', questVersion: { vexo_qc_ab_0: 3 } },
      ...{ gameUserHashInfoParams: { pi: 5, gi: 'secret' }, callbacks: Object.fromEntries(callbacks) },
    };
    tell('initialize', { env, isFlutterApp: true, gameProgress, initAdwall, init: { ...params, ...init, ...more } });
  }

  initialize();
  await time.advance(0);
  const route = Vexo.route;
  return {
    time,
    disk: device,
    files,
    settings,
    state,
    Quests,
    heard,
    rows,
    calls,
    asked,
    shown,
    route,
    tell,
    initialize,
  };
}
