import { after, type Stop } from '../platform/clock.ts';
import type { Host } from './index.ts';
import { remembered } from './memory.ts';
import { isGameKept, savedGame } from './savedGame.ts';

/** What is given to the player, or taken where it is below 0. */
export interface Change {
  /** Another one for each change, and the same for one that is repeated. */
  id: string;
  coins?: number;
  normalHints?: number;
  burstHints?: number;
  windHints?: number;
}

/** In milliseconds. The game has saved a change long before. */
const PATIENCE = 5000;

/** What the game may not have taken in yet. */
const changes = remembered<Change[]>('inventoryChanges', []);

let next: Stop | undefined;

/**
 * Changes the player's coins and hints for good, even if the game is killed before it has noted it. Resolves when the device
 * has kept the change, or rejects.
 */
export function changeInventory(host: Host, change: Change): Promise<void> {
  const keeping = changes.set([...changes.get(), change]);
  settleInventory(host);
  return keeping;
}

/** Tells the game what it hasn't saved yet, until it has. */
export function settleInventory(host: Host): void {
  const noted = isGameKept() ? savedGame().inventoryChanges : [];
  const open = changes.get().filter(({ id }) => !noted.includes(id));
  changes.set(open);
  for (const change of open) host.send({ route: 'native', action: 'changeInventory', ...change });
  next?.();
  next = open.length > 0 ? after(PATIENCE, () => settleInventory(host)) : undefined;
}
