// Not built yet.
import { signal } from '@preact/signals';
import type { Screen } from '../../game/screens.ts';

/** A step of the tutorial is on screen. */
export const showFtueOnScreen = signal(false);
/** The step that is due, or "NONE". */
export const ftueToBeShown = signal('NONE');

export function handleRouteChange(): void {}
export function triggerFtue(_screen: Screen, _options: { cb?: () => void } = {}): void {}
/** Ends the step on screen: as played, or skipped. */
export function hideFtue(_isSkipped: boolean, _options: { omitTracking?: boolean } = {}): void {}

/** Picks the step that is due here, and tells whether there is one. */
export function checkAndSetFtueToBeShown(): boolean {
  return false;
}

export function isFtueToBeShown(): boolean {
  return ftueToBeShown.value !== 'NONE';
}

export function isFirstPuzzleFtueToBePlayed(): boolean {
  return false;
}
