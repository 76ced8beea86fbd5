import { askServers } from './askServers.ts';
import type { Host } from './index.ts';
import { type Change, changeInventory } from './inventory.ts';
import type { Remembered } from './memory.ts';

/** Something that changes the player's wallet as the servers say. They count each step once, however often it is repeated. */
export interface Deal {
  readonly step: string;
}

/**
 * Asks the servers for each of these in turn, and gives or takes what `read` finds in the answer. What can't be settled now
 * stays for later.
 */
export async function settleEach<D extends Deal>(
  host: Host,
  deals: Remembered<D[]>,
  [service, action]: [string, string],
  read: (answer: Record<string, string>, deal: D) => Omit<Change, 'id'>,
): Promise<void> {
  for (const deal of deals.get()) {
    try {
      // Only a step that is known after a restart, too, gets the same answer again.
      await deals.set(deals.get());
      const reply = await askServers(service, action, deal);
      if (!reply?.success) return;
      await changeInventory(host, { id: deal.step, ...read(reply.data, deal) });
    } catch {
      // The device is full. There may be room later.
      return;
    }
    deals.set(deals.get().filter(({ step }) => step !== deal.step));
  }
}
