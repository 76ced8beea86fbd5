import * as navigation from '../../../../platform/navigation/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { getSetIdForSetName, getStampData } from './album.ts';
import { state } from './completed.ts';

/* One stamp with its fact, above whatever screen there is. */

let overlay: navigation.Handle | undefined;

export function isStampOverlayOpen(): boolean {
  return overlay?.isOpen === true;
}

/** `cb` is called when the player goes back. */
export function openStampOverlay(countryCode: string, { cb }: { cb?: () => void } = {}): void {
  state.isStampOverlaySeenOnce = true;
  GameController.saveData();
  track('view', countryCode);
  overlay = navigation.showDialog({
    view: 'StampOverlay',
    props: { countryCode, onBack: cb },
    duration: 0,
    onBack: () => false,
  });
}

export function removeOpenStampOverlay(countryCode: string): void {
  if (!isStampOverlayOpen()) return;
  track('close', countryCode);
  overlay?.close();
}

function track(action: string, countryCode: string): void {
  const id = getSetIdForSetName(getStampData(countryCode).set);
  TrackUtil.sendDialogTracking('stamp_dialog', action, `${id}_${countryCode}`, CustomRouteObserver.screenName.peek());
}
