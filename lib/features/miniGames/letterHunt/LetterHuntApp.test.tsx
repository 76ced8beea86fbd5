import { expect, test } from 'vitest';
import { connect } from '../../../../platform/channels.ts';
import type { Said } from '../../../../platform/contractTypes.ts';
import { large } from '../../../../platform/files.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, middleOf, tap } from '../../../../platform/testing/views.tsx';
import { showInGame } from '../../../testing/showInGame.tsx';
import * as LetterHuntController from './LetterHuntController/index.ts';

const SCENE = '/scene.flr';
const scene = {
  size: [2048, 3200],
  drawings: {},
  nodes: [
    { name: 'object_1_ready_node', x: 288, y: -288 },
    { name: 'object_2_ready_node', x: 0, y: 400 },
  ],
  animations: {},
};
const config = { objectOrder: ['AT', 'ON'], wordsPerStage: [2], filePathForMainScene: SCENE };
const lettersCollected = [0, 1].map((letterIndex) => ({ wordIndex: 0, letterIndex }));

test.each([
  { width: 360, height: 640, unit: 360 / 1440 },
  { width: 360, height: 780, unit: 360 / 1440 },
  { width: 768, height: 1024, unit: 1024 / 2560 },
])('on a screen of $width × $height, an object is painted where it is seen', async ({ unit, ...size }) => {
  const said: Record<string, unknown>[] = [];
  connect({ call: async (_, args) => void said.push(args as Record<string, unknown>), listen() {} });
  const { time } = await showInGame(null, size);
  await large.write(SCENE, new TextEncoder().encode(JSON.stringify(scene)));
  const tell = (action: Said<'LetterHunt'>['action'], more = {}) =>
    LetterHuntController.handleNativeCall({ action, ...more });
  tell('expire');
  tell('init', { config: JSON.stringify(config) });
  await expect.poll(() => said.some(({ a }) => a === 'initComplete')).toBe(true);
  await navigation.preload('LetterHuntApp');
  tell('open', { info: JSON.stringify({ lettersCollected }) });
  await expect.poll(() => time.advance(500).then(() => document.querySelector('[data-key="object_1"]'))).toBeTruthy();

  const { x, y } = middleOf(find('object_1'));
  expect(x).toBeCloseTo(size.width / 2 + 288 * unit, 0);
  expect(y).toBeCloseTo(size.height / 2 - 288 * unit, 0);
  await tap(find('object_1'));
  expect(said.filter(({ a }) => a === 'objectRevealed')).toMatchObject([{ objectIndex: 0 }]);
});
