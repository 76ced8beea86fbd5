import { useOwned } from '../../../../platform/Owner.ts';
import { Fitted, TintedImage } from '../../../../platform/painting/effects.tsx';
import * as GameController from '../../../game/GameController/index.ts';
import * as LLPController from '../../../game/LLPController/index.ts';
import * as LLPCountryData from '../../../game/model/LLPCountryData.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import { ScrollingList } from '../../../widgets/ScrollingList.tsx';
import { BlurredCountry } from '../CountryPicture.tsx';
import css from './ProgressionViewScreen.module.css';
import { goBack, ProgressionViewState, rowLength, statusOf, trackCard } from './ProgressionViewState.ts';

/** The journey: all countries, the first at the bottom. */
export function ProgressionViewScreen() {
  const { scroll, backButton } = useOwned(() => new ProgressionViewState());
  const countries = LLPCountryData.getTotalCountries();
  return (
    <main class={css.screen}>
      <BlurredCountry sigma={1.8} />
      <div class={css.shade} />
      <div class={css.list}>
        <ScrollingList
          isBottomUp
          scroll={scroll}
          count={GameController.isContentOver() ? countries + 1 : countries}
          length={rowLength}
          row={row}
        />
      </div>
      <div class={look.dusk} />
      <div class={css.back} ref={backButton}>
        <CustomButton name="backButton" class={css.button} onTap={goBack}>
          Back
        </CustomButton>
      </div>
    </main>
  );
}

function row(index: number) {
  const country = LLPCountryData.data[index];
  return country ? <CountryTile {...country} /> : <p class={css.end}>More puzzles coming soon!</p>;
}

function CountryTile({ number, name, levels, lastLevel }: LLPCountryData.Country) {
  const status = statusOf(number);
  return (
    <div class={`${css.card} ${css[status]}`} ref={QVGestureDetector.tap({ up: () => trackCard(number) })}>
      <Fitted class={css.name}>{name.toUpperCase()}</Fitted>
      {status === 'completed' && (
        <TintedImage class={css.tick} url={QVThemes.url('icon_tick.png')} fill="linear-gradient(#2ddf12, #1e920d)" />
      )}
      {status === 'current' && (
        <Fitted class={css.progress}>
          {LLPController.getLevelsCompletedInCurrentCountry()}/{levels}
        </Fitted>
      )}
      {status === 'locked' && (
        <>
          <TintedImage class={css.lock} url={QVThemes.url('icon_lock.png')} fill="#000c" />
          <Fitted class={css.level}>Level {lastLevel - levels + 1}</Fitted>
        </>
      )}
    </div>
  );
}
