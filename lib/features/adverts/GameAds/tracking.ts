import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { getBannerPlace } from './banners.ts';

export function sendGameAdTracking(order: string, family: string, genus = ''): void {
  const screen = CustomRouteObserver.screenName.peek();
  const place = order === 'banner' ? getBannerPlace(screen) : TrackUtil.getScreenNameForTracking(screen);
  TrackUtil.sendTracking('game_ad_tracking', ...TrackUtil.mainPuzzle(), order, family, genus, place);
}
