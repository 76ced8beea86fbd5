import { signal } from '@preact/signals';

/** The puzzle is loaded, and nothing is asked of the player any more. */
export const loadingInterruptionFinished = signal(false);
