import * as GameController from '../game/GameController/index.ts';
import * as GameAds from './adverts/GameAds/index.ts';

/** Whatever greets players waits for this: below an advert they would miss it, and a purchase is celebrated alone. */
export function isPlayerBusy(): boolean {
  return GameAds.isAdvertOpen.peek() || GameController.purchaseOverlay.peek() !== undefined;
}
