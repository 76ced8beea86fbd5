import { signal } from '@preact/signals';

/** Counts up when the store is to be drawn anew: which hints the player knows is in plain records. */
export const changes = signal(0);

export function refreshScreen(): void {
  changes.value++;
}
