import { inject, onTestFinished } from 'vitest';
import { Phone } from './Phone.ts';
import { Player } from './Player.ts';

/** A new player opens the game, as it is built for players, on a day that has a daily challenge. */
export async function startPlaying(): Promise<{ phone: Phone; player: Player }> {
  const phone = await Phone.open({ built: inject('built'), now: '2027-01-08T10:00', isStill: true });
  onTestFinished(() => phone.close());
  const player = new Player(phone);
  await player.begin();
  return { phone, player };
}
