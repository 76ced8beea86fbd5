import { expect, test } from 'vitest';
import * as navigation from '../../../platform/navigation/index.ts';
import { find, frames, tap } from '../../../platform/testing/views.tsx';
import { showInGame } from '../../testing/showInGame.tsx';
import { NavBar } from './NavBar.tsx';

test('a tab leads to its screen, where both bars show the same tabs rise and sink', async () => {
  const left: string[] = [];
  const Home = () => <NavBar selectedIndex={1} onLeave={() => left.push('home')} />;
  const { time } = await showInGame(null, {
    views: {
      LandingPageRevamp: async () => ({ LandingPageRevamp: Home }),
      CollectionScreen: async () => ({ CollectionScreen: () => <NavBar selectedIndex={2} /> }),
    },
  });
  await navigation.preload('LandingPageRevamp', 'CollectionScreen');
  navigation.replaceAll({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
  await time.advance(500);
  await tap(find('home'));
  expect(left).toEqual([]);
  await tap(find('collection'));
  expect([left, navigation.stack().map(({ name }) => name)]).toEqual([['home'], ['/CollectionScreen']]);
  await time.advance(100);
  await frames();

  const labels = (name: string) =>
    [...document.querySelectorAll(`[data-key="${name}"] > :last-child`)].map((label) =>
      Number(getComputedStyle(label).opacity),
    );
  const [risen = 0, same] = labels('collection');
  expect(risen).toBeGreaterThan(0);
  expect(risen).toBeLessThan(1);
  expect(same).toBeCloseTo(risen);
  expect(labels('home')[0]).toBeCloseTo(1 - risen);
  await time.advance(500);
  expect([labels('home'), labels('collection')]).toEqual([[0], [1]]);
});
