import { Phone } from '../../play/Phone.ts';
import { Player, SAVE } from '../../play/Player.ts';
import { BUILT, SLOWDOWN } from './main.ts';

/** The phone of somebody who has come as far as this level, with the built game. */
export async function openAt(level: number, options: { script?: () => void } = {}): Promise<Phone> {
  const newcomer = await Phone.open({ built: BUILT });
  await new Player(newcomer).begin();
  const save = JSON.parse((await newcomer.readText(SAVE)) ?? '{}');
  await newcomer.close();
  const files = { [SAVE]: JSON.stringify({ ...save, cp: level, sn: 2 }) };
  return Phone.open({ built: BUILT, slowdown: SLOWDOWN, files, ...options });
}
