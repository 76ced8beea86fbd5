import { strToU8, zipSync } from 'fflate';
import { expect, test } from 'vitest';
import type { Section } from '../../platform/record.ts';
import { TestDisk } from '../../platform/testing/disk.ts';
import { startVexo } from '../testing/startVexo.ts';

const LOOK = '/qv_core_web/vexo/prod/27/quests_UI.json';
const init = { vexoCustomisableQCVariant: 1, build: 5 };

/** A look whose coin and pack are called by its version. */
function lookOf(version: number, more: Section = {}): string {
  const appBarUIData = { app_bar_coin_icon: `${version}.png` };
  const variantUIData = { qc_control: { appBarUIData, questListUIData: {} } };
  return JSON.stringify({ version, assetsUrl: `/${version}.zip`, fileName: 'look.zip', variantUIData, ...more });
}

function packWith(...pictures: string[]): Uint8Array<ArrayBuffer> {
  return new Uint8Array(zipSync(Object.fromEntries(pictures.map((name) => [`look/${name}`, strToU8(name)]))));
}

async function start(
  content: Record<string, string | Uint8Array<ArrayBuffer>>,
  more: Parameters<typeof startVexo>[0] = {},
) {
  const vexo = await startVexo({ content, ...more, init: { ...init, ...more.init } });
  const [view, assets, { QuestCenterUIModel }] = await Promise.all([
    import('./QuestManagerViewModel/index.ts'),
    import('./QuestCenterAssetLoaderModel.ts'),
    import('./QuestCenterUIModel.ts'),
  ]);
  const shown = () => (assets.areQCAssetsAvailable() ? view.questCenterUIMetaData.version : undefined);
  const asksFor = (path: string) => vexo.asked.filter((one) => one === path).length;
  // The pack is unpacked meanwhile.
  await vexo.time.advance(50);
  return { ...vexo, shown, asksFor, open: () => new QuestCenterUIModel(), coin: () => assets.getQuestAsset('1.png') };
}

test('a new look comes with its pictures, and until then the former stays', async () => {
  const first = await start({ [LOOK]: lookOf(1), '/1.zip': packWith('1.png') });
  expect(first.shown()).toBe(1);
  expect(first.coin()).toMatch('blob:');

  const content = { [LOOK]: lookOf(2) };
  const second = await start(content, { disk: first.disk });
  expect(second.shown()).toBe(1);
  await second.time.advance(600_000);
  expect(second.asksFor('/2.zip')).toBe(1);

  const third = await start({ ...content, '/2.zip': packWith('2.png') }, { disk: second.disk });
  expect(third.shown()).toBe(2);
  expect([...third.disk.largeFiles.keys()]).toEqual([expect.stringContaining('2.png')]);
  // Without a network, too.
  expect((await start({}, { disk: third.disk })).shown()).toBe(2);
});

test('nobody’s quest centre changes while they look at it', async () => {
  const content = { [LOOK]: lookOf(1), '/1.zip': packWith('1.png') };
  const { time, open, shown, initialize } = await start(content);
  const centre = open();
  Object.assign(content, { [LOOK]: lookOf(2), '/2.zip': packWith('2.png') });
  initialize();
  await time.advance(5000);
  expect(shown()).toBe(1);
  centre.dispose();
  await time.advance(0);
  expect(shown()).toBe(2);
});

test.each([
  ['a damaged file', '{"version":7,"varia'],
  ['a file of another kind', '{"version":"new"}'],
])('%s counts as none, and another one comes', async (_, data) => {
  const { disk } = await start({});
  disk.files.set('/flutter-qc_ui_data.json', { data, modified: 0 });
  expect((await start({ [LOOK]: lookOf(1), '/1.zip': packWith('1.png') }, { disk })).shown()).toBe(1);
});

test('on a full phone there is a quest centre, too, and the one that is kept stays', async () => {
  const content = { [LOOK]: lookOf(1), '/1.zip': packWith('1.png') };
  const disk = Object.assign(new TestDisk(), { isFull: true });
  expect((await start(content, { disk })).shown()).toBe(1);
  const roomy = await start(content);
  const newer = { [LOOK]: lookOf(2), '/2.zip': packWith('2.png') };
  expect((await start(newer, { disk: Object.assign(roomy.disk, { isFull: true }) })).shown()).toBe(1);
});

test('a pack that lacks what the centre needs is asked for once', async () => {
  const vexo = await start({ [LOOK]: lookOf(1), '/1.zip': packWith('other.png') });
  await vexo.time.advance(600_000);
  expect([vexo.shown(), vexo.asksFor('/1.zip'), vexo.disk.largeFiles.size]).toEqual([undefined, 1, 0]);
});
