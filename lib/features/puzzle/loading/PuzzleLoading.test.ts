import { expect, test } from 'vitest';
import { pets } from '../../../testing/content.ts';
import { startGame } from '../../../testing/startGame.ts';

test.each([
  { next: 'toMainPuzzle', ms: 500, stack: ['/GameScreen'] },
  { next: 'toDailyChallenge', ms: 1000, stack: ['/LandingPageRevamp', '/DailyChallengeScreen'] },
] as const)('$next opens its puzzle by itself, and nothing else leads away', async ({ next, ms, stack }) => {
  const { GameContent, navigation, time } = await startGame();
  GameContent.markDataLoaded(JSON.stringify([pets]));
  const loading = await import('./PuzzleLoading.ts');
  navigation.push({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
  navigation.push({ name: '/Loading', view: 'LoadingScreen' });
  loading[next]();
  await time.advance(ms - 1);
  expect([navigation.back(), navigation.current()?.name]).toEqual([true, '/Loading']);
  await time.advance(1);
  expect(navigation.stack().map(({ name }) => name)).toEqual(stack);
});
