import { signal } from '@preact/signals';

/** Counts up when the store is to be drawn anew: much of what it shows is in plain records. */
export const changes = signal(0);

export function refreshScreen(): void {
  changes.value++;
}
