import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import css from './AlertPopUp.module.css';
import * as AlertPopUpLogic from './AlertPopUp.ts';
import { ClubPopup } from './ClubPopup.tsx';

export function AlertPopUp({ popup, question }: { popup: Popup; question: AlertPopUpLogic.Question }) {
  const { title, message, highlight, confirm, cancel } = question;
  return (
    <ClubPopup popup={popup} title={title} height={760} width={1200} closeButton={false}>
      <p class={css.question}>
        <span>
          {message}
          <b>{highlight}?</b>
        </span>
      </p>
      <footer class={css.answers}>
        <AnimatedButton name="cancelButton" class={css.quiet} onTap={() => AlertPopUpLogic.cancel(question, popup)}>
          {cancel}
        </AnimatedButton>
        <CustomButton
          name="confirmButton"
          btnColor="green"
          class={css.confirm}
          onTap={() => AlertPopUpLogic.confirm(question, popup)}
        >
          {confirm}
        </CustomButton>
      </footer>
    </ClubPopup>
  );
}
