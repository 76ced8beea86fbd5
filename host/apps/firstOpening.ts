import type { Host } from '../index.ts';

/* What an application needs from the network before its first opening. */

/** In ms. It has come by then, or won't. */
export const PATIENCE = 20_000;

/** Phones without room are as common as those without a network. */
export function tellOfFailure(host: Host): void {
  host.face?.toast('The first time, this game needs a network and some free space.');
}
