import { inject, onTestFinished } from 'vitest';
import { Phone } from './Phone.ts';
import { Player } from './Player.ts';

/** A new player opens the game, as it is built for players. */
export async function startPlaying(): Promise<{ phone: Phone; player: Player }> {
  const phone = await Phone.open({ built: inject('built'), isStill: true });
  onTestFinished(() => phone.close());
  const player = new Player(phone);
  await player.begin();
  return { phone, player };
}
