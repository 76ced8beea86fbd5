// Not built yet.
import { signal } from '@preact/signals';

/** The game goes on after the update check: the bar may show. */
export const showLoadingBar = signal(false);
/** Nothing stands between the bar and its end any more. */
export const loadingInterruptionFinished = signal(false);
