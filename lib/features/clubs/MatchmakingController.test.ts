import { expect, test } from 'vitest';
import type { Section } from '../../../platform/record.ts';
import { club, member } from './testing/clubs.ts';
import { startClubs } from './testing/startClubs.ts';

const config = {
  keys: ['quiet', 'busy', 'busiest', 'young'],
  fallbackKeysSequence: ['young'],
  keysDist: { quiet: 0.25, busy: 0.125 },
  scoresRange: [0, 100, 500],
  scoresMultiplier: [1, 10, 0.5],
  maxMatches: 20,
  minMatches: 10,
  addMatchFunc: 'ADD_TEAM_IN_MATCH',
  matchDetailsFunc: 'GET_TEAM_MATCH_DETAILS',
};
const smi = { numMatchmaking: '1', matchmakingConfig: JSON.stringify([config]) };

const entry = (id: string, minScore = 0, size = 3) => ({ m: id, k: 'quiet', i: `Club ${id}:2:${minScore}:1:${size}` });
const list = (name: string, count: number) => Array.from({ length: count }, (_, i) => entry(`${name}${i}`));

async function startWithLists(lists: Record<string, object[]>, m?: object[]) {
  const files = Object.entries(lists).map(([key, entries]) => [`/matchmaking/${key}.json`, JSON.stringify(entries)]);
  const game = await startClubs({ files: Object.fromEntries(files), answers: { ggm: m && { m } } });
  game.send('matchmaking', 'smi', smi);
  const open = async () => {
    game.open();
    await game.time.advance(0);
    return game.TeamMatchmaking.getRecommendedTeams().map(({ id }) => id);
  };
  return { ...game, open };
}

test('who opens the list sees clubs with room for them, and the old ones while the servers are silent', async () => {
  const { answers, asked, open, TeamMatchmaking } = await startWithLists({}, [
    entry('open'),
    entry('open'),
    entry('full', 0, 30),
    entry('nearly full', 1000, 29),
    entry('too good', 1001),
    { m: 'broken', i: 'Club:2' },
  ]);
  expect((await open()).sort()).toEqual(['nearly full', 'open']);
  expect(asked).toMatchObject([{ service: 'matchmaking', data: { matchTypeId: '0', numMatches: '10' } }]);
  expect(TeamMatchmaking.getRecommendedTeams().find(({ id }) => id === 'open')).toMatchObject({
    name: 'Club open',
    badgeUrl: '2',
    minScoreReq: 0,
    joinType: 1,
    memberCount: 3,
  });
  answers.ggm = undefined;
  expect(await open()).toHaveLength(2);
  answers.ggm = {};
  expect(await open()).toHaveLength(2);
  expect(asked).toHaveLength(3);
});

test('clubs that have come stay before the player, though a slow network had them asked for again', async () => {
  const { answers, open, TeamMatchmaking, time } = await startWithLists({});
  const waiting: ((answer: Section) => void)[] = [];
  answers.ggm = () => new Promise((resolve) => waiting.push(resolve));
  await open();
  TeamMatchmaking.refreshRecommendedTeams();
  for (const [i, id] of ['first', 'late'].entries()) {
    waiting[i]?.({ m: [entry(id)] });
    await time.advance(0);
  }
  expect(TeamMatchmaking.getRecommendedTeams().map(({ id }) => id)).toEqual(['first']);
});

test.each([
  ['the servers add what is missing', { quiet: 4 }, 20, { numMatches: '6' }, { quiet: 4, global: 6 }],
  ['each group gives its share', { quiet: 8, busy: 8 }, 0, undefined, { quiet: 5, busy: 3, young: 2 }],
  ['the last resort only fills up', { young: 30 }, 0, undefined, { young: 10 }],
])('%s', async (_, counts: Record<string, number>, global, data, expected: Record<string, number>) => {
  const lists = Object.fromEntries(
    Object.entries({ young: 0, ...counts }).map(([key, count]) => [key, list(key, count)]),
  );
  if (!data) lists.young = list('young', 30);
  const { asked, open } = await startWithLists(lists, list('global', global));
  const found = await open();
  const count = (key: string) => found.filter((id) => id.startsWith(key)).length;
  expect(Object.fromEntries(Object.keys(expected).map((key) => [key, count(key)]))).toEqual(expected);
  expect(asked).toMatchObject(data ? [{ data }] : []);
});

const WEEK = 604_800;
const NOW = new Date('2026-03-02T10:00').getTime() / 1000;

test.each([
  ['of this week or the last', NOW - WEEK, { ps: 9000, pm: 1 }, 'young'],
  ['whose members do little', NOW - 2 * WEEK, { ps: 100, ph: 9, pc: 1, pm: 2 }, 'quiet'],
  ['whose members do much', NOW - 2 * WEEK, { ps: 100, ph: 10, pc: 1, pm: 2 }, 'busy'],
  ['whose members do the most', NOW - 2 * WEEK, { ps: 5000, pm: 2 }, 'busiest'],
  ['where nobody was', NOW - 2 * WEEK, { ps: 100, pm: 0 }, undefined],
])('with a new week, others hear of a club %s', async (_, ca, lastWeek, key) => {
  const members = [member('me'), member('Bo')];
  const { answers, asked, send, time } = await startClubs({
    answers: { st: { lu: '5', ...club('7', members, { ca }), j: members } },
  });
  send('matchmaking', 'smi', smi);
  const sync = () => {
    send('team', 'sti', { teamId: '7' });
    return time.advance(0);
  };
  await sync();
  answers.st = { lu: '6', t: { w: 13, ...lastWeek } };
  await sync();
  const told = asked.filter(({ action }) => action === 'ugm').map(({ data }) => data);
  const data = { matchmakingKey: key, matchId: '7', matchInfo: 'Club 7:2:0:1:2', matchTypeId: '0' };
  expect(told).toMatchObject(key ? [data] : []);
});
