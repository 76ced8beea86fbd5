// Not built yet.
import { signal } from '@preact/signals';

/** Flipped when the event begins, ends or expires: its buttons are drawn anew. */
export const toggleForRebuiltEventsUI = signal(false);
/** What the outro's trophy shows: "leaf", "?" or a rank. */
export const trophyStateOnOutro = signal('leaf');

/** An outro that comes in with its animations begins with the rank from before the puzzle. */
export function setTrophyStateOnOutro(_isEntryAnimation: boolean): void {}
