import { useOwned } from '../../../../platform/Owner.ts';
import { Blurred } from '../../../../platform/painting/effects.tsx';
import * as GameUIController from '../../../game/GameUIController.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { Column, CountryName, Praise } from '../outro/Scene.tsx';
import css from './CountryCompleteScreen.module.css';
import { CountryCompleteState } from './CountryCompleteState.ts';

interface Props {
  /** The game's background is that of the new country from now on. */
  countryBgUpdateCallback: () => void;
}

/** The way into the next country. Lies over the outro for four seconds. */
export function CountryCompleteScreen({ countryBgUpdateCallback }: Props) {
  const state = useOwned(() => new CountryCompleteState(countryBgUpdateCallback));
  return (
    <div class={css.screen}>
      {state.isOnTheWay.value && <Journey state={state} />}
      <Column>
        <Praise colors={GameUIController.getBannerColorGradients()} scale={state.bannerScale}>
          New Destination
        </Praise>
        <CountryName scale={state.nameScale}>{state.name}</CountryName>
      </Column>
      {state.isOnTheWay.value && <Clouds state={state} />}
    </div>
  );
}

function Journey({ state }: { state: CountryCompleteState }) {
  return (
    <>
      <Blurred sigma={2.8} class={css.layer}>
        <img class={css.picture} src={state.oldCountry} alt="" />
      </Blurred>
      <div class={css.layer} ref={state.window}>
        <div class={css.layer} ref={state.view}>
          <img class={css.picture} src={state.newCountry} alt="" />
        </div>
      </div>
      <div class={css.ring} ref={state.ring} />
    </>
  );
}

function Clouds({ state }: { state: CountryCompleteState }) {
  const cloud = QVThemes.url('cloud.png');
  return (
    <>
      <img class={css.cloud} src={cloud} alt="" ref={state.cloudToLeft} />
      <img class={css.cloud} src={cloud} alt="" ref={state.cloudToRight} />
    </>
  );
}
