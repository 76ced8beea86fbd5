import { useOwned } from '../../../../platform/Owner.ts';
import { GradientText } from '../../../../platform/painting/effects.tsx';
import * as ColorsData from '../../../game/ColorsData.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import { BackButton } from '../../../widgets/TopBarWidgets.tsx';
import * as theme from '../../../widgets/theme.ts';
import css from './EocScreen.module.css';
import { EocScreenState, goBack, openMoreGames } from './EocScreenState.ts';

/** The player has seen all countries that there are. */
export function EocScreen() {
  useOwned(() => new EocScreenState());
  return (
    <main class={css.screen}>
      <header class={`${look.band} ${css.header}`} style={theme.styleOf(ColorsData.data.BL.c)}>
        <img class={look.rays} src={QVThemes.url('popup_header.png')} alt="" />
        Congratulations!
      </header>
      <div class={look.first}>
        <BackButton onTap={goBack} />
      </div>
      <div class={css.album}>
        <img src={QVThemes.url('stamps/US_1_active.png')} alt="" />
        <img src={QVThemes.url('stamps/JP_1_active.png')} alt="" />
        <img src={QVThemes.url('stamps/IT_1_active.png')} alt="" />
      </div>
      <GradientText fill="linear-gradient(#5fc5f5, #2679e7 90%)" class={css.completed}>
        You have completed
        <br />
        all the countries!
      </GradientText>
      <p class={css.notice}>Well done! More puzzles coming soon - stay tuned!.</p>
      <CustomButton name="moreGames" btnColor="green" class={css.more} onTap={openMoreGames}>
        More Games
      </CustomButton>
    </main>
  );
}
