import { signal } from '@preact/signals';

/** The puzzle is in the save: loading the rest takes no longer than the bar to its end. */
export const isNearlyThere = signal(false);
/** The puzzle is loaded, and nothing is asked of the player any more. */
export const loadingInterruptionFinished = signal(false);
