import { signal } from '@preact/signals';

/** The tab that a switch began at, and the one that it leads to. */
export const oldIndex = signal(-1);
export const newIndex = signal(1);
