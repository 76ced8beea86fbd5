import { expect, test } from 'vitest';
import { type Game, startGame } from '../../testing/startGame.ts';

/*
 * Two devices share an account, and all that can go wrong does: they are killed, their storage is full, and of their
 * requests and replies some are lost, late or doubled. In the end, both and the servers must have what was earned,
 * spent and kept, to the coin.
 */

type Lot = (limit: number) => number;

/** Whole numbers from 0 to below a limit: they look random, and are the same for the same seed. */
function lotsFrom(seed: number): Lot {
  let state = seed;
  return (limit) => {
    state = (Math.imul(state, 1_103_515_245) + 12_345) & 0x7fffffff;
    return Math.floor((state / 2 ** 31) * limit);
  };
}

/** What lies between the devices and their servers. */
class Network {
  isRough = false;
  private requests: (() => void)[] = [];
  private replies: (() => void)[] = [];

  constructor(server: Game['server'], lot: Lot) {
    const deliver = server.fetch.bind(server);
    const late = (list: 'requests' | 'replies') => new Promise<void>((arrive) => this[list].push(arrive));
    server.fetch = async (request) => {
      const copy = request.clone();
      const trouble = this.isRough && request.method === 'POST' ? lot(10) : undefined;
      if (trouble === 0) return new Promise(() => {});
      if (trouble === 1) await late('requests');
      // Doubled: the game hears the answer to the first or to the second.
      if (trouble === 2) late('requests').then(() => deliver(copy));
      if (trouble === 5) await deliver(copy);
      const reply = await deliver(request);
      if (trouble === 3) return new Promise(() => {});
      if (trouble === 4) await late('replies');
      return reply;
    };
  }

  /** All that is late arrives. */
  arrive(): void {
    for (const arrive of [...this.requests.splice(0), ...this.replies.splice(0)]) arrive();
  }

  /** A device that was killed hears no reply any more. */
  forgetReplies(): void {
    this.replies = [];
  }
}

class Device {
  /** Coins earned less coins spent: until now, and until the game was last kept. */
  made = 0;
  private kept = 0;

  private constructor(public game: Game) {}

  static async start(options: Parameters<typeof startGame>[0]): Promise<Device> {
    const device = new Device(await startGame({ run: true, ...options }));
    device.follow();
    return device;
  }

  private follow(): void {
    const { game } = this;
    const save = game.files.save.bind(game.files);
    game.files.save = async (path, file) => {
      const { made } = this;
      await save(path, file);
      if (game === this.game && path === '/flutter-WordSearchData.json') this.kept = made;
    };
    game.host.comeBack();
  }

  earn(coins: number): void {
    this.made += coins;
    if (coins > 0) this.game.GameEconomy.addCash(coins, 'test');
    else this.game.GameEconomy.useCash(-coins, 'test');
  }

  async restart(): Promise<void> {
    const { files, server, time } = this.game;
    this.made = this.kept;
    this.game = await startGame({ run: true, files, server, now: time.epoch() });
    this.follow();
  }
}

/** Both devices live through the same time. */
async function pass(devices: Device[], seconds: number): Promise<void> {
  for (let rest = seconds; rest >= 0; rest -= 5) {
    for (const { game } of devices) await game.time.advance(Math.min(rest, 5) * 1000);
  }
}

/** All that is pending reaches the servers, and what they know then reaches both devices. */
async function settle(devices: Device[]): Promise<void> {
  for (let times = 0; times < 3; times++) {
    for (const { game } of devices) game.GameSync.syncToServer(true);
    await pass(devices, 75);
  }
}

test.each([6, 7, 20])('the books agree after rough times (%i)', async (seed) => {
  const lot = lotsFrom(seed);
  const first = await Device.start({});
  const { server, time } = first.game;
  first.game.logIn();
  await settle([first]);
  const second = await Device.start({ server, now: time.epoch() });
  second.game.logIn();
  const devices = [first, second];
  first.earn(5000);
  await settle(devices);
  // Two logins, one reward.
  const given = 200 + 150;
  const network = new Network(server, lot);

  for (let step = 0; step < 40; step++) {
    network.isRough = true;
    const device = devices[lot(2)] ?? first;
    const { files } = device.game;
    const happens = [
      () => device.earn(1 + lot(50)),
      () => device.earn(1 + lot(50)),
      () => device.earn(-1 - lot(50)),
      () => device.game.GameSync.syncToServer(true),
      () => network.arrive(),
      () => {
        files.isFull = !files.isFull;
      },
      () => {
        network.isRough = false;
        network.forgetReplies();
        return device.restart();
      },
    ];
    await happens[lot(happens.length)]?.();
    await pass(devices, lot(4) * 10);
  }

  network.isRough = false;
  network.arrive();
  for (const { game } of devices) game.files.isFull = false;
  await settle(devices);
  const books = given + first.made + second.made;
  const { syncId } = first.game.User.userData;
  const { wallet } = server.table<{ wallet: { ca: number } }>('games')[syncId] ?? {};
  const held = devices.map(({ game }) => game.GameEconomy.cash.value);
  expect([...held, wallet?.ca]).toEqual([books, books, books]);
});
