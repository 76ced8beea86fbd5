import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';

interface Options {
  /** The tutorial has led here. */
  isFromFtue?: boolean;
  /** The popup is out of sight again, however it was closed. */
  onClosed?: () => void;
}

export function show({ isFromFtue = false, onClosed }: Options = {}): void {
  const source = isFromFtue ? 'ftue_profile' : TrackUtil.getCurrentScreenTracking();
  const track = (action: string) => TrackUtil.sendDialogTracking('profile', action, '', source);
  const popup = BasePopup.show({
    name: 'PROFILE_POPUP',
    view: 'ProfilePopup',
    popupCloseCallback(closer) {
      if (closer !== 'game') track(BasePopup.closings[closer]);
    },
  });
  if (onClosed) popup.own(onClosed);
  track('view');
}
