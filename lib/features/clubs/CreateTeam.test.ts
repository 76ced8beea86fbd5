import { expect, test } from 'vitest';
import type { Section } from '../../../platform/record.ts';
import { club, member } from './testing/clubs.ts';
import { startClubs } from './testing/startClubs.ts';

async function startForm({ config = {}, ...options }: { config?: Section } & Parameters<typeof startClubs>[0] = {}) {
  const game = await startClubs(options);
  game.open(config);
  const form = await import('./CreateTeam.ts');
  return { ...game, form, sent: () => game.asked.filter(({ action }) => ['ct', 'ut'].includes(action)) };
}

test.each([
  { name: 'Ow ', fault: 'Club Name should have at least 3 characters!' },
  { name: 'Crap Owls', fault: 'Please avoid offensive words in the Club name!' },
  { name: 'Owls', description: 'so much crap', fault: 'Please avoid offensive words in your Club description!' },
])('$fault', async ({ name, description = '', fault }) => {
  const { form, Profanity, sent } = await startForm();
  await Profanity.readProfanityList();
  form.name.value = name;
  form.description.value = description;
  form.create();
  expect([form.teamNameInvalid.value + form.teamDescriptionInvalid.value, sent()]).toEqual([fault, []]);
});

test('a club costs what the app says now, and who has too little is led to the store', async () => {
  const { form, open, sent, TeamConfig, time, told } = await startForm({
    config: { cash: '99' },
    answers: { ct: { id: '7', lu: '5', w: '1' } },
  });
  form.name.value = 'Owls';
  form.create();
  expect([sent(), told('team', 'openStore').length]).toEqual([[], 1]);
  open({ creationPrice: '99', cash: '99' });
  form.create();
  await time.advance(0);
  expect(sent()).toMatchObject([{ data: { name: 'Owls', badgeUrl: '1', minScoreReq: '1', joinType: '1' } }]);
  expect([TeamConfig.config.value.cash, form.name.value]).toEqual([0, '']);
});

test('a leader changes the club; a least score between the steps stays, and nobody asks for more than they have', async () => {
  const members = [member('me', { r: 1 }), member('Bo')];
  const { answers, form, identify, navigation, send, sent, TeamController, time } = await startForm({
    answers: { st: { lu: '5', ...club('7', members, { ms: 250, d: 'Hoot' }), j: members }, ut: {} },
  });
  send('team', 'sti', { teamId: '7' });
  await time.advance(0);
  identify({ score: 999 });
  navigation.push({ name: '/EditTeam', view: 'EditTeam' });
  form.fillFromTeam();
  expect([form.getMinScore(), form.hasChanges(), form.save()]).toEqual(['250', false, false]);
  form.moveMinScore(1);
  expect(form.getMinScore()).toBe('250');
  form.moveMinScore(-1);
  form.description.value = '';
  expect([form.getMinScore(), form.save(), form.teamDescriptionInvalid.value]).toEqual([
    '0',
    false,
    'Please enter a description',
  ]);
  form.description.value = 'Hoot hoot';
  form.chooseBadge('3');
  expect([form.getBadges(), form.save()]).toEqual([['3', '1', '2'], true]);
  await time.advance(0);
  expect(sent()).toMatchObject([{ data: { desc: 'Hoot hoot', badgeUrl: '3', minScoreReq: '1', teamId: '7' } }]);
  expect([form.hasChanges(), navigation.current()?.name]).toEqual([false, '/TeamInfo']);
  // The servers write in their own way that everybody may join.
  answers.st = { lu: '6', t: { ms: 0 } };
  send('team', 'sti', { teamId: '7' });
  await time.advance(0);
  form.fillFromTeam();
  expect([TeamController.team.minScoreReq, form.hasChanges()]).toEqual([0, false]);
});

test('a search needs three letters, asks for them without blanks, and only once', async () => {
  const { answers, asked, RecommendedTeams, time } = await startForm();
  const search = await import('./search.ts');
  const searches = () => asked.filter(({ action }) => action === 'set').map(({ data }) => data.search);
  const type = async (text: string) => {
    RecommendedTeams.fieldText.value = text;
    search.start();
    await time.advance(0);
  };
  await type('Ab');
  expect(searches()).toEqual([]);
  await type('A b');
  answers.set = { s: [] };
  await type('A b');
  await type('A b');
  expect(searches()).toEqual(['ab', 'ab']);
  search.clear();
  await type('A b');
  expect(searches()).toHaveLength(3);
});
