import * as GameController from '../../game/GameController/index.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import css from './LoginButton.module.css';

/** Leads to the social network, and tells what the first login pays. */
export function LoginButton({ onTap }: { onTap: () => void }) {
  return (
    <CustomButton name="login" class={css.login} onTap={onTap}>
      <img class={css.network} src={QVThemes.url('fb_icon.png')} alt="" />
      Login &amp; Play
      <span class={css.tag}>
        <img class={css.ribbon} src={QVThemes.url('red_tag.png')} alt="" />
        <img class={css.coin} src={QVThemes.url('coin_01.png')} alt="" />
        {GameController.fbConnectReward}
        <small class={css.free}>FREE!</small>
      </span>
    </CustomButton>
  );
}
