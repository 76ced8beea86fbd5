import { expect, test } from 'vitest';
import { find, tap } from '../../../../platform/testing/views.tsx';
import { showQuestCentre } from '../testing/showQuestCentre.ts';

const init = { vexoCustomisableQCVariant: 0 };
const read = (label: string) => find(label).textContent;

test('claims are counted into the wallet one over the other, and each row goes on to its next quest', async () => {
  const { time, counted, tell, told } = await showQuestCentre({
    init,
    types: { level: 'absoluteProgression', enableIDFASetting: 'singleAction' },
    quests: {
      l10: { qt: 'level', pa: '10', b: 1 },
      l20: { qt: 'level', pa: '20', b: 1 },
      // Its button shows no coin.
      ask: { qt: 'enableIDFASetting' },
    },
    counted: { level: 5 },
  });
  counted.level = 15;
  await tell('updateAllQuests');
  await tell('incQuestProgress', { questType: 'enableIDFASetting' });
  await time.advance(100);
  expect(read('quest_ask')).toContain('ClaimOk');
  const seen: number[] = [];
  const watch = async (ms: number) => {
    for (let i = 0; i < ms; i += 250) {
      await time.advance(250);
      await tell('updateAllQuests');
      seen.push(Number(read('storeButton')));
    }
  };
  await tap(find('quest_l10'));
  await tap(find('quest_l10'));
  await watch(1250);
  expect(read('quest_l20')).toContain('15/20');
  await tap(find('quest_ask'));
  await watch(2500);
  expect(told.map(([name]) => name)).toEqual(['addCash', 'addCash']);
  expect(seen).toEqual(seen.toSorted((a, b) => a - b));
  expect([seen[0] < 150, seen.at(-1)]).toEqual([true, 300]);
  // Its bucket has no other.
  expect(() => find('quest_ask')).toThrow();
});

test('the day’s quests stand together until midnight, and then begin anew', async () => {
  const { time, counted, tell } = await showQuestCentre({
    init,
    types: { video: 'dailyQuest', word: 'dailyQuest', inTime: 'absoluteProgressionInTime' },
    quests: {
      d1: { qt: 'video', dq: true, cr: '0-i:2' },
      t1: { qt: 'inTime', pa: '5:2:0:0' },
      d2: { qt: 'word', dq: true, cr: '0-i:3' },
    },
    counted: { video: 0, word: 0, inTime: 0 },
    pause: 60,
  });
  expect(read('dailySection')).toMatch(/^Daily Quests23h 59m Left.*0\/2.*0\/3/);
  Object.assign(counted, { video: 2, word: 3 });
  await tell('updateAllQuests');
  await time.advance(100);
  await tap(find('quest_d1'));
  await tap(find('quest_d2'));
  await time.advance(1100);
  expect(read('dailySection')).toBe('Daily QuestsCome back tomorrow for more Quests!');
  expect(read('quest_t1')).toContain('01:58:5');
  time.setEpoch(time.epoch() + 86_400_000);
  Object.assign(counted, { video: 0, word: 0 });
  await time.advance(1100);
  await tell('resetDailyQuestsComplete');
  await time.advance(2000);
  expect(read('dailySection')).toMatch(/^Daily Quests23h 58m Left.*0\/2.*0\/3/);
  // Nobody has done it in time.
  expect(read('quest_t1')).toContain('01:59:5');
});

test('new players see when their daily quests begin', async () => {
  await showQuestCentre({
    init,
    types: { level: 'absoluteProgression', video: 'dailyQuest' },
    quests: { l10: { qt: 'level', pa: '10' }, d1: { qt: 'video', dq: true, cr: '0-i:2' } },
    counted: { level: 5, video: 0 },
    player: { userCreated: Date.parse('2026-03-01T12:00') / 1000 },
  });
  expect(read('dailyQuestsLocked')).toMatch(/^Daily QuestsUnlocks in \d+h \d+m$/);
});
