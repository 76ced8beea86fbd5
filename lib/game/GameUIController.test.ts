import { expect, test } from 'vitest';
import { startGame } from '../testing/startGame.ts';

test("buttons and badges have the colours of their screen; the day's stay on the screens opened from there", async () => {
  const { CustomRouteObserver, GameUIController, navigation } = await startGame();
  CustomRouteObserver.init();
  const seen = ['/GameScreen', '/DailyChallengeScreen', '/StoreScreen', '/CollectionScreen', '/LandingPageRevamp'].map(
    (name) => {
      navigation.push({ name, view: 'UnknownRoute' });
      const [top] = GameUIController.getColorGradients();
      return [name, top, GameUIController.getNewTagAnimation()];
    },
  );
  expect(seen).toEqual([
    ['/GameScreen', '#fdca46', 'New_Notif_Blue'],
    ['/DailyChallengeScreen', '#f3544f', 'New_Notif_Blue'],
    ['/StoreScreen', '#f3544f', 'New_Notif_Blue'],
    ['/CollectionScreen', '#5fc5f5', 'New_Notif_Red'],
    ['/LandingPageRevamp', '#fdca46', 'New_Notif_Red'],
  ]);
});
