import { expect, test } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test('what is switched off stays off after a restart', async () => {
  const { time, files } = await startGame({ run: true });
  await time.advance(1000);
  (await import('./SettingsPopupState.ts')).toggleMusic();
  await time.advance(0);
  const { GameController } = await startGame({ run: true, files });
  expect([GameController.shouldPlayMusic.value, GameController.shouldPlaySounds.value]).toEqual([false, true]);
});
