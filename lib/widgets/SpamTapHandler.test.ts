import { expect, test } from 'vitest';
import { startGame } from '../testing/startGame.ts';

test('Back does nothing in the first half second of a screen', async () => {
  const { time, navigation, SpamTapHandler } = await startGame({ run: true });
  navigation.replaceAll({ name: '/LandingPageRevamp', view: 'LandingPageRevamp' });
  await time.advance(300);
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  await time.advance(499);
  expect(SpamTapHandler.disableTouches).toBe(true);
  await time.advance(1);
  expect(SpamTapHandler.disableTouches).toBe(false);
});
