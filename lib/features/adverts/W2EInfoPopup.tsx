import { useState } from 'preact/hooks';
import { TintedImage } from '../../../platform/painting/effects.tsx';
import { tap } from '../../../platform/touch.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupHeader } from '../../widgets/popups/PopupComponents.tsx';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import present from '../../widgets/present.module.css';
import * as GameAds from './GameAds/index.ts';
import css from './W2EInfoPopup.module.css';
import { track, watch } from './W2EInfoPopup.ts';

const NOT_AGAIN = "Don't show this again";

export function W2EInfoPopup({ popup }: { popup: Popup }) {
  const [isEnough, setEnough] = useState(true);
  const change = () => {
    setEnough(!isEnough);
    track('checkbox');
  };
  return (
    <PopupFrame popup={popup} height={1650}>
      <PopupHeader>Watch a Video</PopupHeader>
      <img class={`${css.television} ${present.picture}`} src={QVThemes.url('tv_color.png')} alt="" />
      <p class={css.offer}>
        Earn {GameAds.rewardCoins} <img src={QVThemes.url('coin_01.png')} alt="" /> Coins!
      </p>
      <div class={css.choice}>
        <button
          type="button"
          class={css.box}
          aria-pressed={isEnough}
          aria-label={NOT_AGAIN}
          data-key="notAgain"
          ref={tap({ up: change })}
        >
          <span class={css.face}>
            {isEnough && (
              <TintedImage
                class={css.tick}
                url={QVThemes.url('icon_tick.png')}
                fill="linear-gradient(#52f22a, #17b21e)"
              />
            )}
          </span>
        </button>
        {NOT_AGAIN}
      </div>
      <hr class={css.line} />
      <div class={present.button}>
        <CustomButton
          name="watchNow"
          btnColor="green"
          class={css.button}
          isButtonTapDisabled={() => !popup.isStill()}
          onTap={() => watch(isEnough)}
        >
          <img src={QVThemes.url('icon_w2e.png')} alt="" />
          Watch Now
        </CustomButton>
      </div>
    </PopupFrame>
  );
}
