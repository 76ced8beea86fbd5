// Not built yet.
import type { Point } from '../../../../platform/motion/tweens.ts';

/** What the puzzle hands over to its outro. */
export interface Parameters {
  puzzleGridCenter: Point;
  isAlreadyPlayedPuzzle: boolean;
  bonusWordButtonPosition: Point;
  isInStampVariant: boolean;
  stampCollectedCountryCode: string;
  shouldShowEventsUI: boolean;
  shouldShowRiverRaceUI: boolean;
  shouldShowW2eOutro: boolean;
}

/** As the last outro was opened, for whoever leads back to it. */
export let outroScreenRouteParameters: Parameters | undefined;

export function storeOutroScreenRouteParameters(parameters: Parameters): void {
  outroScreenRouteParameters = parameters;
}
