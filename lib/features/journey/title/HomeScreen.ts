import { signal } from '@preact/signals';

/** Counts what has changed in the record that the screen shows. */
export const changes = signal(0);

export function loadHomeScreen(): void {
  changes.value++;
}
