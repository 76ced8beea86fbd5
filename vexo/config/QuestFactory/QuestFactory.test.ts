import { expect, test } from 'vitest';
import { startVexo } from '../../testing/startVexo.ts';

const QUESTS = '/misc_web_server/quest_center/prod/27/0/v3/quest.json';
const SPARE = `/spare${QUESTS}`;
const RULES = '/qv_core_web/vexo/prod/questTypeProcessing.json';
const RUNTIMES = '/misc_web_server/configs/prod/runtimes/quests/current/config.json';

/** One quest for each name, all in one bucket. */
function questFile(...names: string[]): string {
  const quest = { qt: 'levelComplete', enabled: 1, gh: 27, cl: [0], pa: '40', re: 1 };
  const buckets = { only: { priority: 1, contents: names } };
  return JSON.stringify({
    qc: { qc_control: { buckets }, qc_new: { buckets, min_build: 500 } },
    quests: Object.fromEntries(names.map((name) => [name, quest])),
  });
}

const content = {
  [QUESTS]: questFile('level40'),
  [RULES]: '{"levelComplete":{"processingType":"absoluteProgression"},"unknown":{}}',
  [RUNTIMES]: '{"r":"dqut,5:6","l":7}',
};
const answers = { getDollar: () => ({ d: '250' }), getInGameProgress: () => ({ q: '{}' }) };
const init = { questTypeParams: { levelComplete: { progressKey: 'userLevel' } } };

test('the first start brings the quests, and the next has them without a network', async () => {
  const vexo = await startVexo({ content, answers, init });
  expect(vexo.heard.slice(0, 1)).toEqual([['initAcknowledge', { initComplete: 1 }]]);
  expect([...vexo.state.currentQuests.keys()]).toEqual(['level40']);
  expect(vexo.state.init.questTypeParams.get('levelComplete')?.processingType).toBe('absoluteProgression');
  expect(vexo.heard.map(([name]) => name)).toContain('updateNewTag');
  await vexo.time.advance(10_000);
  expect(vexo.Quests.getDollarValue()).toBe(250);
  vexo.tell('saveProgress');

  const next = await startVexo({ disk: vexo.disk, init });
  expect([...next.state.currentQuests.keys()]).toEqual(['level40']);
  expect(next.state.isProcessingLoaded).toBe(true);
  expect(next.Quests.getDollarValue()).toBe(250);
  expect(next.asked).not.toContain(QUESTS);
});

test.each([
  { env: 'prod', requests: [1, 1, 6, 20] },
  { env: 'staging', requests: [60, 60, 60, 60] },
] as const)('in $env, each fetch comes back after its time', async ({ env, requests }) => {
  const at = (path: string) => path.replaceAll('prod', env).replace('/v3', '');
  const files =
    env === 'prod' ? content : { [at(SPARE)]: content[QUESTS], [at(RULES)]: content[RULES], [at(RUNTIMES)]: '{}' };
  const adId = '8a6e0804-2bd0-4672-b79d-d97027f9071a';
  const all = { ...answers, getCrossGameProgress: () => ({ q: '{}' }) };
  const { asked, time } = await startVexo({ env, content: files, answers: all, init: { ...init, adId } });
  await time.advance(20_000);
  asked.length = 0;
  await time.advance(3_600_000);
  const fetches = ['getDollar', at(RUNTIMES), 'getInGameProgress', 'getCrossGameProgress'];
  expect(fetches.map((fetch) => asked.filter((one) => one === fetch).length)).toEqual(requests);
});

test('coins’ value whose answer is lost comes with the next minute, as long as there is none', async () => {
  let isThere = false;
  const getDollar = () => (isThere ? { d: '250' } : 'lost');
  const { Quests, asked, time } = await startVexo({ content, answers: { ...answers, getDollar }, init });
  await time.advance(30_000);
  isThere = true;
  await time.advance(60_000);
  expect(Quests.getDollarValue()).toBe(250);
  await time.advance(600_000);
  expect(asked.filter((one) => one === 'getDollar')).toHaveLength(2);
});

test.each<[string, Record<string, string | number>, string[], string[]]>([
  ['an error page', { [SPARE]: questFile('spare') }, [QUESTS, SPARE], ['spare']],
  ['no JSON', { [QUESTS]: '<html>', [SPARE]: questFile('spare') }, [QUESTS, SPARE], ['spare']],
  ['nothing usable on either host', { [QUESTS]: 500, [SPARE]: '[]' }, [QUESTS, SPARE], []],
  ['a file without quests', { [QUESTS]: '{}' }, [QUESTS], []],
])('the second host steps in for %s, once', async (_, files, requests, quests) => {
  const vexo = await startVexo({ content: files });
  const asked = () => vexo.asked.filter((path) => path.endsWith('quest.json'));
  expect(asked()).toEqual(requests);
  expect([...vexo.state.currentQuests.keys()]).toEqual(quests);
  vexo.tell('saveProgress');

  // What has failed counts as never asked for.
  const next = await startVexo({ disk: vexo.disk, content: { [QUESTS]: questFile('good') } });
  expect([...next.state.currentQuests.keys()]).toEqual(quests.length > 0 ? quests : ['good']);
});

test.each([
  ['control', 499, 'control'],
  ['new', 499, 'control'],
  ['new', 500, 'new'],
  ['gone', 500, 'control'],
])('a player of the variant "%s" with build %d gets "%s"', async (questAllocation, build, variant) => {
  const { state } = await startVexo({ content, init: { ...init, questAllocation, build } });
  expect(state.player?.questVariant).toBe(variant);
});

test('a damaged file of the player is kept aside, and the player begins anew', async () => {
  const vexo = await startVexo({ content, init });
  vexo.disk.files.set('/flutter-quests.json', { data: '{"dollarV', modified: 0 });
  const next = await startVexo({ disk: vexo.disk, init });
  expect(next.rows).toContain('debug:loadFailure:SyntaxError:quest_center:base_player_fail:view_flutter:');
  expect(next.state.player?.dollarValue).toBe(0);
  expect(next.disk.readText('/flutter-damaged-quests.json')).toBe('{"dollarV');
});

test('without knowing the player, nothing starts', async () => {
  const { asked, heard, time } = await startVexo({ content, init: { refId: '' } });
  await time.advance(60_000);
  expect(heard).toEqual([['toastHandler', { msg: 'Something went wrong!' }]]);
  expect(asked).toEqual([]);
});

test('another player hears nothing of the last one', async () => {
  const waiting: ((reply: Record<string, string>) => void)[] = [];
  const getInGameProgress = () => new Promise<Record<string, string>>((resolve) => waiting.push(resolve));
  const vexo = await startVexo({ content, answers: { getInGameProgress }, init });
  await vexo.time.advance(10_000);
  vexo.tell('resetQuestData', { progressRetentionState: 0 });
  vexo.asked.length = 0;
  await vexo.time.advance(60_000);
  expect(vexo.asked).toEqual([]);

  vexo.initialize({ refId: 'ben' });
  await vexo.time.advance(10_000);
  expect(waiting).toHaveLength(2);
  waiting[0]?.({ q: JSON.stringify({ l: 5, q: 'level40~3~40^' }) });
  await vexo.time.advance(0);
  expect(vexo.state.player?.inGameProgress.get('level40')?.status).not.toBe(3);
  waiting[1]?.({ q: JSON.stringify({ l: 5, q: 'level40~3~40^' }) });
  await vexo.time.advance(0);
  expect(vexo.state.player?.inGameProgress.get('level40')?.status).toBe(3);
});
