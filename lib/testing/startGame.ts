import { vi } from 'vitest';
import type { Host } from '../../host/index.ts';
import type { Method, Said } from '../../platform/contractTypes.ts';
import type { TestDisk } from '../../platform/testing/disk.ts';
import type { ManualTime } from '../../platform/testing/manualTime.ts';
import type { TestSounds } from '../../platform/testing/sounds.ts';
import { heldVariants } from '../../server/configs/heldVariants.ts';
import { GameServer } from '../../server/index.ts';
import { makeKeys, settingsFor } from '../../server/settings.ts';
import { issueToken } from '../../server/social.ts';
import type { Call } from '../../wire/envelope.ts';
import type { Settings } from '../../wire/Settings.ts';

const ORIGIN = 'http://game.test';
const keys = makeKeys();
const noAnimation = '{"size":[1,1],"drawings":{},"nodes":[],"animations":{}}';

type Answer = (args: Record<string, unknown>) => unknown;

interface Options {
  /** What is on the device: texts by path, or the files of a game that ran before. */
  files?: Record<string, string> | TestDisk;
  preferences?: Record<string, string>;
  /** The player's variants, whatever the servers say. */
  experiments?: Record<string, number>;
  /** What the device's clock shows: "2026-03-02T10:00", or milliseconds since 1970. */
  now?: string | number;
  settings?: Partial<Settings>;
  /** How the app around the game answers, by method, and maybe by action. */
  host?: Record<string, Answer | Record<string, Answer>>;
  /** The servers of a game that ran before, with all that they know. */
  server?: TestServer;
  /** Starts the game as a player does. Without it the modules stand ready, and nothing has happened yet. */
  run?: boolean;
}

/** The game's modules by name, and the world around them. */
export type Game = typeof import('./modules.ts') & {
  time: ManualTime;
  files: TestDisk;
  /** `calls` is all that the game has asked of the app around it. To tests, it sends anything. */
  host: Omit<Host, 'send'> & {
    send(message: object, channel?: string): void;
    readonly calls: { method: string; args: unknown }[];
  };
  server: TestServer;
  /** `played` is what was heard. */
  sounds: TestSounds;
  /** The player logs in with the social network, as the member with this id. */
  logIn(id?: string): void;
  /** The player leaves. Answers the rows in which the game has told what happened until then. */
  leaveAndGetRows(): Promise<string[]>;
};

/** The servers, in this process. `calls` is all that has reached them. */
class TestServer extends GameServer {
  readonly calls: Call[] = [];

  constructor() {
    super({
      keys,
      app: '.',
      onCall: (call) => this.calls.push(call),
      // Painting takes long, and nobody looks at them.
      makeContent: async (path) => {
        if (path.endsWith('.flr')) return new TextEncoder().encode(noAnimation);
        return /\.(png|webp|jpg)$/.test(path) ? new Uint8Array([1]) : undefined;
      },
    });
  }
}

/**
 * A game of its own: its modules are imported afresh, so nothing is left of another test's. With the files and the
 * server of an earlier game it is the same player's next start.
 */
export async function startGame({
  files,
  preferences = {},
  experiments = {},
  now = '2026-03-02T10:00',
  settings,
  host: answers = {},
  server = new TestServer(),
  run = false,
}: Options = {}): Promise<Game> {
  // Whatever an earlier game still loads would otherwise be this one's.
  await vi.dynamicImportSettled();
  vi.resetModules();
  const [
    { ManualTime },
    { TestDisk },
    { open, setDisk },
    { TestSounds },
    { setLoader },
    channels,
    { createHost },
    { handOver },
    modules,
  ] = await Promise.all([
    import('../../platform/testing/manualTime.ts'),
    import('../../platform/testing/disk.ts'),
    import('../../platform/files.ts'),
    import('../../platform/testing/sounds.ts'),
    import('../../platform/sound.ts'),
    import('../../platform/channels.ts'),
    import('../../host/index.ts'),
    import('../handOver.ts'),
    import('./modules.ts'),
    // No time of the game's passes while it is loaded.
    import('../core/requests/Controller.ts').then(({ loadSealing }) => loadSealing()),
    import('../../host/index.ts').then(({ loadAll }) => loadAll()),
    import('../core/downloads/QVDownloadManager.ts').then(({ loadFetching }) => loadFetching()),
    import('../../platform/unzip.ts'),
  ]);
  handOver();

  const time = new ManualTime(new Date(now).getTime());
  const disk = new TestDisk(isDisk(files) ? {} : files, time.epoch());
  if (isDisk(files)) copyFiles(files, disk);
  for (const [key, value] of Object.entries(preferences)) {
    disk.save(`preferences/${key}`, { data: value, modified: time.epoch() });
  }
  for (const [path, data] of Object.entries(heldVariants(experiments))) {
    disk.files.set(path, { data, modified: time.epoch() });
  }
  setDisk(disk);
  await open();
  const sounds = new TestSounds();
  setLoader(sounds);

  const host = { ...createHost(), calls: [] as Game['host']['calls'] };
  for (const [method, handler] of Object.entries(answers)) host.answer(method as Method, handler);
  channels.connect({
    ...host.transport,
    call(method, args) {
      host.calls.push({ method, args });
      return host.transport.call(method, args);
    },
  });

  server.now = () => time.epoch();
  vi.stubGlobal('fetch', (input: string | URL, init?: RequestInit) =>
    server.fetch(new Request(new URL(input, ORIGIN), init)),
  );

  const given = { ...settingsFor(ORIGIN, keys), ...settings };
  modules.Settings.set(given);
  if (run) {
    await (await import('../main.ts')).main(given);
    // Otherwise each new player would be asked for it first.
    modules.GameController.puzzleData.privacyPolicyAccepted = true;
    // They follow the first screen.
    await modules.late.startFeatures();
    await time.advance(0);
  }

  function logIn(id = '77'): void {
    const tell = (news: Said<'facebook'>) => host.send({ route: 'facebook', ...news });
    tell({ type: 'login', success: 0, id, name: 'Ada Lovelace', email: 'ada@example.com', gender: '' });
    tell({ type: 'refreshToken', accessToken: issueToken(server, id), permissions: 'public_profile,email' });
  }

  async function leaveAndGetRows(): Promise<string[]> {
    host.leave();
    await time.advance(0);
    const uploads = server.calls.filter(({ service }) => service === 'track');
    return uploads.flatMap(({ data }) => `${data.tr}`.split('^').filter(Boolean));
  }

  return { ...modules, time, files: disk, host, server, sounds, logIn, leaveAndGetRows };
}

function isDisk(files: Options['files']): files is TestDisk {
  return typeof files?.readText === 'function';
}

/** A game that has ended writes no more into the files of the next. */
function copyFiles(from: TestDisk, to: TestDisk): void {
  for (const [path, file] of from.files) to.files.set(path, file);
  for (const [path, blob] of from.largeFiles) to.largeFiles.set(path, blob);
}
