import { signal } from '@preact/signals';
import { after } from '../../../../platform/clock.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';
import type { DCLandingState } from './DCLandingState.ts';

/** The page that leads to the day's challenge, while it is open. */
export const dcLandingSreenState = signal<DCLandingState | undefined>();

/** The way to the collection. */
export const collectionButtonKey = new ViewKey('dc_cln');

/** The player has come to the page, or back to it from the store. */
export function checkAndShowPopups(): void {
  after(200, () => dcLandingSreenState.peek()?.greet());
}

export function refreshScreen(): void {
  dcLandingSreenState.peek()?.refresh();
}
