import { expect, test } from 'vitest';
import { startPlaying } from './startPlaying.ts';

test('the newest tab has the game, and an older one goes on from there when the player comes back to it', async () => {
  const { phone, player } = await startPlaying();
  const older = phone.page;
  await phone.openTab();
  await phone.see('grid_letter_');
  await player.findWords(1);
  const newer = phone.page;
  const { toFind } = await player.saved();

  await older.getByText('Play Here').click();
  phone.page = older;
  await phone.see('grid_letter_');
  await newer.getByText('Play Here').waitFor();
  expect((await player.saved()).toFind).toEqual(toFind);
  expect(phone.errors).toEqual([]);
});
