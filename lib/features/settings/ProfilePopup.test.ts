import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

async function open(options?: Parameters<typeof startGame>[0]) {
  const game = await startGame({ ...options, run: true });
  const popup = game.BasePopup.show({ name: 'PROFILE_POPUP', view: 'ProfilePopup' });
  await game.time.advance(500);
  const { Profile } = await import('./ProfilePopupState.ts');
  return { ...game, popup, profile: new Profile(popup) };
}

test('name and picture are kept, also when the app is killed right after', async () => {
  const { profile, popup, files, time } = await open();
  profile.type(' abc');
  profile.choose('profile_image_3.png');
  profile.save();
  expect(popup.isOpen).toBe(false);

  const { GameController, ...next } = await open({ files, now: time.epoch() });
  expect([GameController.getUserName(), GameController.getProfilePictureName()]).toEqual([
    'abc',
    'profile_image_3.png',
  ]);
  expect(next.profile.name.value).toBe('abc');
});

test.each([
  { name: 'ab', what: 'too short' },
  { name: 'abcdefghijklmno', what: 'too long' },
  { name: '    ', what: 'blank' },
  { name: 'oh CRAP', what: 'offensive' },
])('a name that is $what is not taken', async ({ name }) => {
  const { profile, popup, GameController } = await open();
  profile.type(name);
  profile.save();
  expect([GameController.getUserName(), popup.isOpen]).toEqual(['Guest', true]);
});

test('what has made room for the popup comes back, also when another screen has taken the popup away', async () => {
  const { ProfilePopup, BasePopup, navigation, time } = await startGame({ run: true });
  await time.advance(1000);
  let times = 0;
  ProfilePopup.show({ onClosed: () => times++ });
  await time.advance(600);
  navigation.push({ name: '/StoreScreen', view: 'StoreScreen' });
  await time.advance(249);
  expect([BasePopup.openPopups.value, times]).toEqual([[], 0]);
  await time.advance(1);
  expect(times).toBe(1);
});
