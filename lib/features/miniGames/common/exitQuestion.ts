import * as BasePopup from '../../../widgets/popups/BasePopup.ts';

export interface Question {
  /** Whose colours it has. */
  game: 'WordSearch' | 'LetterRush' | 'Boggle' | 'VirezOdaruv';
  title: string;
  text: string;
  /** What the two answers are called. */
  resume: string;
  leave: string;
}

/** Asks whether the player wants to leave a game. A touch beside the question is no answer. */
export function askToLeave(question: Question, onAnswer: (isLeaving: boolean) => void): BasePopup.Popup {
  let isLeaving = false;
  const quit = () => {
    // While it comes in, it takes no answer.
    isLeaving = popup.isStill();
    popup.close('player');
  };
  const popup = BasePopup.show({
    name: 'QUIT_ROUND_POPUP',
    view: 'ExitConfirmPopUp',
    props: { question, quit },
    staysOnTouchOutside: true,
    popupCloseCallback: () => onAnswer(isLeaving),
  });
  return popup;
}
