import { wait } from '../../platform/clock.ts';
import type { Host } from '../index.ts';

/** In ms. What an application needs from the network before its first opening has come by then, or won't. */
const PATIENCE = 20_000;

/** What the player has asked for last. */
let wanted: Promise<boolean> | undefined;

/**
 * Answers whether an application that is being loaded can be opened now, and tells the player when it can't be had. Once
 * `placeOf` gives something else, or they have asked again, they have gone on, and aren't to be disturbed.
 */
export async function waitForFirst(host: Host, loading: Promise<boolean>, placeOf: () => unknown): Promise<boolean> {
  const place = placeOf();
  wanted = loading;
  const isThere = await Promise.race([loading, wait(PATIENCE).then(() => false)]);
  if (wanted !== loading || placeOf() !== place) return false;
  // Phones without room are as common as those without a network.
  if (!isThere) host.face?.toast('The first time, this game needs a network and some free space.');
  return isThere;
}
