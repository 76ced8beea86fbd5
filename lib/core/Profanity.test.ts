import { expect, test, vi } from 'vitest';
import { startGame } from '../testing/startGame.ts';

test('listed words are found and masked, whatever their letters, and the others left alone', async () => {
  const { Profanity } = await startGame();
  expect(Profanity.censorString('What  the heck')).toBe('What  the heck');
  vi.stubGlobal('fetch', async () => new Response('darn,Heck'));
  await Profanity.readProfanityList();
  expect(Profanity.censorString('What  the HECK')).toBe('What  the ***');
  expect([Profanity.checkProfanity('oh Darn it'), Profanity.checkProfanity('darning')]).toEqual([true, false]);
});
