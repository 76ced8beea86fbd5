import { waitPatiently } from '../../platform/waitPatiently.ts';
import type { Host } from '../index.ts';

/** Answers whether an application that is being loaded can be opened now, and tells the player when it can't be had. */
export function waitForFirst(host: Host, loading: Promise<boolean>, placeOf: () => unknown): Promise<boolean> {
  // Phones without room are as common as those without a network.
  const giveUp = () => host.face?.toast('The first time, this game needs a network and some free space.');
  return waitPatiently(loading, placeOf, giveUp);
}
