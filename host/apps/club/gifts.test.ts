import { expect, test } from 'vitest';
import { ranks } from '../../../wire/clubs.ts';
import { club, meet, type Phone, play } from './testing/phones.ts';

const HOUR = 3600;

/** The player asks for one hint: two phones are enough then. */
function ask({ TeamChat, TeamConfig }: Phone): void {
  TeamConfig.change({ numGiftsPerRequest: 1 });
  TeamChat.askForHelp();
}

/** The player taps the button of each card, so many times. */
function tapCards({ cards, TeamChat }: Phone, taps = 1): void {
  for (const card of cards()) for (let tap = 0; tap < taps; tap++) TeamChat.giveOrClaim(card);
}

async function pass(phones: Phone[], seconds = 10): Promise<void> {
  for (const phone of phones) await phone.pass(seconds);
}

const hintsOf = ({ GameEconomy }: Phone) => GameEconomy.specialHints.peek()[0];
/** How often a player has helped in this week, as somebody's phone has it. */
const helpsOf = ({ User }: Phone, { TeamController }: Phone) =>
  TeamController.getTeamMemberDetails(User.getQvId())?.weeklyHelps;
/** How long the button counts down, in hours. */
const waitOf = ({ TeamConfig, time }: Phone) =>
  Math.max(0, (TeamConfig.config.peek().nextGiftRequestAt - time.epoch() / 1000) / HOUR);
/** How much each card has, of how much. */
const meters = ({ cards }: Phone) => cards().map(({ maxGifts, responses }) => `${responses.length}/${maxGifts}`);

test('hints that were given while the phone was off wait for their owner, there and on a new phone', async () => {
  const [ada, bo] = await meet();
  bo.logIn();
  await bo.pass(20);
  ask(bo);
  await pass([bo, ada]);
  tapCards(ada);
  // The request is no longer among the messages that are kept.
  for (let i = 0; i < 510; i++) ada.ChatController.sendMessageToGroup(`${i}`);
  await ada.pass(10);
  const now = ada.time.epoch() + 25 * HOUR * 1000;
  for (const files of [bo.files, undefined]) {
    const phone = await play({ server: ada.server, files, now });
    if (!files) phone.logIn();
    // The game runs on for a while before the player thinks of their club.
    await phone.pass(30);
    await phone.openClub();
    expect(meters(phone)).toEqual(['1/1']);
    if (files) continue;
    tapCards(phone, 2);
    await phone.pass(10);
    expect([hintsOf(phone), meters(phone)]).toEqual([1, []]);
  }
});

test('without a network, the player asks and helps once however often they tap, and their buttons say so', async () => {
  const [ada, bo] = await meet();
  ask(ada);
  await pass([ada, bo]);
  bo.isOnline = false;
  for (let minute = 0; minute < 4; minute++) {
    ask(bo);
    tapCards(bo, 4);
    await bo.pass(61);
  }
  expect([Math.round(waitOf(bo)), helpsOf(bo, bo)]).toEqual([4, 1]);
  bo.isOnline = true;
  await pass([bo, ada, bo]);
  expect([meters(ada), meters(bo)]).toEqual([['1/1', '0/1'], ['0/1']]);
  expect(bo.server.table('gifts').all()).toHaveLength(2);
  for (const phone of [ada, bo]) {
    await phone.openClub();
    expect(helpsOf(bo, phone)).toBe(1);
  }
});

test.each([false, true])(
  'a guest who logs in to an account brings their hints along (it has a club: %s)',
  async (hasClub) => {
    const [ada, bo] = await meet();
    const before = await play({ server: ada.server, now: ada.time.epoch() });
    before.logIn();
    await before.pass(20);
    if (hasClub) {
      await before.openClub();
      before.TeamController.createTeam({ ...club, name: 'Elsewhere' });
      await before.pass(5);
    }
    ask(bo);
    await pass([bo, ada]);
    tapCards(ada);
    await pass([ada, bo]);
    bo.logIn();
    await bo.pass(20);
    expect(bo.User.getQvId()).toBe(before.User.getQvId());
    await bo.openClub();
    // From a club that is no longer theirs, hints come by themselves.
    expect([bo.TeamController.team.name, meters(bo)]).toEqual(hasClub ? ['Elsewhere', []] : [club.name, ['1/1']]);
    tapCards(bo);
    await bo.pass(10);
    expect(hintsOf(bo)).toBe(1);
  },
);

