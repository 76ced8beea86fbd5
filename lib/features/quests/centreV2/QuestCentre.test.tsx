import { expect, test } from 'vitest';
import { find, tap } from '../../../../platform/testing/views.tsx';
import * as Vexo from '../../../../vexo/Vexo.ts';
import { showQuestCentre } from '../testing/showQuestCentre.ts';

const types = { level: 'absoluteProgression', inTime: 'absoluteProgressionInTime' };
const quests = {
  l10: { qt: 'level', pa: '10', d: 'Finish level 10' },
  l20: { qt: 'level', pa: '20', d: 'Finish level 20' },
  t1: { qt: 'inTime', pa: '5:2:0:0', d: 'Finish 5 levels' },
};
/** What the game has counted so far. */
const few = () => ({ level: 5, inTime: 0 });
const read = (label: string) => find(label).textContent;

test('what is claimed while other coins still fly ends up in the wallet, which never counts back', async () => {
  const { time, counted, tell, told, game } = await showQuestCentre({ quests, types, counted: few() });
  counted.level = 25;
  await tell('updateAllQuests');
  await time.advance(200);
  const seen: number[] = [];
  const watch = async (ms: number) => {
    for (let i = 0; i < ms; i += 100) {
      await time.advance(100);
      seen.push(Number(read('storeButton')));
    }
  };
  await tap(find('quest_l10'));
  await tap(find('quest_l10'));
  await watch(500);
  await tap(find('quest_l20'));
  await watch(4000);
  expect(told.map(([name]) => name)).toEqual(['addCash', 'addCash']);
  expect(game.coins).toBe(300);
  expect(seen).toEqual(seen.toSorted((a, b) => a - b));
  expect([seen[0], seen.at(-1)]).toEqual([100, 300]);
});

test('a claimed row stays until its coins have arrived, however quick the servers are', async () => {
  const { time, counted, tell } = await showQuestCentre({ quests, types, counted: few() });
  counted.level = 12;
  await tell('updateAllQuests');
  await time.advance(200);
  await tap(find('quest_l10'));
  for (let i = 0; i < 5; i++) {
    await time.advance(200);
    await tell('updateAllQuests');
  }
  expect(read('quest_l10')).toContain('10/10');
  await time.advance(2000);
  expect(() => find('quest_l10')).toThrow();
});

test('where the number stands beside the bar, all bars are the same length', async () => {
  await showQuestCentre({
    quests: { ...quests, l1200: { qt: 'level', pa: '1200' }, d1: { qt: 'video', dq: true, cr: '0-i:2' } },
    types: { ...types, video: 'dailyQuest' },
    counted: { ...few(), video: 0 },
    list: { progress_bar_layout: 0 },
  });
  const widths = ['l10', 'l1200', 'd1'].map((id) => find(`quest_${id}`).querySelector('i')?.parentElement?.offsetWidth);
  expect(new Set(widths).size).toBe(1);
});

test('the time for a quest runs by the second, however often the list is renewed', async () => {
  // Two hours are given, and 3,725 seconds are left.
  const { time, tell } = await showQuestCentre({ quests, types, counted: few(), pause: 3475 });
  expect(read('quest_t1')).toContain('01:02:05');
  for (let i = 0; i < 10; i++) {
    await time.advance(50);
    await tell('updateAllQuests');
  }
  await time.advance(500);
  expect(read('quest_t1')).toContain('01:02:04');
  time.setEpoch(time.epoch() + 3_600_000);
  await time.advance(1000);
  expect(read('quest_t1')).toContain('00:02:03');
  time.setEpoch(time.epoch() + 123_000);
  await time.advance(1200);
  // It begins anew.
  expect(read('quest_t1')).toContain('02:00:00');
});

test.each([
  { layout: 0, ready: 'Claim1001', other: '100', pictures: [1, 2] },
  { layout: 1, ready: '+100', other: '+100', pictures: [2, 0] },
  { layout: 2, ready: 'Claim100', other: '100', pictures: [1, 1] },
  { layout: 3, ready: 'Claim1001', other: '100', pictures: [1, 0] },
])('the servers choose layout $layout of button, wallet and clock', async ({ layout, ready, other, pictures }) => {
  const list = { button_layout: layout, timer_layout: layout };
  const options = { quests, types, counted: few(), list, bar: { wallet_layout: layout } };
  const { counted, tell, time } = await showQuestCentre(options);
  counted.level = 12;
  await tell('updateAllQuests');
  // The number follows the bar.
  await time.advance(500);
  expect(read('quest_l10')).toBe(`Finish level 1010/10${ready}`);
  expect(read('quest_l20')).toBe(`Finish level 2012/20${other}`);
  expect(['storeButton', 'timeLeft'].map((name) => find(name).querySelectorAll('img').length)).toEqual(pictures);
});

test('in another app it has the screen to itself, and the typeface that the servers want', async () => {
  const { time, tell } = await showQuestCentre({
    quests,
    types,
    counted: few(),
    list: { font: 'inter' },
    isInOtherApp: true,
  });
  // The app has been tapped twice.
  await tell('showQuestCenter');
  await time.advance(300);
  expect(getComputedStyle(find('quest_l10')).fontFamily).toMatch('Inter');
  await tap(find('backButton'));
  await time.advance(1000);
  expect(() => find('quest_l10')).toThrow();
});

test('the bar at its foot leads back to the puzzle', async () => {
  const told: string[] = [];
  const redirectToGame = { exit: true, callback: () => told.push('redirectToGame') };
  Vexo.route({ controller: 'experiments', action: 'update', experimentsInfo: { vexoBackToPuzzle: 1 } });
  const centre = await showQuestCentre({
    quests,
    types,
    init: { featureCallbacks: { backToPuzzle: { redirectToGame } } },
  });
  await tap(find('backToPuzzle'));
  await centre.time.advance(300);
  expect([...told, ...centre.told.map(([name]) => name)]).toEqual(['redirectToGame', 'exitQuestCenter']);
});
