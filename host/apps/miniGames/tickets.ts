import { signal } from '@preact/signals';
import { epoch } from '../../../platform/clock.ts';
import { uuid } from '../../../platform/uuid.ts';
import { payments } from '../../../wire/miniGames.ts';
import type { Host } from '../../index.ts';
import { changeInventory } from '../../inventory.ts';
import { remembered } from '../../memory.ts';
import { savedGame } from '../../savedGame.ts';
import { areThereAdverts } from '../../videos.ts';

/* What pays for rounds against the clock. */

/** For all three games together. */
const A_DAY = 3;
/** Of a round without a ticket, in coins. */
export const PRICE = 50;

const used = remembered('usedTickets', { day: '', count: 0 });
export const today = () => new Date(epoch()).toDateString();

/** What the player has left today, as it was last counted. */
export const tickets = signal(A_DAY);

export function countTickets(): number {
  const { day, count } = used.get();
  tickets.value = day === today() ? Math.max(0, A_DAY - count) : A_DAY;
  return tickets.peek();
}

/** The way to pay for the next round. */
export function findPrice(host: Host): number {
  if (countTickets() > 0) return payments.ticket;
  if (savedGame().coins >= PRICE) return payments.coins;
  return areThereAdverts(host) ? payments.video : payments.none;
}

/** Takes what a round costs that no video has paid for. */
export function pay(host: Host): void {
  const left = countTickets();
  if (left > 0) used.set({ day: today(), count: A_DAY - left + 1 });
  else changeInventory(host, { id: `round ${uuid()}`, coins: -PRICE });
  countTickets();
}