test.each([false, true])(
  'a guest who leads a club goes on leading it with their account, and is helped as before (it was there, too: %s)',
  async (isThere) => {
    const [ada, bo] = await meet();
    const teamId = ada.TeamController.getTeamId();
    const before = await play({ server: ada.server, now: ada.time.epoch() });
    before.logIn();
    await before.pass(20);
    if (isThere) {
      await before.openClub();
      before.TeamController.joinTeam({ teamId });
      await before.pass(5);
      // Others are better players.
      const members = ada.server.table<{ total: number }>('members');
      const bos = `${teamId}/${bo.User.getQvId()}`;
      members.set(bos, Object.assign(members.get(bos) ?? {}, { total: 1000 }));
    }
    for (const phone of [ada, bo, ada]) {
      ask(phone);
      await phone.pass(10);
    }
    tapCards(ada);
    await ada.pass(10);
    ada.logIn();
    await pass([ada, bo], 20);
    const known = bo.TeamController.getTeamMemberDetails(before.User.getQvId());
    expect(known).toMatchObject({ rank: ranks.leader, weeklyHelps: 1 });
    expect(meters(bo)).toEqual(['1/1', '0/1']);
    tapCards(bo);
    await pass([bo, ada]);
    await ada.openClub();
    tapCards(ada);
    await ada.pass(10);
    expect(hintsOf(ada)).toBe(1);
  },
);

test('what a guest has asked for and given without a network arrives, though they have logged in first', async () => {
  const [ada, bo] = await meet();
  const before = await play({ server: ada.server, now: ada.time.epoch() });
  before.logIn();
  await before.pass(20);
  ask(ada);
  await pass([ada, bo]);
  bo.isOnline = false;
  ask(bo);
  tapCards(bo);
  await bo.pass(5);
  // The login is faster than the chat.
  bo.navigation.back();
  bo.isOnline = true;
  bo.logIn();
  await pass([bo, ada], 40);
  expect(bo.User.getQvId()).toBe(before.User.getQvId());
  expect(meters(ada)).toEqual(['1/1', '0/1']);
});

test('what was taken on one device is gone on the other', async () => {
  const [ada, bo] = await meet();
  bo.logIn();
  await bo.pass(20);
  const tablet = await play({ server: ada.server, now: ada.time.epoch() });
  tablet.logIn();
  await tablet.pass(20);
  await tablet.openClub();
  ask(bo);
  await pass([bo, ada, tablet]);
  tapCards(ada);
  await pass([ada, bo, tablet]);
  expect([meters(bo), meters(tablet)]).toEqual([['1/1'], ['1/1']]);
  expect(Math.round(waitOf(tablet))).toBe(4);
  tapCards(bo);
  await pass([bo, tablet]);
  expect([meters(bo), meters(tablet)]).toEqual([[], []]);
});

test.each([48, -48])('a clock that is %i hours off keeps nobody from asking, helping and taking', async (hours) => {
  const [ada, bo] = await meet();
  const { server } = ada;
  server.now = () => ada.time.epoch();
  bo.time.setEpoch(bo.time.epoch() + hours * HOUR * 1000);
  await bo.pass(10);
  for (const phone of [ada, bo]) ask(phone);
  await pass([bo, ada, bo]);
  for (const phone of [ada, bo]) tapCards(phone);
  await pass([bo, ada]);
  expect([meters(ada), meters(bo)]).toEqual([['1/1'], ['1/1']]);
  // The player sets it right.
  bo.time.setEpoch(ada.time.epoch());
  await bo.pass(10);
  expect([meters(bo), Math.round(waitOf(bo))]).toEqual([['1/1'], 4]);
  for (const phone of [ada, bo]) tapCards(phone);
  await pass([bo, ada]);
  expect([ada, bo].map(hintsOf)).toEqual([1, 1]);
});

test.each([true, false])(
  'hints come along when their owner leaves the club, also for another one (%s)',
  async (isForAnother) => {
    const [ada, bo] = await meet();
    ask(bo);
    await pass([bo, ada]);
    tapCards(ada);
    await pass([ada, bo]);
    const other = ada.server
      .table<{ id: string; minScore: number }>('clubs')
      .all()
      .find(({ id, minScore }) => id !== ada.TeamController.getTeamId() && !minScore);
    if (isForAnother) bo.TeamController.joinTeam({ teamId: other?.id ?? '' });
    else bo.TeamController.leaveTeam();
    await bo.pass(15);
    expect([bo.TeamController.getTeamId(), hintsOf(bo)]).toEqual([isForAnother ? other?.id : '', 1]);
  },
);

test('hints that were taken without a network come as soon as it is back', async () => {
  const [ada, bo] = await meet();
  ask(bo);
  await pass([bo, ada]);
  tapCards(ada);
  await pass([ada, bo]);
  bo.isOnline = false;
  tapCards(bo);
  await bo.pass(100);
  expect([hintsOf(bo), meters(bo)]).toEqual([0, []]);
  bo.isOnline = true;
  await bo.pass(5);
  expect([hintsOf(bo), meters(bo)]).toEqual([1, []]);
});
