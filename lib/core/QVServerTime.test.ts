import { expect, test } from 'vitest';
import { startGame } from '../testing/startGame.ts';

test('the servers are asked for their time until they answer, and again when somebody has set the clock', async () => {
  const { Config, QVServerTime, Timers, Util, server, time } = await startGame();
  Config.isFlutterGame.value = true;
  const start = time.epoch() + 1_000_000;
  server.now = () => start + time.now();
  server.fail('user/ping');
  QVServerTime.fetchServerTime();
  Timers.startTimer();
  await time.advance(29_000);
  expect(QVServerTime.isServerTimeAvailable()).toBe(false);
  expect(QVServerTime.getServerTime()).toBe(Util.getCurrentTimestamp());
  await time.advance(2000);
  expect(QVServerTime.getServerTime()).toBe(Util.getCurrentTimestamp() + 1000);
  await time.advance(60_000);
  expect(server.calls.filter(({ action }) => action === 'ping')).toHaveLength(2);

  time.setEpoch(time.epoch() + 1_000_000_000);
  expect(QVServerTime.isServerTimeAvailable()).toBe(false);
  await time.advance(1000);
  expect(QVServerTime.isServerTimeAvailable()).toBe(true);
  expect(QVServerTime.getServerTime()).toBe(server.second());
  time.setEpoch(time.epoch() - 1_000_000_000);
  expect(QVServerTime.getServerTime()).toBe(server.second());
});
