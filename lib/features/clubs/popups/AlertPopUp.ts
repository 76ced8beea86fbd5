import * as BasePopup from '../../../widgets/popups/BasePopup.ts';
import * as ScreenLoader from '../../../widgets/ScreenLoader.ts';

export interface Question {
  title: string;
  /** Its last word stands out, with a question mark. */
  message: string;
  highlight: string;
  confirm: string;
  /** Answers whether the servers were asked for something: the loader then shows until they have answered. */
  onConfirm: () => boolean;
  cancel: string;
  onCancel?: () => void;
}

/** Asks before something that players would regret. */
export function showAlertDialog(question: Question): void {
  BasePopup.show({ name: 'TEAM_ALERT_POPUP', view: 'AlertPopUp', props: { question }, staysOnTouchOutside: true });
}

export function confirm({ onConfirm }: Question, popup: BasePopup.Popup): void {
  if (!popup.isStill()) return;
  popup.close('player');
  if (onConfirm()) ScreenLoader.showLoading();
}

export function cancel({ onCancel }: Question, popup: BasePopup.Popup): void {
  if (!popup.isStill()) return;
  popup.close('player');
  onCancel?.();
}
