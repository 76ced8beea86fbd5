import { signal } from '@preact/signals';
import type { CollectionScreenState } from './CollectionScreenState.ts';

/** The album, while it is open. */
export const collectionScreenState = signal<CollectionScreenState | undefined>();

/** The player has come back to the album. When it opens, it arrives by itself. */
export function screenChangeToCollection(): void {
  collectionScreenState.peek()?.arrive();
}

export function refreshScreen(): void {
  collectionScreenState.peek()?.refresh();
}
