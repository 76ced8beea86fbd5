import { expect, test } from 'vitest';
import { startVexo } from '../testing/startVexo.ts';

test('a picture is there once it has come, and is asked for again until then', async () => {
  const content: Record<string, string | number> = { '/level.png': 500 };
  const vexo = await startVexo({ content });
  const { downloadIcon, getIcon } = await import('./QuestIconsLoader.ts');
  const url = 'http://game.test/content/level.png?token=5';
  const asked = () => vexo.asked.filter((path) => path === '/level.png').length;
  await Promise.all([downloadIcon(url), downloadIcon(url)]);
  expect([getIcon(url), asked()]).toEqual([undefined, 1]);

  content['/level.png'] = 'a picture';
  await downloadIcon(url);
  expect(asked()).toBe(1);
  await vexo.time.advance(60_000);
  await downloadIcon(url);
  await downloadIcon(url);
  expect([getIcon(url), asked()]).toEqual([expect.stringContaining('blob:'), 2]);
});

test('where there is no room, a picture is there until the game ends', async () => {
  const vexo = await startVexo({ content: { '/level.png': 'a picture' } });
  const { downloadIcon, getIcon } = await import('./QuestIconsLoader.ts');
  const url = 'http://game.test/content/level.png';
  vexo.disk.isFull = true;
  await downloadIcon(url);
  expect(getIcon(url)).toContain('blob:');
});

test('ten pictures come at a time', async () => {
  const vexo = await startVexo();
  const { VexoAssetManager } = await import('./VexoAssetManager.ts');
  const pictures = new VexoAssetManager('pictures');
  vexo.asked.length = 0;
  const all = Promise.all(Array.from({ length: 11 }, (_, i) => pictures.addAsset(`http://game.test/${i}.png`)));
  expect(vexo.asked).toHaveLength(10);
  await all;
  expect(vexo.asked).toHaveLength(11);
});
