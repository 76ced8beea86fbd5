import { expect, test, vi } from 'vitest';
import { startGame } from '../testing/startGame.ts';

test('leaves out a sound that the network brings long after its moment', async () => {
  const { sounds, time } = await startGame();
  const { wait } = await import('../../platform/clock.ts');
  const { playSound } = await import('./SoundController.ts');
  const load = sounds.loadEffect.bind(sounds);
  const arrive = vi.spyOn(sounds, 'loadEffect');
  for (const ms of [500, 3000]) {
    arrive.mockImplementationOnce(async (url) => {
      await wait(ms);
      return load(url);
    });
    playSound(`after_${ms}.mp3`);
    await time.advance(4000);
  }
  expect(sounds.played).toEqual(['assets/sounds/after_500.mp3']);
});
