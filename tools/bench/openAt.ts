import { Phone } from '../../play/Phone.ts';
import { Player, SAVE } from '../../play/Player.ts';
import { BUILT, SLOWDOWN } from './main.ts';

/** The phone of somebody who has come as far as this level, with the built game. */
export async function openAt(level: number, options: Parameters<typeof Phone.open>[0] = {}): Promise<Phone> {
  const newcomer = await Phone.open({ built: BUILT });
  await new Player(newcomer).begin();
  const save = JSON.parse((await newcomer.readText(SAVE)) ?? '{}');
  await newcomer.close();
  const files = { [SAVE]: JSON.stringify({ ...save, cp: level, sn: 2 }) };
  return Phone.open({ built: BUILT, slowdown: SLOWDOWN, files, ...options });
}

/** A level with ten rows of ten letters. */
const LARGE = 721;

/** The same on a large puzzle, once nothing lies over its letters: a popup may have come by itself. */
export async function openBoard(): Promise<Phone> {
  const phone = await openAt(LARGE);
  await phone.see('grid_letter_');
  // What the first puzzle does without is loaded now, and then shown.
  await phone.wait(8000);
  const player = new Player(phone);
  for (let tries = 0; !(await phone.page.evaluate(isBoardFree)); tries++) {
    if (tries === 10) throw new Error(`Something stays over the letters: ${await phone.read()}`);
    await player.doNext();
    await phone.wait(2000);
  }
  return phone;
}

/** Runs in the page. */
function isBoardFree(): boolean {
  const letters = [...document.querySelectorAll('[data-key^="grid_letter_"]')];
  return letters.every((letter) => {
    const { x, y, width, height } = letter.getBoundingClientRect();
    return letter.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });
}
