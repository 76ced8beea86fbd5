import { unzipSync } from 'fflate';
import { expect, test } from 'vitest';
import { writeCall } from '../wire/envelope.ts';
import { sign } from '../wire/signing.ts';
import { GameServer } from './index.ts';
import { makeKeys } from './settings.ts';

const origin = 'http://game.test';

test('the quests and their look come to every kind of client, with all pictures in one file', async () => {
  const server = new GameServer({ keys: makeKeys(), makeContent: async () => new Uint8Array([1]) });
  const get = (address: string) => server.fetch(new Request(address));
  const files = [
    ...[0, 1, 2].map((client) => `misc_web_server/quest_center/prod/27/${client}/v7/quest.json`),
    'misc_web_server/quest_center/staging/27/0/quest.json',
    'misc_web_server/configs/prod/runtimes/quests/current/config.json',
    'qv_core_web/vexo/staging/questTypeProcessing.json',
    'qv_core_web/vexo/prod/27/quests_UI.json',
  ];
  const answers = await Promise.all(files.map(async (path) => (await get(`${origin}/content/${path}`)).json()));
  const { assetsUrl, variantUIData } = answers.at(-1);
  const pack = unzipSync(new Uint8Array(await (await get(assetsUrl)).arrayBuffer()));
  const { app_bar_back_icon: back } = variantUIData.qc_control.appBarUIData;
  expect(pack[`quest_center_pack/${back}`]).toHaveLength(1);
});

test('a device that has missed what another one has claimed has to read it first', async () => {
  const keys = makeKeys();
  const server = new GameServer({ keys });
  const call = async (service: string, action: string, data: object) => {
    const body = new URLSearchParams({ data: writeCall({ service, action, data: sign({ ...data }, keys, 5) }) });
    return (await server.fetch(new Request(`${origin}/login/rest`, { method: 'POST', body }))).json();
  };
  const { user, gi } = (await call('user', 'login2', { trackingRefId: 'phone' })).d;
  const [pi, , , , refId] = user.split('^');
  const ask = (tr: string, action: string, progress?: string) =>
    call('quests', action, { pi, gi, tr, refId, gid: '27', progress });
  const write = async (tr: string, progress: string) => (await ask(tr, 'updateInGameProgress', progress)).s;
  const read = async (tr: string) => JSON.parse((await ask(tr, 'getInGameProgress')).d.q).q;

  expect(await write('phone', 'd1~1~3^')).toBe(true);
  expect(await write('tablet', 'd1~1~0^')).toBe(false);
  expect(await read('tablet')).toBe('d1~1~3^');
  expect(await write('phone', 'd1~3~3^')).toBe(true);
  expect(await write('tablet', 'd1~1~3^')).toBe(false);
  expect(await read('tablet')).toBe('d1~3~3^');
  expect(await write('tablet', 'd1~3~3^l50~3^')).toBe(true);
});
