import { signal } from '@preact/signals';
import type { Point } from '../../../../platform/motion/tweens.ts';
import { ViewKey } from '../../../../platform/ViewKey.ts';

/** What the puzzle hands over to its outro. */
export interface Parameters {
  puzzleGridCenter: Point;
  /** So far nothing leads back to one. */
  isAlreadyPlayedPuzzle: boolean;
  isInStampVariant: boolean;
  stampCollectedCountryCode: string;
  shouldShowEventsUI: boolean;
  shouldShowRiverRaceUI: boolean;
  shouldShowW2eOutro: boolean;
}

/** What the outro was opened with, for the way back to it. None once the player has gone on. */
export let outroScreenRouteParameters: Parameters | undefined;

export function storeOutroScreenRouteParameters(parameters: Parameters | undefined): void {
  outroScreenRouteParameters = parameters;
}

// Where tutorials point.
export const stampGiftKey = new ViewKey('stamp_gift');
export const lbIcon = new ViewKey('outro_lb');

/** Counts up when an event or an offer has changed that the outro shows beside its puzzle. */
export const changes = signal(0);

export function refreshScreen(): void {
  changes.value++;
}
