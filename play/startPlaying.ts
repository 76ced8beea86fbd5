import { inject, onTestFinished } from 'vitest';
import { Phone } from './Phone.ts';
import { Player, SAVE } from './Player.ts';

/**
 * Somebody opens the game, as it is built for players, on a day that has a daily challenge: for the first time, or with
 * a game that is saved on a level.
 */
export async function startPlaying({ level }: { level?: number } = {}): Promise<{ phone: Phone; player: Player }> {
  const files: Record<string, string> = level ? { [SAVE]: JSON.stringify({ cp: level, sn: 1, ppa: true }) } : {};
  const phone = await Phone.open({ built: inject('built'), now: '2027-01-08T10:00', isStill: true, files });
  onTestFinished(() => phone.close());
  const player = new Player(phone);
  if (!level) await player.begin();
  return { phone, player };
}
