import { after, type Stop } from '../../../../platform/clock.ts';
import * as ExperimentManager from '../../../core/experiments/ExperimentManager.ts';
import * as Util from '../../../core/Util/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import type { Screen } from '../../../game/screens.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import { getCurrentPopupTracking } from '../../../widgets/popups/popupNames.ts';
import * as GameScreen from '../../puzzle/gameScreen/GameScreen.ts';
import * as RateUsController from '../../settings/rateUs/RateUsController.ts';
import * as FtueController from '../../tutorials/FtueController.ts';
import { call } from './mediation.ts';
import { mayPlayerSeeBanners } from './settings.ts';

/* The advert along the lower edge, on the screens that leave room for it. */

/** What was decided last. An answer to anything earlier says nothing about now. */
let decision = { place: '', isWanted: false };
/** As the app has last said; nothing before that. */
export let isBannerAdShown: boolean | null = null;
/** There was none to show. */
let showBannerFailed = false;
let stopShowing: Stop | undefined;

const always = () => true;

const screens: Partial<Record<Screen, () => boolean>> = {
  '/GameScreen': () => !GameScreen.isPuzzleFtueVisible() && !RateUsController.isRateUsDrawerOpen.peek(),
  '/DailyChallengeScreen': () => !FtueController.showFtueOnScreen.peek(),
  '/DailyChallengeLoadingScreen': always,
  '/OutroScreen': always,
  '/LeaderboardScreen': always,
  '/RiverRaceScreen': always,
};

/** For some players banners also stand below popups, wherever these open. */
function isBelowPopup(): boolean {
  return BasePopup.getIsAnyPopupOpen() && ExperimentManager.getChosenVariant('banner_surfacing') >= 1;
}

/** Where banners are on this screen now, as rows name it. */
export function getBannerPlace(screen: Screen | ''): string {
  const name = TrackUtil.getScreenNameForTracking(screen);
  return isBelowPopup() ? `${name}-${getCurrentPopupTracking()}` : name;
}

/** Something has changed that banners depend on. With a delay, the screen is still coming in. */
export function checkToShowBannerAds(screen: Screen | '', delay = 0): void {
  const place = getBannerPlace(screen);
  const hasRoom = !Util.isAppRunning() && (isBelowPopup() || Boolean(screen && screens[screen]?.()));
  const isWanted = hasRoom && mayPlayerSeeBanners();
  const isDecided = decision.isWanted === isWanted && decision.place === place;
  if (isDecided && isBannerAdShown === isWanted) return;
  decision = { place, isWanted };
  stopShowing?.();
  if (isWanted) stopShowing = after(delay, () => showBannerAd(place));
  else hideBannerAd(place);
}

async function showBannerAd(screen: string): Promise<void> {
  const answer = await ask('showPlacement', screen);
  if (answer === undefined) return;
  isBannerAdShown = answer;
  showBannerFailed = !answer;
}

async function hideBannerAd(screen: string): Promise<void> {
  showBannerFailed = false;
  if (await ask('hidePlacement', screen)) isBannerAdShown = false;
}

/** Nothing, when something else has been decided in the meantime. */
async function ask(method: string, screen: string): Promise<boolean | null | undefined> {
  const asked = decision;
  const answer = await call(method, { placementName: 'BANNER', screen, puzzleInfo: '' });
  if (asked !== decision) return undefined;
  return typeof answer === 'boolean' ? answer : null;
}

export function checkAndRetryShowBannerAd(): void {
  if (showBannerFailed) showBannerAd(CustomRouteObserver.screenName.peek());
}
