import * as GameAds from './features/adverts/GameAds/index.ts';
import * as AutoSurfacingController from './features/tutorials/AutoSurfacingController.ts';
import * as FtueV2Logic from './features/tutorials/FtueV2Logic.ts';
import * as CustomRouteObserver from './game/CustomRouteObserver.ts';
import type { POPUPS } from './widgets/popups/BasePopup.ts';

/* What makes way for a popup, and comes back after it. */

export function handlePopupOpen(): void {
  GameAds.checkToShowBannerAds(CustomRouteObserver.screenName.peek());
  FtueV2Logic.hideSecondWordNudge();
}

export function handlePopupClose(): void {
  FtueV2Logic.showSecondWordNudge();
  GameAds.checkToShowBannerAds(CustomRouteObserver.screenName.peek());
}

export function goOnAfterPopup(name: POPUPS): void {
  if (name !== 'MAGIC_POPUP') AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
}
