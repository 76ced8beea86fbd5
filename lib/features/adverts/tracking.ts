import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import { isInBannerSurfacingVariant } from './GameAds/banners.ts';

export function sendGameAdTracking(order: string, family: string, genus = ''): void {
  const isOverPopup = order === 'banner' && BasePopup.getIsAnyPopupOpen() && isInBannerSurfacingVariant();
  const place = isOverPopup
    ? `${TrackUtil.getCurrentScreenTracking()}-${BasePopup.getCurrentPopupTracking()}`
    : TrackUtil.getCurrentScreenTracking();
  TrackUtil.sendTracking('game_ad_tracking', ...TrackUtil.mainPuzzle(), order, family, genus, place);
}
