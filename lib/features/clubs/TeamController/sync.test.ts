import { expect, test } from 'vitest';
import type { Section } from '../../../../platform/record.ts';
import { club, member } from '../testing/clubs.ts';
import { startClubs } from '../testing/startClubs.ts';

const members = [member('Bo', { r: 1, ts: 500, s: 40, h: 2 }), member('me', { ts: 1000, s: 30, h: 1 })];

/** The player is in club 7, in its chat, and nothing is on its way. */
async function startInClub() {
  const game = await startClubs({ answers: { st: { lu: '5', ...club('7', [], { h: 200 }), j: members } } });
  game.send('team', 'sti', { teamId: '7' });
  await game.time.advance(0);
  game.open();
  game.enterChat('7');
  game.answers.st = { lu: '6' };
  const sync = async () => {
    game.asked.length = 0;
    game.send('team', 'sti', { teamId: '7' });
    await game.time.advance(0);
    const { data = {} } = game.asked.find(({ action }) => action === 'st') ?? {};
    const own = JSON.parse(`${data.teamMembers}`).find(({ u }: { u: string }) => u === 'me');
    return { ...data, own } as Record<string, unknown>;
  };
  const notices = () =>
    game.ChatController.getChatHistoryForContact('t_7')?.messages.map(
      (message) => game.TeamController.getNotice(message)?.text,
    );
  return { ...game, sync, notices };
}

test('a club that only the servers know comes back whole, with its week', async () => {
  const { TeamController, notices, told } = await startInClub();
  expect(TeamController.team).toMatchObject({ name: 'Club 7', weekNumber: 12, bestWeekScore: 200, createdAt: 5 });
  expect(TeamController.getWeeklyTeamMembersInfo('7').map(({ id, weeklyScore }) => [id, weeklyScore])).toEqual([
    ['Bo', 40],
    ['me', 30],
  ]);
  expect([TeamController.getTeamTotalScore(), TeamController.getTeamWeeklyScore(), notices()]).toEqual([
    1500,
    100,
    undefined,
  ]);
  expect(told('team', 'syncTeam')).toEqual([{ a: 'syncTeam', name: 'Club 7', badge: '2', joinedAt: 5, rank: 10 }]);
});

test('what the player has done is told as totals, and counts once however often it is told', async () => {
  const { answers, identify, sync, TeamController } = await startInClub();
  identify({ score: 1050 });
  TeamController.incWeeklyHelpsDone();
  TeamController.incWeeklyChatsDone();
  expect([TeamController.getTeamWeeklyScore(), TeamController.getTeamWeeklyHelps()]).toEqual([150, 11]);

  answers.st = undefined;
  const lost = await sync();
  expect(lost).toMatchObject({ weeklyScore: '30', newChats: '1', own: { s: 80, h: 2 } });
  TeamController.incWeeklyChatsDone();
  answers.st = () => {
    // While the answer is on its way, the player plays on.
    identify({ score: 1060 });
    return { lu: '7', s: { s: 160 }, m: [member('me', { ts: 1050, s: 80, h: 2 })] };
  };
  const again = await sync();
  expect([again.newChats, again.chatReport]).toEqual([lost.newChats, lost.chatReport]);
  expect(TeamController.getMyDetails()).toMatchObject({ totalScore: 1060, weeklyScore: 90, weeklyHelps: 2 });
  expect([TeamController.getTeamWeeklyScore(), TeamController.getTeamWeeklyHelps()]).toEqual([170, 11]);

  answers.st = { lu: '8' };
  const next = await sync();
  expect([next.newChats, next.own]).toMatchObject(['1', { s: 90 }]);
  expect(next.chatReport).not.toBe(lost.chatReport);
  expect(await sync()).not.toHaveProperty('newChats');
  expect(TeamController.team.weeklyChats).toBe(22);
});

