import { vi } from 'vitest';
import * as files from '../../../../platform/files.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import type { Section } from '../../../../platform/record.ts';
import { frames } from '../../../../platform/testing/views.tsx';
import { questCenter } from '../../../../server/configs/questCenter.ts';
import * as QuestCenterAssetLoaderModel from '../../../../vexo/centre/QuestCenterAssetLoaderModel.ts';
import type { Action } from '../../../../vexo/controllers/QuestController.ts';
import { answersTo } from '../../../../vexo/records/VexoCallbackInfo.ts';
import * as Vexo from '../../../../vexo/Vexo.ts';
import * as Settings from '../../../core/Settings.ts';
import { showInGame } from '../../../testing/showInGame.tsx';

interface Options {
  /** By id, in the servers' short keys; each in a bucket of its own. */
  quests: Record<string, Section>;
  /** By quest type, its way of counting; the game counts under the same name. */
  types: Record<string, string>;
  counted?: Record<string, number>;
  /** What differs from the servers' look. */
  bar?: Section;
  list?: Section;
  init?: Section;
  /** The package is a module of another app, which lends it the whole screen. */
  isInOtherApp?: boolean;
  /** What the engine hears of the player. */
  player?: Section;
  /** So many seconds go by between the first look at the quests and the opening. */
  pause?: number;
  size?: { width?: number; height?: number };
}

/** Opens a quest centre as the game does. All that the engine needs is on the device, and no server answers. */
export async function showQuestCentre(options: Options) {
  const { quests, types, counted = {}, bar, list, init, isInOtherApp = false, pause = 0, size } = options;
  const { time, sounds } = await showInGame(null, size);
  const write = (name: string, value: object) => files.write(`/flutter-${name}.json`, JSON.stringify(value));
  const common = { gh: 27, cl: [0], enabled: 1, re: 0.4, d: '' };
  const configs = Object.entries(quests).map(([id, quest], i) => [id, { ...common, b: i + 1, qp: i + 1, ...quest }]);
  write('cur_quests', Object.fromEntries(configs));
  write('all_quests', Object.fromEntries(configs));
  write(
    'quest_type_processing',
    Object.fromEntries(Object.keys(types).map((type) => [type, { processingType: types[type] }])),
  );
  write('quests', { dollarValue: 250, lastInGameFetch: 1, lastCrossGameFetch: 1 });
  await writeLook(bar, list);

  // An error page comes at once: what waits for a real one would see the game's time run away.
  const { fetch } = window;
  vi.stubGlobal('fetch', async (input: string, request?: RequestInit) =>
    request?.method === 'POST' ? new Response('', { status: 500 }) : fetch(input, request),
  );

  const told: [name: string, message: Section][] = [];
  const game = { coins: 100, userCreated: 1, isOnline: true, areQuestsUnlocked: true, ...options.player };
  const callbacks = Object.fromEntries(
    ['addCash', 'showCoinStore', 'exitQuestCenter', 'toastHandler'].map((name) => {
      const callback = (message: Section) => {
        told.push([name, message]);
        game.coins += Number(message.cashReward ?? 0);
      };
      return [name, { callback }];
    }),
  );
  const tell = (action: Action, more: Section = {}) =>
    Vexo.route({ controller: 'quests', action, gameState: { ...game }, gameProgress: counted, ...more });
  const questTypeParams = Object.fromEntries(Object.keys(types).map((type) => [type, { progressKey: type }]));
  const player = { gameId: 27, clientId: 0, refId: 'ann', baseFile: 'quests.json', vexoCustomisableQCVariant: 1 };
  Vexo.init({ settings: Settings.get(), showToast: (msg) => told.push(['toast', { msg }]), save: async () => true });
  tell('initialize', {
    env: 'prod',
    isFlutterApp: !isInOtherApp,
    init: { ...player, callbacks, questTypeParams, ...init },
  });
  await time.advance(100);
  // The built-in look comes with the page.
  while (!QuestCenterAssetLoaderModel.areQCAssetsAvailable()) await frames();
  // The day is a new one.
  await tell('resetDailyQuestsComplete');
  await tell('updateAllQuests');
  time.setEpoch(time.epoch() + 1000 * pause);

  const view = new Promise<navigation.ViewName>((resolve, reject) => {
    tell(
      'showQuestCenter',
      answersTo(resolve, (reason) => reject(new Error(`${reason}`))),
    );
  });
  if (isInOtherApp) {
    // It opens by itself, and nobody hears of it.
    await navigation.preload('QuestCenterIndexViewV2');
  } else {
    await navigation.preload(await view);
    navigation.push({ view: await view, transition: 'none' });
  }
  await time.advance(300);
  await frames(2);
  return { time, sounds, told, tell, game, counted };
}

/** The servers' look, with pictures that nobody has drawn. */
async function writeLook(bar: Section = {}, list: Section = {}): Promise<void> {
  const { appBarUIData, questListUIData, ...more } = questCenter.variantUIData.qc_control;
  const qc_control = {
    appBarUIData: { ...appBarUIData, ...bar },
    questListUIData: { ...questListUIData, ...list },
    ...more,
  };
  const look = { ...questCenter, variantUIData: { qc_control }, folder: 'here' };
  await files.write('/flutter-qc_ui_data.json', JSON.stringify(look));
  const picture = new Blob(['<svg xmlns="http://www.w3.org/2000/svg" width="30" height="30"/>'], {
    type: 'image/svg+xml',
  });
  for (const [name] of JSON.stringify(look).matchAll(/\w+\.(png|jpg)/g)) {
    await files.large.write(`/questCenterUIAssets/here/quest_center_pack/${name}`, picture);
  }
}
