import { wait } from './clock.ts';

/** In ms. What is opened for the first time has come from the network by then, or won't. */
export const PATIENCE = 20_000;

/** What the player has asked for last. */
let wanted: Promise<boolean> | undefined;

/**
 * Answers whether something that is being loaded can be opened now; `giveUp` tells the player when it can't be had. Once
 * `placeOf` gives something else, or they have asked again, they have gone on, and aren't to be disturbed.
 */
export async function waitPatiently(
  loading: Promise<boolean>,
  placeOf: () => unknown,
  giveUp: () => void,
): Promise<boolean> {
  const place = placeOf();
  wanted = loading;
  const isThere = await Promise.race([loading, wait(PATIENCE).then(() => false)]);
  if (wanted !== loading || placeOf() !== place) return false;
  if (!isThere) giveUp();
  return isThere;
}
