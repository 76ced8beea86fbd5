import { expect, test } from 'vitest';
import { club, member } from '../testing/clubs.ts';
import { startClubs } from '../testing/startClubs.ts';

const form = {
  name: 'Night Owls',
  desc: '',
  badgeUrl: '2',
  minScoreReq: '1',
  joinType: '1',
  leaderId: 'me',
  creatorId: 'me',
};

test('who founds a club pays once, and all members will read that it is there', async () => {
  const { asked, enterChat, navigation, open, TeamConfig, TeamController, time, told, write } = await startClubs({
    answers: { ct: { id: '7', lu: '1000', w: '12' } },
  });
  open();
  expect(navigation.current()?.name).toBe('/RecommendedTeams');
  expect(TeamController.createTeam(form)).toBe(true);
  expect(TeamController.createTeam(form)).toBe(false);
  await time.advance(0);
  expect(asked.filter(({ action }) => action === 'ct')).toMatchObject([
    {
      service: 'team',
      data: { rank: '1', refId: 'me', name: 'Night Owls', searchName: 'nightowls', maxMembers: '30' },
    },
  ]);
  expect(told('team', 'createTeam')).toEqual([
    { a: 'createTeam', id: '7', name: 'Night Owls', badge: '2', joinedAt: 1000, rank: 1, creationPrice: '100' },
  ]);
  expect(TeamConfig.config.value.cash).toBe(400);
  expect(navigation.stack().map(({ name }) => name)).toEqual(['/TeamInfo']);

  expect(told('chat', 'connect')).toMatchObject([{ roomName: 't_7', lastGroupMessageAt: '0' }]);
  enterChat('7');
  enterChat('7');
  expect(told('chat', 'sendMessageToGroup')).toEqual([
    { a: 'sendMessageToGroup', message: 'sys:team:ct:7/Night Owls/2' },
  ]);
  write('7', 'me', 'sys:team:ct:7/Night Owls/2');
  expect(TeamController.isUserLeader()).toBe(true);
});

/** The player leads a club with two others. */
async function startAsLeader(answers = {}) {
  const members = [member('me', { r: 1, ts: 900 }), member('Bo', { ts: 100 }), member('Cy', { ts: 300 })];
  const game = await startClubs({
    answers: {
      st: { lu: '5', ...club('7', members), j: members },
      cr: {},
      lt: {},
      vt: club('8', [member('Di', { r: 1 })]),
      jt: club('8', [member('Di', { r: 1 }), member('me')]),
      ...answers,
    },
  });
  game.send('team', 'sti', { teamId: '7' });
  await game.time.advance(0);
  game.open();
  game.asked.length = 0;
  const said: string[] = [];
  game.core.handOver({ ...game.core.above, showToaster: (text) => said.push(text) });
  return {
    ...game,
    said,
    actions: () => game.asked.map(({ action }) => action).filter((action) => !['ggm', 'st'].includes(action)),
  };
}

test('a leader who joins another club hands theirs over, leaves it, and is in the other', async () => {
  const { actions, asked, navigation, TeamController, TeamInfo, time, told } = await startAsLeader();
  expect(TeamController.joinTeam({ teamId: '8' })).toBe(true);
  await time.advance(0);
  expect(actions()).toEqual(['vt', 'cr', 'lt', 'jt']);
  expect(asked[1]?.data).toMatchObject({ playerId: 'Cy', playerRank: '1', rank: '1', teamId: '7' });
  expect(asked[3]?.data).toMatchObject({ teamId: '8', rank: '10' });
  expect(told('chat', 'sendMessageToGroup').map(({ message }) => message)).toEqual([
    'sys:team:cr:Cy/Cy/owl.png/0/1',
    'sys:team:lt:me/Ada/owl.png/0/10',
  ]);
  expect(told('team', 'leaveTeam')).toEqual([]);
  expect(told('team', 'joinTeam')).toMatchObject([{ id: '8', joinedAt: 5, rank: 10 }]);
  expect([TeamController.getTeamId(), TeamInfo.selectedTab.value, navigation.current()?.name]).toEqual([
    '8',
    2,
    '/TeamInfo',
  ]);
  // The first club's room is left although the player never got into it.
  expect(told('chat', 'presenceUnavailable')).toHaveLength(1);
  expect(told('chat', 'connect').map(({ roomName }) => roomName)).toEqual(['t_7', 't_8']);
});

test('a leader leaves at once, also when the servers refuse the heir, who has just left', async () => {
  const { actions, navigation, TeamController, time, told } = await startAsLeader({ cr: false });
  TeamController.leaveTeam();
  await time.advance(0);
  expect([actions(), TeamController.getTeamId()]).toEqual([['cr', 'lt'], '']);
  expect([told('team', 'leaveTeam').length, navigation.current()?.name]).toEqual([1, '/RecommendedTeams']);
});

const [closed, unreachable] = [
  'Sorry, you cannot join this Club!',
  'Unable to complete action. Please try again in some time.',
];
const full = club(
  '8',
  Array.from({ length: 30 }, (_, i) => member(`${i}`)),
);

