import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import look from '../../widgets/look.module.css';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { HelpRow } from '../../widgets/popups/HelpRow.tsx';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import * as FramesLogic from '../collection/FramesLogic/index.ts';
import { RaceBanner } from './RaceBanner.tsx';
import css from './RiverRaceFrameInfoPopup.module.css';
import { track } from './RiverRaceFrameInfoPopup.ts';

export function RiverRaceFrameInfoPopup({ popup }: { popup: Popup }) {
  const token = <img class={css.token} src={QVThemes.url('frame_token.png')} alt="" />;
  const frame = (name: string) => <img class={css.frame} src={FramesLogic.getFrameImageProvider(name)} alt="" />;
  const end = () => {
    track('click');
    popup.close();
  };
  return (
    <PopupFrame
      popup={popup}
      height={1650}
      width={1250}
      class={`${look.panel} ${css.panel}`}
      closeButton={{ x: 5, y: 17 }}
    >
      <RaceBanner>Frames</RaceBanner>
      <div class={css.steps}>
        <HelpRow class={css.step} picture={<img class={css.ship} src={QVThemes.url('rr_htp_1.png')} alt="" />}>
          <span>
            Earn {token} <em>frame tokens</em> by
          </span>
          sailing through the checkpoints
        </HelpRow>
        <HelpRow class={css.step} picture={frame(FramesLogic.getFirstFrameImageNameOfTheSeason())}>
          {'Gather frame tokens to earn\na special frame'}
        </HelpRow>
        <HelpRow
          class={css.step}
          picture={
            <>
              {frame(FramesLogic.getLastFrameImageNameOfTheSeason())}
              <img class={css.arrow} src={QVThemes.url('htp_arrow.png')} alt="" />
            </>
          }
        >
          {'Keep collecting frame tokens\nand enhance your frame!'}
        </HelpRow>
      </div>
      <p class={css.note}>
        {token}
        {'Frame Tokens are granted after\nthe race is finished.'}
      </p>
      <CustomButton
        name="gotIt"
        btnColor="green"
        class={css.button}
        isButtonTapDisabled={() => !popup.isStill()}
        onTap={end}
      >
        Got it!
      </CustomButton>
    </PopupFrame>
  );
}
