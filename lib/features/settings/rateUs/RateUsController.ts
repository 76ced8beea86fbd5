// Not built yet.

import { signal } from '@preact/signals';
import { after } from '../../../../platform/clock.ts';
import { keepSection } from '../../../../platform/keepSection.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as GameAds from '../../adverts/GameAds.ts';
import * as AutoSurfacingController from '../../tutorials/AutoSurfacingController.ts';

export const { loadData, saveData } = keepSection();

export const canSurfaceRateUsOnPuzzleScreen = signal(false);
/** How often it has shown today. */
export const dailySurfacingCount = signal(0);

/** Asks the player for stars, once whatever is open has gone. */
export function openRateUs(source: string): void {
  const screen = CustomRouteObserver.screenName.peek();
  after(500, async () => {
    GameController.isRateUsDrawerOpen.value = true;
    await navigation.showSheet({ view: 'RateUs', props: { source } }).closed;
    GameController.isRateUsDrawerOpen.value = false;
    GameAds.checkToShowBannerAds(screen);
    AutoSurfacingController.checkAndAutoSurface({ forceSurfaceBetweenPuzzle: true });
  });
}

export function updateRuntimes(): void {}
export function updateRatingAndBuild(_rating: number): void {}
