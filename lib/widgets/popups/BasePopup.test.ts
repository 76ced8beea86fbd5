import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

async function startOnPuzzle() {
  const game = await startGame({ run: true });
  game.navigation.replaceAll({ name: '/GameScreen', view: 'GameScreen' });
  await game.time.advance(1000);
  return game;
}

test('a popup takes no Back while it comes in, and closes itself and nothing else', async () => {
  const { time, navigation, BasePopup, CustomRouteObserver } = await startOnPuzzle();
  const closers: string[] = [];
  const popupCloseCallback = (closer: string) => void closers.push(closer);
  const lower = BasePopup.show({ name: 'SETTINGS_POPUP', view: 'SettingsPopup', popupCloseCallback });
  await time.advance(499);
  navigation.back();
  lower.close();
  expect(lower.isOpen).toBe(true);
  await time.advance(1);
  const upper = BasePopup.show({ name: 'NO_ADS_POPUP', view: 'SettingsPopup', popupCloseCallback });
  await time.advance(500);

  lower.close();
  lower.close();
  expect(BasePopup.openPopups.value).toEqual(['NO_ADS_POPUP']);
  expect(upper.isOpen).toBe(true);
  navigation.back();
  expect(BasePopup.getIsAnyPopupOpen()).toBe(false);
  expect(closers).toEqual(['game', 'player']);
  expect(CustomRouteObserver.screenName.value).toBe('/GameScreen');
});

test('a popup with a rule for Back stays until the game closes it', async () => {
  const { time, navigation, BasePopup } = await startOnPuzzle();
  const popup = BasePopup.show({
    name: 'WELCOME_BACK_REWARD_POPUP',
    view: 'SettingsPopup',
    canCloseOnBackBtnFn: () => false,
  });
  await time.advance(500);
  expect(navigation.back()).toBe(true);
  expect(popup.isOpen).toBe(true);
  popup.close();
  expect(popup.isOpen).toBe(false);
});

test.each(['push', 'replaceAll'] as const)(
  'popups go with their screen (%s), and a late close takes nothing away',
  async (change) => {
    const game = await startOnPuzzle();
    const { time, navigation, BasePopup } = game;
    const closers: string[] = [];
    const [popup] = (['SETTINGS_POPUP', 'NO_ADS_POPUP'] as const).map((name) =>
      BasePopup.show({ name, view: 'SettingsPopup', popupCloseCallback: (closer) => closers.push(closer) }),
    );
    await time.advance(500);
    navigation[change]({ name: '/StoreScreen', view: 'StoreScreen' });
    expect(BasePopup.openPopups.value).toEqual([]);
    popup?.close();
    expect([navigation.current()?.name, closers]).toEqual(['/StoreScreen', []]);

    expect(`${await game.leaveAndGetRows()}`).toContain('debug:popups:reset:SETTINGS_POPUP-NO_ADS_POPUP:2');
  },
);

test('what runs in the place of the game keeps its popups, whatever the game shows below', async () => {
  const { BasePopup, navigation, time, Util } = await startOnPuzzle();
  BasePopup.show({ name: 'SETTINGS_POPUP', view: 'SettingsPopup' });
  navigation.setViews({ RecommendedTeams: async () => ({ RecommendedTeams: () => null }) });
  Util.runApp({ view: 'RecommendedTeams' });
  BasePopup.show({ name: 'TEAM_HOW_TO_PLAY_POPUP', view: 'HowToPlayClanPopup' });
  navigation.replace({ name: '/OutroScreen', view: 'OutroScreen', isOfGame: true });
  await time.advance(500);
  expect(BasePopup.openPopups.value).toEqual(['TEAM_HOW_TO_PLAY_POPUP']);
  Util.closeApp();
  await time.advance(500);
  expect(BasePopup.openPopups.value).toEqual([]);
});
