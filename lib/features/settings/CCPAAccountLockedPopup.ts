import * as TrackUtil from '../../game/TrackUtil/index.ts';
import * as BasePopup from '../../widgets/popups/BasePopup.ts';
import * as Help from '../help/Help.ts';

let open: BasePopup.Popup | undefined;

/** The player wants the account deleted. There is no playing past this, but for a week there is a way back. */
export function show(): void {
  if (open?.isOpen) return;
  open = BasePopup.show({
    name: 'CCPA_ACCOUNT_LOCKED_POPUP',
    view: 'CCPAAccountLockedPopup',
    isNeeded: true,
    canCloseOnBackBtnFn: () => false,
  });
}

/** The servers have cancelled the deletion. */
export function closePopup(): void {
  open?.close();
}

/** It closes once they have. */
export function cancelDeletion(): void {
  TrackUtil.sendDialogTracking('account_locked', 'cancel_delete');
  Help.sendDataPrivacyRequest('cancelDataDeletionRequest', 'data_deletion');
}
