import * as QVThemes from '../../game/QVThemes.ts';
import { SideButton } from '../../widgets/SideButton.tsx';
import css from './MoreGamesButton.module.css';
import * as VexoFeatures from './VexoFeatures.ts';

/** The way to the maker's other games. */
export function MoreGamesButton() {
  return (
    <SideButton
      name="moreGamesButton"
      isComing={VexoFeatures.isComing('adwall')}
      onTap={() => VexoFeatures.adwallIconTapAction('linear_progression')}
    >
      <img class={css.pad} src={QVThemes.url('ad_wall_icon_1.png')} alt="" />
      <img class={css.shade} src={QVThemes.url('ad_wall_gradient.png')} alt="" />
      <span class={css.more}>
        More
        <br />
        games!
      </span>
    </SideButton>
  );
}
