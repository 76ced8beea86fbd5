import { signal } from '@preact/signals';
import * as navigation from '../../../../platform/navigation/index.ts';
import * as CustomRouteObserver from '../../../game/CustomRouteObserver.ts';
import * as GameController from '../../../game/GameController/index.ts';
import * as TrackUtil from '../../../game/TrackUtil/index.ts';
import { getSetIdForSetName, getStampData } from './album.ts';
import { state } from './completed.ts';

/* One stamp with its fact, above whatever screen there is. */

/** `cb` is called as soon as the player goes back. */
export function openStampOverlay(countryCode: string, { cb }: { cb?: () => void } = {}): void {
  state.isStampOverlaySeenOnce = true;
  GameController.saveData();
  track('view', countryCode);
  const remove = () => {
    track('close', countryCode);
    overlay.close();
  };
  const isLeaving = signal(false);
  const onBack = () => {
    isLeaving.value = true;
    cb?.();
  };
  const overlay = navigation.showDialog({
    view: 'StampOverlay',
    props: { countryCode, onBack, remove },
    duration: 0,
    onBack: () => false,
    blursBelow: () => !isLeaving.value,
  });
}

function track(action: string, countryCode: string): void {
  const id = getSetIdForSetName(getStampData(countryCode).set);
  TrackUtil.sendDialogTracking('stamp_dialog', action, `${id}_${countryCode}`, CustomRouteObserver.screenName.peek());
}
