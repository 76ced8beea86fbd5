import { signal } from '@preact/signals';
import * as WisdomTournament from './WisdomTournament.ts';

/** Flipped when the event begins, ends or expires: its buttons are drawn anew. */
export const toggleForRebuiltEventsUI = signal(false);
/** The time has run out before the player's eyes, and the results aren't there yet. */
export const isResultCalculating = signal(false);
/** What the outro's trophy shows: "leaf", "?" or a rank. */
export const trophyStateOnOutro = signal('leaf');

export function toggleRebuildLeaderboardUIChangeNotifier(): void {
  toggleForRebuiltEventsUI.value = !toggleForRebuiltEventsUI.peek();
}

/** An outro that comes in with its animations begins with the rank from before the puzzle. */
export function setTrophyStateOnOutro(isEntryAnimation: boolean): void {
  trophyStateOnOutro.value = WisdomTournament.getTrophyStateOnOutro(isEntryAnimation);
}
