import { uuid } from '../../../platform/uuid.ts';
import { type Deal, settleEach } from '../../deals.ts';
import type { Host } from '../../index.ts';
import { type Remembered, remembered } from '../../memory.ts';

interface ClubDeal extends Deal {
  clubId: string;
  /** Of a request for hints, its end by the servers' clock; without it, all are meant. */
  expiry?: number;
}

/** Requests whose hints the player has taken, until the servers have said how many these were. */
export const claims = remembered<ClubDeal[]>('giftClaims', []);
/** Clubs that the player has founded, until the servers have said what is to be paid. */
export const bills = remembered<ClubDeal[]>('clubBills', []);

export function note(deals: Remembered<ClubDeal[]>, deal: Omit<ClubDeal, 'step'>): void {
  deals.set([...deals.get(), { ...deal, step: uuid() }]);
}

/** Gives the player the hints that others have given. */
export function settleClaims(host: Host): Promise<void> {
  return settleEach(host, claims, ['chat', 'claim'], ({ count }) => ({ normalHints: Number(count ?? 0) }));
}

/** Takes the price of a new club. */
export function settleBills(host: Host): Promise<void> {
  return settleEach(host, bills, ['team', 'pay'], ({ coins }) => ({ coins: -Number(coins ?? 0) }));
}
