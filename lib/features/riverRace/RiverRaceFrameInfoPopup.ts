import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';

/** Explains the season's frames. */
export function show(): void {
  BasePopup.show({
    name: 'RIVER_RACE_FRAME_INFO_POPUP',
    view: 'RiverRaceFrameInfoPopup',
    popupCloseCallback(closer) {
      if (closer !== 'game') track(BasePopup.closings[closer]);
    },
  });
  track('view');
}

export function track(action: string): void {
  TrackUtil.sendDialogTracking('rr_how_to_play_popup', action);
}
