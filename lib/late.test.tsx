import { expect, test } from 'vitest';
import { startLate } from './late.ts';
import { showInGame } from './testing/showInGame.tsx';

test('screens that the network holds back for good keep back no pictures', async () => {
  const never = () => new Promise<object>(() => {});
  const { time } = await showInGame(null, { views: { StoreScreen: never, DealPopup: never } });
  // The sources are so many files that the browser's own list would be full before.
  performance.setResourceTimingBufferSize(5000);
  startLate();
  const lastFace = async () => {
    await time.advance(1000);
    return performance.getEntriesByType('resource').find(({ name }) => name.includes('profile_image_4'));
  };
  await expect.poll(lastFace).toBeDefined();
});
