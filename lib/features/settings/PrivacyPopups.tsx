import { useState } from 'preact/hooks';
import * as Settings from '../../core/Settings.ts';
import * as Util from '../../core/Util/index.ts';
import { AnimatedButton } from '../../widgets/AnimatedButton.tsx';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import * as MyDataApp from '../help/MyDataApp.ts';
import { cancelDeletion } from './CCPAAccountLockedPopup.ts';
import { confirm } from './CCPAOptOutDisclaimerPopup.ts';
import { accept } from './CCPAPrivacyPolicyPopup.ts';
import css from './PrivacyPopups.module.css';

interface Props {
  popup: Popup;
}

/* What players hear about their own data. None of these has a cross, and neither Back nor a touch outside closes it. */

export function CCPAPrivacyPolicyPopup({ popup }: Props) {
  return (
    <PopupFrame popup={popup} width={1250} height={910} closeButton={false}>
      <PopupHeader>Welcome!</PopupHeader>
      <p class={css.message}>
        To continue playing, we need you
        <br />
        to accept our <Link page="privacy">Privacy Policy</Link> &amp;
        <br />
        <Link page="terms-of-service">Terms of Service</Link>
      </p>
      <Answer popup={popup} class={css.short} onTap={() => accept(popup)}>
        Yes, I Accept
      </Answer>
    </PopupFrame>
  );
}

export function CCPAAccountLockedPopup({ popup }: Props) {
  // The servers may carry out the deletion while the player looks at this, or cancel it: then it goes as it was.
  MyDataApp.changes.value;
  const isDeleted = MyDataApp.shouldAccountLockedBeShown() && !MyDataApp.shouldCancelDeletionOptionBeShown();
  const [height] = useState(isDeleted ? 710 : 910);
  return (
    <PopupFrame popup={popup} width={1250} height={height} closeButton={false}>
      <PopupHeader>Account Locked!</PopupHeader>
      {isDeleted ? (
        <p class={css.message}>
          Your account has been deleted.
          <br />
          You can reinstall the app if you want to play again
        </p>
      ) : (
        <>
          <p class={`${css.message} ${css.large}`}>
            Your account is locked due to
            <br />
            Account Deletion Request.
          </p>
          <Answer popup={popup} onTap={cancelDeletion}>
            Cancel Account Deletion
          </Answer>
        </>
      )}
    </PopupFrame>
  );
}

export function CCPAOptOutDisclaimerPopup({ popup }: Props) {
  return (
    <PopupFrame popup={popup} width={1250} height={910} closeButton={false}>
      <PopupHeader>Data Sharing Stopped</PopupHeader>
      <div class={css.spread}>
        <p class={`${css.message} ${css.long}`}>
          We have received your request to stop sharing data. Please be informed that after stopping to share your data,
          the number of ads available for you to watch will come down since fewer advertisers will target and thereby
          reducing the amount of coins you can earn.
        </p>
        <Answer popup={popup} onTap={() => confirm(popup)}>
          Okay
        </Answer>
      </div>
    </PopupFrame>
  );
}

interface AnswerProps extends Props {
  class?: string;
  onTap: () => void;
  children: string;
}

function Answer({ popup, class: name = '', onTap, children }: AnswerProps) {
  // While the popup comes or goes, it couldn't be closed.
  const isButtonTapDisabled = () => !popup.isStill();
  return (
    <CustomButton
      name="privacyButton"
      btnColor="green"
      class={`${css.button} ${name}`}
      isButtonTapDisabled={isButtonTapDisabled}
      onTap={onTap}
    >
      {children}
    </CustomButton>
  );
}

/** Leads to a page of the maker. */
function Link({ page, children }: { page: string; children: string }) {
  const open = () => Util.openUrl(`${Settings.get().policyUrl}/${page}`);
  return (
    <AnimatedButton name={page} class={css.link} zoomEffectScale={1.05} onTap={open}>
      {children}
    </AnimatedButton>
  );
}
