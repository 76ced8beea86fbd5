import { expect, test } from 'vitest';
import { playerHash } from '../wire/playerHash.ts';
import { GameServer } from './index.ts';
import type { Player } from './players.ts';
import { settingsFor } from './settings.ts';
import { call, join, keys, origin } from './testing/callServer.ts';

type Eve = Awaited<ReturnType<typeof join>>;

/** In seconds, also where a busy machine takes longer. The servers do one thing after the other: others wait for as long. */
const MOST = 5;
const WEEK = 7 * 86_400_000;
const list = (length: number, make: (i: number) => string) => Array.from({ length }, (_, i) => make(i));

/** What a stranger does. Each of these has once kept everybody waiting for 8 to 55 seconds. */
const tricks: Record<string, (server: GameServer, eve: Eve) => Promise<() => Promise<unknown>>> = {
  async 'a form whose parts are hard to tell apart'(server) {
    const boundary = 'x'.repeat(15_000);
    const body = `\r\n--${boundary.slice(1)}y`.repeat(280);
    const headers = { 'content-type': `multipart/form-data; boundary=${boundary}` };
    return () => server.fetch(new Request(origin, { method: 'POST', body, headers }));
  },

  async 'claims of a quest whose name others begin with'(server, eve) {
    let lrts = 0;
    const claim = (quests: string[]) => {
      const qcl = quests.map((quest, round) => `${quest}:${round}:1:1`).join(';');
      return call(server, 'game/sg', { ...eve, tr: 'eve', lrts: ++lrts, ls: 0, qcl });
    };
    for (const name of 'abcdefgh') await claim(list(1000, (i) => `q/${name}${i}`));
    return () => claim(list(1000, () => 'q'));
  },

  async 'the deletion of somebody who was many guests, while players have said much'(server, eve) {
    const players = server.table<Player>('players');
    const account = players.get(eve.pi) as Player;
    for (let i = 0; i < 500; i++) players.set(`${i}`, { ...account, qvId: `${i}`, syncId: `${i}`, joined: eve.sid });
    const said = list(200_000, (i) => `User ID ${i}, 2027-01-01 10:00 UTC:\n> ${'So good! '.repeat(6)}\n\n`);
    server.papers.write('feedback.txt', said.join(''));
    for (let i = 0; i < 5000; i++) server.table('messages').set(`7/${i}`, 'So good! '.repeat(2000));
    const hash = playerHash(eve.sid, settingsFor(origin, keys));
    await call(server, 'data_privacy/createDataDeletionRequest', { ...eve, rid: eve.sid, hash });
    server.now = () => Date.now() + WEEK;
    return async () => {
      await call(server, 'quests/getDollar', {});
      expect(players.all().length).toBeLessThan(501);
    };
  },
};

test.each(Object.entries(tricks))('nobody waits for %s', async (_, prepare) => {
  const server = new GameServer({ keys });
  const act = await prepare(server, await join(server, 'eve'));
  const before = process.cpuUsage();
  const [{ s }] = await Promise.all([call(server, 'quests/getDollar', {}), act()]);
  const { user, system } = process.cpuUsage(before);
  expect([s, (user + system) / 1e6 < MOST]).toEqual([true, true]);
});
