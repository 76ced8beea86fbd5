import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import { CustomProgressBar } from '../../../widgets/CustomProgressBar.tsx';
import * as FtueController from '../../tutorials/FtueController.ts';
import css from './CountryCard.module.css';
import { openCountries } from './LandingPageState.ts';

/** The country that the player is in, and the way to all of them. */
export function CountryCard() {
  return (
    <AnimatedButton
      name="countryCard"
      class={css.card}
      zoomEffectScale={0.9}
      // The tutorial wants a tap on the profile. One that is due may not come on this visit, as after the day's gift.
      isButtonTapDisabled={() => FtueController.showFtueOnScreen.peek()}
      onTap={openCountries}
    >
      {GameController.isContentOver() ? <p class={css.end}>More puzzles coming soon!</p> : <Progress />}
    </AnimatedButton>
  );
}

/** Of the track's 996 units, a country fills 930: the rest lies below the gift. */
const FULL = 930 / 996;
/** As wide as it is high, so that an empty bar shows its beginning. */
const LEAST = 54 / 996;

function Progress() {
  const done = LLPController.getLevelsCompletedInCurrentCountry();
  const total = LLPController.getCurrentCountryTotalLevels();
  return (
    <>
      <h2 class={css.name}>{LLPController.getCurrentCountryName()}</h2>
      <CustomProgressBar class={css.track} fill={css.fill} share={() => Math.max(LEAST, (FULL * done) / total)} />
      <span class={css.count}>
        {done}/{total}
      </span>
      <img class={css.gift} src={QVThemes.url('gift_box.png')} alt="" />
    </>
  );
}
