import { expect, test } from 'vitest';
import { connect } from '../../../../platform/channels.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { find, frames, lift, middleOf, move, press, tap } from '../../../../platform/testing/views.tsx';
import * as AdwallViewManager from '../../../../vexo/promotion/AdwallViewManager.ts';
import * as Vexo from '../../../../vexo/Vexo.ts';
import * as Settings from '../../../core/Settings.ts';
import { showInGame } from '../../../testing/showInGame.tsx';

/** A wall with so many games. `rows` is what it has told of itself, without the words that are always the same. */
async function showWall(count: number) {
  const rows: string[] = [];
  connect({
    listen() {},
    async call(method, args) {
      const { c, f, s } = args as Record<string, string>;
      if (method === 'sendTrackingFlutter') rows.push([f, c, s].join(' '));
    },
  });
  const games = Array.from({ length: count }, (_, i) => ({
    id: i + 1,
    name: `Game ${i + 1}`,
    icon: '',
    carousel: 'x.jpg',
  }));
  AdwallViewManager.initialize({ games, gameIcon: '', gameName: 'Word Search' }, 'settings');
  const { time } = await showInGame(null);
  Vexo.init({ settings: Settings.get(), showToast() {}, save: async () => true });
  await navigation.preload('AdwallIndexViewScaffold');
  navigation.push({ view: 'AdwallIndexViewScaffold', transition: 'none' });
  await frames(2);
  const swipe = async (way: number) => {
    const { x, y } = middleOf(find('carousel'));
    await press({ x, y });
    await move({ x: x + way / 2, y });
    await move({ x: x + way, y });
    await lift();
    await time.advance(300);
  };
  return { rows, time, swipe };
}

test('the wide pictures follow each other without end, by themselves and after a finger', async () => {
  const { rows, time, swipe } = await showWall(8);
  await time.advance(5300);
  await swipe(-100);
  await swipe(100);
  await swipe(100);
  await swipe(100);
  const seen = ['1', '2', '3', '2', '1', '8'].map((id) => `view_flutter ${id} carousel`);
  expect(rows).toEqual(seen);
  await tap(find('carousel'));
  expect(rows.at(-1)).toBe('click 8 carousel');
});

test('two games stand on the upper shelf, and a tap on one counts for its place', async () => {
  const { rows } = await showWall(2);
  expect(document.querySelectorAll('[data-key^=game_]')).toHaveLength(2);
  await tap(find('game_2'));
  await frames();
  expect(rows.at(-1)).toBe('click 2 recommended_apps');
});
