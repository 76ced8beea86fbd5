import { inject, onTestFinished } from 'vitest';
import { Phone } from './Phone.ts';
import { Player, savedOn } from './Player.ts';

interface Options {
  /** The game is saved on this level. Without one, the player opens it for the first time. */
  level?: number;
  /** When the journey begins. That Friday has a daily challenge, a tournament, and a race from the next day on. */
  now?: string;
  /** Of the phone's screen, which is 360 wide. */
  height?: number;
}

/** Somebody opens the game, as it is built for players. */
export async function startPlaying({ level, now = '2027-01-08T10:00', height }: Options = {}) {
  const files = level ? savedOn(level, Date.parse(now)) : {};
  const phone = await Phone.open({ built: inject('built'), now, isStill: true, files, height });
  onTestFinished(() => phone.close());
  const player = new Player(phone);
  if (!level) await player.begin();
  return { phone, player };
}
