import type { ComponentChildren } from 'preact';
import { CustomButton } from '../../../../widgets/CustomButton.tsx';
import type { Popup } from '../../../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../../../widgets/popups/PopupFrame.tsx';
import { Rules } from '../../common/Rules.tsx';
import worlds from '../../common/worlds.module.css';
import { spelling } from '../Quiz.ts';
import css from './Popups.module.css';

interface Props {
  popup: Popup;
}

/** Before a player's first game. */
export function SpellingRules({ popup }: Props) {
  const { tournamentName } = spelling.config;
  const rules = [
    { picture: spelling.getImage('htp_01.png'), text: 'Tap the correct spelling to score points!' },
    { picture: spelling.getImage('htp_02.png'), text: 'An incorrect spelling will reset your progress!' },
    { picture: spelling.getImage('htp_03.png'), text: 'Reach the top of the ladder to earn amazing rewards!' },
    { picture: spelling.getImage('htp_04.png'), text: `Play main puzzles to unlock ${tournamentName} rounds!` },
  ];
  return (
    <PopupFrame popup={popup} width={1270} height={1700}>
      <div class={worlds.VirezOdaruv}>
        <PopupHeader>{tournamentName.toUpperCase()}</PopupHeader>
      </div>
      <h2 class={css.heading}>Rules</h2>
      <div class={css.rules}>
        <Rules rules={rules} />
      </div>
      <Button onTap={() => popup.close('player')}>Got it!</Button>
    </PopupFrame>
  );
}

/** What the game has brought. After a mistake, the panel is grey. */
export function SpellingResult({ popup, isWon, score }: Props & { isWon: boolean; score: number }) {
  const { tournamentName } = spelling.config;
  return (
    <PopupFrame popup={popup} width={1270} height={1568}>
      <div class={worlds.VirezOdaruv}>
        <PopupHeader>{isWon ? 'Well Done!' : 'GAME OVER!'}</PopupHeader>
      </div>
      <section class={css.result}>
        <div class={css.panel}>
          <img class={isWon ? '' : css.lost} src={spelling.getImage('popup_bg.png')} alt="" />
          <h2>High Score!</h2>
          <p>Your Score:</p>
          <b>{score}</b>
        </div>
        <p class={css.line}>
          {isWon
            ? `Congratulations! You’ve completed ${tournamentName}!`
            : `Play more main puzzles to unlock ${tournamentName} rounds!`}
        </p>
      </section>
      <Button onTap={() => popup.close('player')}>Continue</Button>
    </PopupFrame>
  );
}

function Button({ onTap, children }: { onTap: () => void; children: ComponentChildren }) {
  return (
    <CustomButton name="continueButton" btnColor="green" class={css.button} onTap={onTap}>
      {children}
    </CustomButton>
  );
}
