import { expect, test } from 'vitest';
import { startGame } from '../../../testing/startGame.ts';

test('the title is the first screen: Back leaves the game from there, and from the landing page it leads there', async () => {
  const { navigation, time } = await startGame();
  const { HomeScreenState, play } = await import('./HomeScreenState.ts');
  const { LandingPageState } = await import('../landing/LandingPageState.ts');
  navigation.push({ name: '/HomeScreen', view: 'HomeScreen' });
  new HomeScreenState();
  expect(navigation.back()).toBe(false);
  play();
  await time.advance(1000);
  new LandingPageState();
  expect(navigation.back()).toBe(true);
  await time.advance(1000);
  expect(navigation.stack().map(({ name }) => name)).toEqual(['/HomeScreen']);
});
