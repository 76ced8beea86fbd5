import { epoch } from '../../../platform/clock.ts';
import { askServers } from '../../askServers.ts';
import { idOf } from '../../device.ts';
import { remembered } from '../../memory.ts';
import { savedPlayer } from '../../savedGame.ts';

/* What the player writes in a club's chat is kept here until the servers have it. */

interface Letter {
  clubId: string;
  number: number;
  text: string;
}

const letters = remembered<Letter[]>('clubOutbox', []);
/** The number of the last letter that this device has written. */
const written = remembered('clubLetters', 0);

export const waitingTexts = (): string[] => letters.get().map(({ text }) => text);

export function write(clubId: string, text: string): void {
  // Where the last number is lost, the time is higher: the servers take no letter with a lower one.
  const number = Math.max(written.get() + 1, Math.floor(epoch() / 1000));
  written.set(number);
  letters.set([...letters.get(), { clubId, number, text }]);
}

/** Requests for hints and gifts name who writes. A guest may have logged in since, and goes by another name. */
function sign(text: string): string {
  return text.replace(/^(sys:gift:\w+:(?:[^/]*\/){2})[^/]*/, (_, start) => `${start}${savedPlayer().qvId}`);
}

/** Tells whether the servers could be reached. */
export async function post(): Promise<boolean> {
  for (const letter of letters.get()) {
    const reply = await askServers('chat', 'write', { ...letter, text: sign(letter.text), device: idOf('device') });
    if (!reply) return false;
    // Refused or not: it has arrived.
    letters.set(letters.get().filter(({ number }) => number !== letter.number));
  }
  return true;
}
