import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test('what is switched off stays off after a restart', async () => {
  const { SettingsPopup, time, files } = await startGame({ run: true });
  await time.advance(1000);
  SettingsPopup.toggleMusic();
  await time.advance(0);
  const { GameController } = await startGame({ run: true, files });
  expect([GameController.shouldPlayMusic.value, GameController.shouldPlaySounds.value]).toEqual([false, true]);
});

test('only a player who closes the settings is told of; who asks for a rating twice is asked once', async () => {
  const { SettingsPopup, time, navigation, leaveAndGetRows } = await startGame({ run: true });
  await time.advance(1000);
  SettingsPopup.show();
  await time.advance(500);
  SettingsPopup.openRateUs();
  SettingsPopup.openRateUs();
  navigation.back();
  const rows = await leaveAndGetRows();
  const told = rows.flatMap((row) => row.match(/:(settings:\w+|rate_us:view)/)?.[1] ?? []);
  expect(told).toEqual(['settings:rate_us', 'rate_us:view', 'settings:close']);
});
