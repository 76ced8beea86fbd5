import { expect, test, vi } from 'vitest';
import { startGame } from '../../testing/startGame.ts';

test('a signed and sealed request is answered', async () => {
  const { Controller, Settings, server, time } = await startGame();
  const answered = vi.fn();
  const controller = new Controller(`${Settings.get().restUrl}/login/rest`, answered);
  controller.sendRequest('user', 'ping', { gid: 27 });
  await time.advance(0);
  expect(answered).toHaveBeenCalledOnce();
});
