import { CustomButton } from '../../../widgets/CustomButton.tsx';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../../widgets/popups/PopupFrame.tsx';
import css from './ExitConfirmPopUp.module.css';
import type { Question } from './exitQuestion.ts';
import worlds from './worlds.module.css';

interface Props {
  popup: Popup;
  question: Question;
  quit(): void;
}

export function ExitConfirmPopUp({ popup, question: { game, title, text, resume, leave }, quit }: Props) {
  return (
    <PopupFrame popup={popup} height={860} width={1200}>
      <div class={worlds[game]}>
        <PopupHeader>{title}</PopupHeader>
      </div>
      <div class={css.body}>
        <p>{text}</p>
        <CustomButton name="resumeButton" btnColor="green" class={css.resume} onTap={() => popup.close('player')}>
          {resume}
        </CustomButton>
        <button type="button" class={css.quit} data-key="quitButton" onClick={quit}>
          {leave}
        </button>
      </div>
    </PopupFrame>
  );
}
