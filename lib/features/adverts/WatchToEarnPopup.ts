import { ViewKey } from '../../../platform/ViewKey.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import { countGreeting } from '../attention.ts';
import * as CoinGrantAnimation from '../store/CoinGrantAnimation.ts';
import * as GameAds from './GameAds/index.ts';

/** What the coins fly from. */
export const coinKey = new ViewKey('w2e_coin');

let popup: BasePopup.Popup | undefined;

/**
 * Answers whether it has come. Whoever leaves the store without coins may be stuck on the puzzle: unlike what comes unasked,
 * this offer doesn't wait until that is solved.
 */
export function checkAndShow(): boolean {
  if (!GameAds.checkAndShowWatchToEarnPopup()) return false;
  countGreeting();
  show();
  return true;
}

/** Stays open for one video after the other. */
export function show(): void {
  popup = BasePopup.show({
    name: 'WATCH_TO_EARN_POPUP',
    view: 'WatchToEarnPopup',
    popupCloseCallback: (closer) => track(BasePopup.closings[closer]),
  });
  track('view');
}

export function watch(): void {
  track('click');
  GameAds.checkAndShowVideoAd('', '', false);
}

function track(action: string): void {
  TrackUtil.sendDialogTracking('w2e_popup', action, '', TrackUtil.getCurrentScreenTracking());
}

/** A video has paid these coins. Whether the popup is there to show them; after the last video for now, it closes. */
export function playCoins(amount: number): boolean {
  if (!popup?.isOpen) return false;
  const open = popup;
  CoinGrantAnimation.playFromPopup(open, coinKey, amount);
  open.after(1295, () => {
    if (GameAds.getIsW2eLimitReached()) open.close();
  });
  return true;
}
