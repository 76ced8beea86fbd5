import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

async function startWith(name: string, value: string) {
  const values = JSON.stringify({ r: `${name},${value}` });
  const game = await startGame({ files: { '/flutter-27-local-QVRuntime.json': values } });
  game.GameUtil.setConfig();
  game.QVRuntime.init({ shouldEnableClientLevelRuntimes: true });
  game.runtimes.updateRuntimes();
  return game.GameController;
}

const usual = [60, 80, 100, 120, 140, 160, 180, 200];

test.each([
  ['10-20:5-5', [10, 20]],
  ['10-20:5', usual],
  ['10-20', usual],
  ['10-20:5-5:9', usual],
  ['10-x:5-5', usual],
  ['0-20:5-5', usual],
  [':', usual],
])('the meter set to "%s" has the levels %j', async (bw, levels) => {
  expect((await startWith('bw', bw)).bwThreshold.value).toEqual(levels);
});

test.each([
  ['300', [300, 100, 150, 200, 150]],
  ['300:40', [300, 40, 150, 200, 150]],
  ['300::70:much:60', [300, 100, 70, 200, 60]],
])('prices set to "%s" are %j', async (eco_con, prices) => {
  const game = await startWith('eco_con', eco_con);
  const { countryCompleteReward, normalHintCost, windHintCost, burstHintCost, fbConnectReward } = game;
  const settings = [countryCompleteReward, normalHintCost, windHintCost, burstHintCost, fbConnectReward];
  expect(settings.map(({ value }) => value)).toEqual(prices);
});
