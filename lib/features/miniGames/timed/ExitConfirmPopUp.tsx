import { CustomButton } from '../../../widgets/CustomButton.tsx';
import type { Popup } from '../../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../../widgets/popups/PopupFrame.tsx';
import worlds from '../common/worlds.module.css';
import css from './ExitConfirmPopUp.module.css';
import type { GameName } from './rules.ts';

/** The round goes on behind it. */
export function ExitConfirmPopUp({ popup, game, quit }: { popup: Popup; game: GameName; quit: () => void }) {
  return (
    <PopupFrame popup={popup} height={860} width={1200}>
      <div class={worlds[game]}>
        <PopupHeader>Don't go yet!</PopupHeader>
      </div>
      <div class={css.body}>
        <p>You can find a few more words, surely!</p>
        <CustomButton name="resumeButton" btnColor="green" class={css.resume} onTap={() => popup.close('player')}>
          Resume
        </CustomButton>
        <button type="button" class={css.quit} data-key="quitButton" onClick={quit}>
          Quit
        </button>
      </div>
    </PopupFrame>
  );
}
