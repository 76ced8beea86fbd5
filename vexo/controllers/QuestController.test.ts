import { expect, onTestFinished, test, vi } from 'vitest';
import type { Section } from '../../platform/record.ts';
import { answersTo } from '../records/VexoCallbackInfo.ts';
import { startVexo } from '../testing/startVexo.ts';

const quest = { enabled: 1, gh: 27, cl: [0], re: 1 };
const quests = {
  qc: { qc_control: { buckets: { some: { contents: ['words'] }, others: { contents: ['longWords'] } } } },
  quests: {
    words: { ...quest, qt: 'findWords', pa: '9' },
    longWords: { ...quest, qt: 'findLongWords', pa: '9:7:greaterThanEqual' },
  },
};
const rules = {
  findWords: { processingType: 'multiAction' },
  findLongWords: { processingType: 'multiActionConditional' },
};
const content = {
  '/misc_web_server/quest_center/prod/27/0/v3/quest.json': JSON.stringify(quests),
  '/qv_core_web/vexo/prod/questTypeProcessing.json': JSON.stringify(rules),
};
const init = { questTypeParams: { findWords: {}, findLongWords: {} } };

test('whoever opens the quest centre too early hears why', async () => {
  const reasons: unknown[] = [];
  const { failureAction } = answersTo(
    () => {},
    (reason) => reasons.push(reason),
  );

  const empty = await startVexo({ init: { refId: '' } });
  empty.tell('showQuestCenter', { failureAction });
  const styled = { ...init, vexoCustomisableQCVariant: 1 };
  const vexo = await startVexo({ content, init: styled, answers: { getDollar: () => ({ d: '250' }) } });
  vexo.tell('showQuestCenter', { failureAction });
  await vexo.time.advance(10_000);
  vexo.tell('showQuestCenter', { failureAction });
  vexo.tell('showQuestCenter', { failureAction: { ...failureAction, enabled: false } });
  await vexo.time.advance(0);
  expect(reasons).toEqual(['config_not_loaded', 'no_quests', 'qc_ui_not_ready']);
  expect(vexo.heard.filter(([name]) => name === 'toastHandler')).toHaveLength(3);
  expect(vexo.rows).toContain('Xpromo:quest_center::quest_center:view_flutter:not_ready:no_quests');
});

test('what was done together counts together', async () => {
  const { tell, time, state } = await startVexo({ content, init, answers: { getDollar: () => ({ d: '250' }) } });
  await time.advance(10_000);
  const batchedData = {
    nonConditional: { findWords: 2, findLongWords: 5 },
    intConditional: { findLongWords: { 6: 4, 7: 1, 12: '2' } },
    stringConditional: null,
  };
  tell('incQuestProgressBatched', { batchedData });
  tell('incQuestProgress', { questType: 'findWords' });
  tell('incQuestProgress', { questType: 'findLongWords', conditionalProgress: 8 });
  const counted = ['words', 'longWords'].map((id) => state.player?.inGameProgress.get(id)?.params[0]);
  expect(counted).toEqual([3, 4]);
});

test('in another app, it is called by name and has the whole screen', async () => {
  const { calls, tell, time } = await startVexo();
  const page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal('document', page);
  onTestFinished(() => void vi.unstubAllGlobals());
  const show = (isShown: boolean) => {
    page.hidden = !isShown;
    page.dispatchEvent(new Event('visibilitychange'));
  };
  const names = ['initAcknowledge', 'flutterActivityTracking'];
  const callbacks = Object.fromEntries(names.map((callback) => [callback, { callback }]));
  const player = { gameId: 27, clientId: 0, refId: 'ann', baseFile: 'quests.json' };
  tell('initialize', { isFlutterApp: false, init: { ...player, callbacks } });
  tell('showQuestCenter');
  const { client } = await import('../client/ClientHandler.ts');
  await client.viewApp('quest_center');
  show(true);
  await time.advance(95_000);
  client.closeApp('quest_center');
  show(false);
  show(true);
  show(false);

  const heard = (method: string, message: Section) => [
    'onVexoModuleInteracted',
    { method, args: encodeURIComponent(JSON.stringify(message)) },
  ];
  expect(calls).toEqual([
    heard('initAcknowledge', { initComplete: 1 }),
    ['showNativeToast', { msg: 'Quest Center will be ready soon.' }],
    ['initializeCustomView', {}],
    ['SystemNavigator.pop', {}],
    ['vexoCloseFlutter', { src: 'quest_center' }],
    heard('flutterActivityTracking', { screenName: 'quest_center', timeSpent: 95 }),
  ]);
});
