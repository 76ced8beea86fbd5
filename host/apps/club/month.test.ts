import { expect, test } from 'vitest';
import { type Lot, lotsFrom, Network, seeds } from '../../../lib/testing/roughNetwork.ts';
import { PRICE, REQUEST_COOL_DOWN } from '../../../wire/clubs.ts';
import { club, type Phone, play } from './testing/phones.ts';

/*
 * A month of three players who share clubs, one of them on two devices, while all that can go wrong does: answers are lost,
 * late or doubled, games die in the middle of what they do, and phones have no network or a wrong clock.
 */

const HOUR = 3_600_000;
/** By so much, a phone's clock is wrong. */
const errors = [0, 0, 48 * HOUR, -48 * HOUR, HOUR / 3, -1.5 * HOUR];
/** Devices are used one after the other, and only the servers know what time it is. */
let now = 0;

class Device {
  error = 0;

  private constructor(public phone: Phone) {}

  static async start(server?: Phone['server']): Promise<Device> {
    return new Device(await play({ server, now }));
  }

  async use(seconds: number): Promise<void> {
    const { pass, server, time } = this.phone;
    const { error } = this;
    time.setEpoch(now + error);
    server.now = () => time.epoch() - error;
    await pass(seconds);
    now = server.now();
    // Nobody else comes into these clubs: who lives on the servers does as they like.
    server.table('plans').clear('');
  }

  /** The game writes so many more files. It dies when it is started again. */
  failAfter(writes: number): void {
    const { files } = this.phone;
    const save = files.save.bind(files);
    let left = writes;
    files.save = (...file) => (left-- > 0 ? save(...file) : new Promise(() => {}));
  }

  async restart(): Promise<void> {
    // The old game takes in no answer any more.
    this.failAfter(0);
    const { error } = this;
    const { files, server } = this.phone;
    this.phone = await play({ server, files, now: now + error, error });
  }
}

interface Founded {
  id: string;
  name: string;
  creatorId: string;
}

const foundedClubs = ({ server }: Phone) =>
  server
    .table<Founded>('clubs')
    .all()
    .filter(({ name }) => name === club.name);

/** Joins another one of the players' clubs, or founds one. */
function move(phone: Phone): void {
  const { TeamController } = phone;
  const other = foundedClubs(phone).find(({ id }) => id !== TeamController.getTeamId());
  if (other) TeamController.joinTeam({ teamId: other.id });
  else if (TeamController.isUserInTeam()) TeamController.leaveTeam();
  else TeamController.createTeam(club);
}

/** Taps whatever there is to tap, and mostly more than once. */
function dealInHints({ cards, TeamChat, TeamConfig }: Phone, lot: Lot): void {
  // There are two others to give them.
  TeamConfig.change({ numGiftsPerRequest: 1 + lot(2) });
  for (let taps = lot(3); taps > 0; taps--) TeamChat.askForHelp();
  for (const card of cards()) for (let taps = lot(8); taps > 0; taps--) TeamChat.giveOrClaim(card);
}

interface Message {
  from: string;
  text: string;
}

/** The details of all messages that ask for hints, or give one. */
function detailsOf(messages: Message[], action: 'ask' | 'give'): string[][] {
  return messages.flatMap(({ text }) => (text.startsWith(`sys:gift:${action}:`) ? [text.split('/')] : []));
}

test.each(seeds(7))('in a month of trouble no hint is lost or doubled (%i)', { timeout: 300_000 }, async (seed) => {
  const lot = lotsFrom(seed);
  now = new Date('2027-01-08T10:00').getTime();
  const ada = await Device.start();
  const { server } = ada.phone;
  const [bo, cy, tablet] = [await Device.start(server), await Device.start(server), await Device.start(server)];
  const devices = [ada, bo, cy, tablet] as const;
  for (const { phone } of [ada, bo, cy]) phone.GameEconomy.addCash(5000, 'test');
  for (const device of [ada, tablet]) {
    device.phone.logIn();
    await device.use(130);
  }
  const coins = devices.map(({ phone }) => phone.GameEconomy.cash.peek());

  const network = new Network(server, lot);
  for (let visit = 0; visit < 100; visit++) {
    const device = devices[lot(4)] ?? ada;
    const { apps, host, TeamController } = device.phone;
    device.phone.isOnline = lot(5) > 0;
    network.isRough = lot(2) > 0;
    if (lot(6) === 0) device.error = errors[lot(errors.length)] ?? 0;
    if (lot(8) === 0) device.failAfter(lot(20));
    apps.openApplication(host, 'team');
    await device.use(5 + lot(5));
    if (TeamController.team.members.length < 2 ? lot(2) === 0 : lot(20) === 0) move(device.phone);
    await device.use(lot(5));
    dealInHints(device.phone, lot);
    await device.use(lot(6) === 0 ? 70 : 5);
    if (lot(4) === 0) network.arrive();
    if (lot(8) === 0) await device.restart();
    network.sleep();
    now += lot(15) * HOUR;
  }

  network.isRough = false;
  network.arrive();
  for (const device of devices) {
    device.error = 0;
    await device.restart();
  }
  for (const device of [...devices, ...devices]) {
    const { apps, cards, GameSync, host, TeamChat } = device.phone;
    apps.openApplication(host, 'team');
    await device.use(10);
    for (const card of cards()) if (card.responses.length === card.maxGifts) TeamChat.giveOrClaim(card);
    await device.use(10);
    GameSync.syncToServer(true);
    await device.use(75);
  }

  const messages = server.table<Message>('messages').all();
  for (const [i, { phone }] of devices.entries()) {
    const id = phone.User.getQvId();
    const asked = detailsOf(messages, 'ask').filter(([, , from]) => from === id);
    const given = detailsOf(messages, 'give').filter(([, , , , to]) => to === id);
    const counts = asked.map(([, , , end, count]) => ({
      wanted: Number(count),
      given: given.filter((gift) => gift[3] === end).length,
    }));
    const due = counts.reduce((sum, { wanted, given }) => sum + (given === wanted ? wanted : 0), 0);
    expect(phone.GameEconomy.specialHints.peek()).toEqual([due, 0, 0]);
    const ends = asked.map(([, , , end]) => Number(end)).sort();
    const pauses = ends.slice(1).map((end, n) => end - (ends[n] ?? 0));
    expect(Math.min(...pauses)).toBeGreaterThanOrEqual(REQUEST_COOL_DOWN);
    // One that was closed before its price was taken has cost nothing.
    const founded = messages.filter(({ from, text }) => from === id && text.startsWith('sys:team:ct:'));
    const open = foundedClubs(phone).filter(({ creatorId }) => creatorId === id);
    const paid = ((coins[i] ?? 0) - phone.GameEconomy.cash.peek()) / PRICE;
    expect(paid).toBeGreaterThanOrEqual(open.length);
    expect(paid).toBeLessThanOrEqual(founded.length);
  }
  expect(tablet.phone.GameEconomy.cash.peek()).toBe(ada.phone.GameEconomy.cash.peek());
});
