import { expect, test } from 'vitest';
import { club, member } from './testing/clubs.ts';
import { startClubs } from './testing/startClubs.ts';

test('one message in a run calls the rest of the club: the first that can', async () => {
  const members = [member('me'), member('Bo'), member('Cy')];
  const { asked, send, time, write } = await startClubs({
    answers: { st: { lu: '5', ...club('7', members), j: members } },
  });
  send('team', 'sti', { teamId: '7' });
  await time.advance(0);
  const sent = () => asked.filter(({ service }) => service === 'push_notif').map(({ data }) => data);
  send('push_notif', 'sendPushNotif');
  await time.advance(0);
  send('push_notif', 'updateFirebaseId', { firebaseId: 'phone-1', syncId: '1' });
  for (const text of ['Hello!', 'Anybody there?', 'Nobody?']) {
    write('7', 'me', text);
    await time.advance(0);
  }
  expect(sent()).toMatchObject([
    { syncId: '1', firebaseId: 'phone-1' },
    { syncId: 'Bo:Cy', message: 'team', sender: 'me', notifType: 'chat_push_notif' },
  ]);
});

test('a phone that is offline when it gets its name is called by it once the servers can be reached', async () => {
  const { answers, asked, send, time } = await startClubs({});
  send('push_notif', 'updateFirebaseId', { firebaseId: 'phone-1', syncId: '1' });
  await time.advance(30_000);
  answers.updateFirebaseId = {};
  await time.advance(120_000);
  const names = asked.filter(({ action }) => action === 'updateFirebaseId').map(({ data }) => data.firebaseId);
  expect(names).toEqual(['phone-1', 'phone-1', 'phone-1']);
});
