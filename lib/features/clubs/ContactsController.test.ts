import { expect, test } from 'vitest';
import { startClubs } from './testing/startClubs.ts';

const DAY = 86_400;
const linked = { connectQvIds: 'qf,qa', connectNetworks: '1,2' };
const friend = { ne: 1, i: 'q9', n: 'Bo', p: '77', ca: 5, l: 6 };

test('friends are asked for once a day, and the app gets all of them', async () => {
  const start = async (options: Parameters<typeof startClubs>[0]) => {
    const game = await startClubs({ answers: { s: { j: [friend] } }, ...options });
    const sync = async () => {
      game.send('contacts', 's');
      await game.time.advance(0);
      return game.asked.length;
    };
    const userInfo = JSON.stringify({ ...linked, fbPermissions: 'email,user_friends', fbAccessToken: 'token' });
    expect(await sync()).toBe(0);
    game.send('contacts', 'setUserConfig', { userInfo });
    // The app has to say first whose game this is.
    expect(await sync()).toBe(0);
    game.send('config', '');
    return { ...game, sync };
  };

  const { answers, asked, files, host, sync, time } = await start({});
  answers.s = undefined;
  expect(await sync()).toBe(1);
  answers.s = { j: [friend] };
  expect([await sync(), await sync()]).toEqual([2, 2]);
  expect(asked[1]?.data).toMatchObject({ qvId: 'me', fbQvId: 'qf', fbAccessToken: 'token' });
  expect(asked[1]?.data).not.toHaveProperty('contacts');
  const contact = { 1: 'qf', 2: 'q9', 4: 'Bo', 5: '77', 6: 1, 7: 5, 8: 6 };
  const lastFetchAt = time.epoch() / 1000;
  const lists = host.calls.filter(({ method }) => method === 'contacts').map(({ args }) => JSON.parse(`${args}`));
  expect(lists).toEqual([{ 1: lastFetchAt, 2: [contact] }]);

  const again = await start({ files, now: time.epoch() + (DAY - 1) * 1000 });
  expect(await again.sync()).toBe(0);
  await again.time.advance(1000);
  expect(await again.sync()).toBe(1);
  expect(JSON.parse(`${again.asked[0]?.data.contacts}`)).toEqual([{ i: 'q9', n: 'Bo', p: '77', ne: 1, l: 6 }]);
});
