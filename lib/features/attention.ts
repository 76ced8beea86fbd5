import type { Owner } from '../../platform/Owner.ts';
import * as GameController from '../game/GameController/index.ts';
import * as GameAds from './adverts/GameAds/index.ts';

/** Whatever greets players waits for this: below an advert they would miss it, and a purchase is celebrated alone. */
export function isPlayerBusy(): boolean {
  return GameAds.isAdvertOpen.peek() || GameController.purchaseOverlay.peek() !== undefined;
}

/** Acts as soon as the player has eyes for it, if the screen is still there by then. */
export function whenFree(screen: Owner, act: () => void, isBusy = isPlayerBusy): void {
  if (isBusy()) screen.after(200, () => whenFree(screen, act, isBusy));
  else act();
}
