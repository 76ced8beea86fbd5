import { expect, test, vi } from 'vitest';
import { frames } from '../../../../platform/testing/views.tsx';
import { VexoAssetManager } from '../../../../vexo/config/VexoAssetManager.ts';
import { showInGame } from '../../../testing/showInGame.tsx';
import { Picture } from './Picture.tsx';

test('a picture that the network has lost comes once it is back, with the screen still open', async () => {
  let isOnline = false;
  vi.stubGlobal('fetch', async () => (isOnline ? new Response('a picture') : Promise.reject(new TypeError())));
  const pictures = new VexoAssetManager('pictures');
  const { time } = await showInGame(<Picture pictures={pictures} url="icon.png" fallback="any.png" class="icon" />);
  const address = () => document.querySelector('.icon')?.getAttribute('src');
  await frames();
  expect(address()).toBe('any.png');
  isOnline = true;
  await time.advance(60_000);
  await frames();
  expect(address()).toMatch('blob:');
});