test.each([
  { that: 'is closed', answers: { vt: false }, asked: ['vt'], teamId: '7', heard: [closed] },
  { that: 'is full', answers: { vt: full }, asked: ['vt'], teamId: '7', heard: [closed] },
  { that: 'can’t be asked for', answers: { vt: undefined }, asked: ['vt'], teamId: '7', heard: [unreachable] },
  {
    that: 'is open, and theirs doesn’t answer',
    answers: { lt: undefined },
    asked: ['vt', 'cr', 'lt'],
    teamId: '7',
    heard: [unreachable],
  },
  { that: 'closes just then', answers: { jt: false }, asked: ['vt', 'cr', 'lt', 'jt'], teamId: '', heard: [closed] },
  {
    that: 'doesn’t answer',
    answers: { jt: undefined },
    asked: ['vt', 'cr', 'lt', 'jt'],
    teamId: '',
    heard: [unreachable],
  },
])('a member wants to join a club that $that', async (expected) => {
  const { actions, answers, navigation, said, TeamController, time, told } = await startAsLeader(expected.answers);
  TeamController.joinTeam({ teamId: '8' });
  await time.advance(0);
  expect([actions(), TeamController.getTeamId(), said]).toEqual([expected.asked, expected.teamId, expected.heard]);
  expect(told('team', 'leaveTeam')).toHaveLength(expected.teamId ? 0 : 1);
  expect(navigation.current()?.name).toBe(expected.teamId ? '/TeamInfo' : '/RecommendedTeams');
  answers.lt = {};
  expect(TeamController.leaveTeam()).toBe(expected.teamId !== '');
  await time.advance(0);
  expect([TeamController.getTeamId(), told('team', 'joinTeam')]).toEqual(['', []]);
});

test('the page of a club that has refused the player is asked for anew', async () => {
  const { answers, asked, open, TeamController, time } = await startClubs({ answers: { vt: full, jt: false } });
  open();
  const view = () => TeamController.viewTeam({ viewTeamId: '8' });
  view();
  await time.advance(0);
  expect(view()).toBe(false);
  answers.jt = undefined;
  TeamController.joinTeam({ teamId: '8' });
  await time.advance(0);
  expect(view()).toBe(false);
  answers.jt = false;
  TeamController.joinTeam({ teamId: '8' });
  await time.advance(0);
  expect(view()).toBe(true);
  expect(asked.filter(({ action }) => action === 'jt')).toHaveLength(2);
});

test('who changes clubs stays in the new one when only the app has heard of it', async () => {
  const { answers, navigation, send, TeamController, time, told } = await startAsLeader();
  answers.st = undefined;
  answers.jt = () => {
    send('team', 'sti', { teamId: '8' });
    return undefined;
  };
  TeamController.joinTeam({ teamId: '8' });
  await time.advance(0);
  expect([TeamController.getTeamId(), navigation.current()?.name]).toEqual(['8', '/TeamInfo']);
  expect(told('team', 'leaveTeam')).toEqual([]);
});

test('a search that fails can be made again, and finds the latest first', async () => {
  const { answers, RecommendedTeams, TeamController, time } = await startClubs({});
  const search = async () => {
    expect(TeamController.searchTeam({ search: 'owl' })).toBe(true);
    RecommendedTeams.searchString.value = 'Owl';
    await time.advance(0);
    return [RecommendedTeams.searchString.value, TeamController.searchedTeams.value?.map(({ id }) => id)];
  };
  expect(await search()).toEqual(['', undefined]);
  answers.set = {
    s: [
      { t: '1', n: 'Old Owls', m: 3, lu: 10 },
      { t: '2', n: 'New Owls', m: 30, lu: 20 },
    ],
  };
  expect(await search()).toEqual(['Owl', ['2', '1']]);
  expect(TeamController.searchedTeams.value?.[0]).toMatchObject({ name: 'New Owls', memberCount: 30, minScoreReq: 0 });
  answers.set = { s: null };
  expect(await search()).toEqual(['Owl', []]);
});

test('what a member has found is still listed when they have left their club', async () => {
  const { RecommendedTeams, TeamController, time } = await startAsLeader({ set: { s: [{ t: '8', n: 'Owls' }] } });
  TeamController.searchTeam({ search: 'owl' });
  await time.advance(0);
  TeamController.leaveTeam();
  await time.advance(0);
  expect([TeamController.isUserInTeam(), RecommendedTeams.shouldShowSearchSection()]).toEqual([false, true]);
});

test('a club is asked for once to be looked at', async () => {
  const { answers, asked, navigation, open, TeamController, TeamInfo, time } = await startClubs({});
  open();
  expect(TeamController.viewTeam({ viewTeamId: '8' })).toBe(true);
  await time.advance(0);
  expect(navigation.current()?.name).toBe('/RecommendedTeams');
  answers.vt = club('8', [member('Di', { ts: 5, s: 9, w: 12 }), member('Ed', { ts: 7, s: 1, w: 11 })]);
  expect(TeamController.viewTeam({ viewTeamId: '8' })).toBe(true);
  await time.advance(0);
  expect([navigation.current()?.name, TeamInfo.getTeam().name]).toEqual(['/TeamInfo', 'Club 8']);
  expect(TeamController.getAllTimeTeamMembersInfo('8').map(({ id }) => id)).toEqual(['Ed', 'Di']);
  expect(TeamController.getWeeklyTeamMembersInfo('8').map(({ weeklyScore }) => weeklyScore)).toEqual([9, 0]);
  expect(TeamController.viewTeam({ viewTeamId: '8' })).toBe(false);
  expect(asked.filter(({ action }) => action === 'vt')).toHaveLength(2);
});
