import type { Game, startGame } from './startGame.ts';

/** Somebody who has logged in on two devices, one after the other. */
export async function onTwoDevices(play: typeof startGame): Promise<[Game, Game]> {
  const first = await play();
  first.logIn();
  await first.time.advance(20_000);
  const second = await play({ server: first.server, now: first.time.epoch() });
  second.logIn();
  await second.time.advance(130_000);
  return [first, second];
}
