import { expect, test } from 'vitest';
import { startGame } from '../testing/startGame.ts';

test('every page that comes counts as a new screen, and nothing that opens above it', async () => {
  const { time, navigation, CustomRouteObserver, GameController } = await startGame({ run: true });
  const { screenName, lastScreenName } = CustomRouteObserver;
  const screens = () => [screenName.value, lastScreenName.value, GameController.isGameScreen.value];
  navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  expect(screens()).toEqual(['/GameScreen', '/LoadingScreen', true]);

  navigation.showDialog({ view: 'SettingsPopup' }).close();
  expect(screens()).toEqual(['/GameScreen', '/LoadingScreen', true]);

  navigation.push({ name: '/StoreScreen', view: 'StoreScreen' });
  expect(screens()).toEqual(['/StoreScreen', '/GameScreen', false]);
  navigation.pop();
  expect(screens()).toEqual(['/GameScreen', '/StoreScreen', true]);
  await time.advance(1000);
});
