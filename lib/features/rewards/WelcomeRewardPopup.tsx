import { useState } from 'preact/hooks';
import { ViewKey } from '../../../platform/ViewKey.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import present from '../../widgets/present.module.css';
import { Stars } from '../../widgets/Stars.tsx';
import * as CoinGrantAnimation from '../store/CoinGrantAnimation.ts';
import * as WelcomeRewardLogic from './WelcomeRewardLogic.ts';
import css from './WelcomeRewardPopup.module.css';
import { track } from './WelcomeRewardPopup.ts';

/** Around the middle of the coins. */
const stars = [
  [-220, -216, 137],
  [60, -39, 137],
  [-186, 25, 137],
  [-345, -24, 90],
  [-11, -135, 80],
  [214, -73, 80],
] as const;

class WelcomeGift {
  readonly coinKey = new ViewKey();
  private isTaken = false;

  constructor(private readonly popup: Popup) {}

  take(): void {
    if (this.isTaken) return;
    this.isTaken = true;
    CoinGrantAnimation.playFromPopup(this.popup, this.coinKey, WelcomeRewardLogic.rewardCoins);
    WelcomeRewardLogic.grantReward();
    this.popup.after(1500, () => this.popup.close());
    track('click');
  }
}

/** Coins for a new player who runs out of them. */
export function WelcomeRewardPopup({ popup }: { popup: Popup }) {
  const [gift] = useState(() => new WelcomeGift(popup));
  return (
    <PopupFrame popup={popup} height={1650} class={css.panel} closeButton={false}>
      <div class={css.stage} />
      <img class={css.banner} src={QVThemes.url('popup_banner_red_1.png')} alt="" />
      <h1 class={css.title}>Welcome Gift</h1>
      <p class={css.text}>
        Here’s something to help you
        <br />
        on your journey!
      </p>
      <img class={css.glow} src={QVThemes.url('glow.png')} alt="" />
      <img class={`${css.rays} ${present.rays}`} src={QVThemes.url('rays.png')} alt="" />
      <img class={`${css.coins} ${present.picture}`} src={QVThemes.url('coin_stack_5.png')} alt="" />
      <Stars picture="Star.png" places={stars} class={css.stars} />
      <div class={css.amount}>
        <img class={css.coin} src={QVThemes.url('coin_01.png')} alt="" ref={gift.coinKey.ref} />
        {WelcomeRewardLogic.rewardCoins}
      </div>
      <div class={`${css.claim} ${present.button}`}>
        <CustomButton name="claimButton" btnColor="green" class={css.button} onTap={() => gift.take()}>
          Claim
        </CustomButton>
      </div>
    </PopupFrame>
  );
}