test('what another device has scored counts once, whenever this one hears of it', async () => {
  const { answers, identify, sync, TeamController } = await startInClub();
  // The servers know it already.
  answers.st = { lu: '6', m: [member('me', { ts: 1050, s: 80 })] };
  await sync();
  identify({ score: 1050 });
  expect(TeamController.getMyDetails()).toMatchObject({ totalScore: 1050, weeklyScore: 80 });
  identify({ score: 1060 });
  expect(TeamController.getMyDetails()).toMatchObject({ totalScore: 1060, weeklyScore: 90 });
});

test('a new week begins at nothing, and says who was best in the last one', async () => {
  const { answers, identify, notices, sync, TeamController } = await startInClub();
  identify({ score: 1050 });
  answers.st = {
    lu: '9',
    t: { w: 13, h: 300, ps: 250, pm: 2 },
    s: { s: 5 },
    m: [member('Bo', { w: 13, ps: 80, ph: 4, s: 5 }), member('me', { w: 13, ps: 80, ph: 1 })],
  };
  await sync();
  expect(notices()).toEqual([
    'Bo is the top Helper of the week! Congratulations!',
    'Records broken! An all-time best Weekly Leaves of 300 has been achieved! Go Team!',
  ]);
  expect([TeamController.getTeamWeeklyScore(), TeamController.getTeamWeeklyHelps()]).toEqual([5, 0]);
  expect(TeamController.team).toMatchObject({ prevWeekScore: 250, prevWeekHelps: 0, weeklyScoreInc: 0 });
  answers.st = { lu: '10', t: { w: 13 } };
  await sync();
  expect(notices()).toHaveLength(2);
});

test('the chat stays as long as the app names the same club, also after a restart', async () => {
  const { files, write } = await startInClub();
  write('7', 'Bo', 'Hello');
  await Promise.resolve();
  const { ChatController, send, TeamController, told } = await startClubs({ files });
  const said = () => ChatController.getChatHistoryForContact('t_7')?.messages.map(({ messageText }) => messageText);
  send('team', 'sti', { teamId: '7' });
  expect([said(), TeamController.team.members.length]).toEqual([['Hello'], 2]);
  send('team', 'sti', { teamId: '8' });
  expect([said(), TeamController.getTeamId()]).toEqual([undefined, '8']);
  expect(told('team', 'leaveTeam')).toEqual([]);
  send('team', 'sti');
  expect([TeamController.isUserInTeam(), told('team', 'leaveTeam').length]).toEqual([false, 1]);
});

test('who is no longer a member is shown other clubs', async () => {
  const { answers, ChatController, navigation, sync, TeamController, told, write } = await startInClub();
  write('7', 'Bo', 'Goodbye');
  answers.st = { p: 'false' };
  await sync();
  expect([TeamController.isUserInTeam(), navigation.current()?.name]).toEqual([false, '/RecommendedTeams']);
  expect([told('team', 'leaveTeam').length, ChatController.getConversations()]).toEqual([1, []]);
});

test('a member who comes or goes starts one sync, which nobody has to wait for in vain', async () => {
  const { answers, asked, notices, TeamController, time, write } = await startInClub();
  let answer = (_: Section) => {};
  answers.st = () =>
    new Promise<Section>((resolve) => {
      answer = resolve;
    });
  answers.set = { s: null };
  asked.length = 0;
  write('7', 'Di', 'sys:team:jt:Di/Di/owl.png/0/10');
  write('7', 'Di', 'sys:team:lt:Bo/Bo/owl.png/0/10');
  write('7', 'Ed', 'sys:team:jt:Ed/Ed/owl.png/0/10');
  expect(notices()).toEqual([
    'Ed joined the Club! Give them a warm welcome!',
    undefined,
    'Di joined the Club! Give them a warm welcome!',
  ]);
  expect(TeamController.searchTeam({ search: 'owl' })).toBe(true);
  await time.advance(0);
  expect(asked.map(({ action }) => action)).toEqual(['st']);
  answer({ lu: '9' });
  await time.advance(0);
  expect(asked.map(({ action }) => action)).toEqual(['st', 'set', 'st']);
});
