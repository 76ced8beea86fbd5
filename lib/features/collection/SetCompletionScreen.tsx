import type { ComponentChildren } from 'preact';
import { useOwned } from '../../../platform/Owner.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import look from '../../widgets/look.module.css';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import { ScreenConfetti } from '../../widgets/ScreenConfetti.tsx';
import { TextBanner } from '../../widgets/TextBanner.tsx';
import css from './SetCompletionScreen.module.css';
import { SetCompletionState } from './SetCompletionState.ts';
import * as StampCollectionController from './StampCollectionController/index.ts';
import { CollectedStampUI } from './StampViews.tsx';

interface Props {
  countryCode: string;
  /** The player is led to the collection, with no other way on. */
  shouldForceRedirectionToCollections: boolean;
  bannerGradientColors: readonly [string, string];
  callbackOnContinue: () => void;
  callbackOnRedirection: () => void;
}

/** Celebrates a set of stamps that the outro's country has completed. */
export function SetCompletionScreen({
  countryCode,
  shouldForceRedirectionToCollections: isFirst,
  bannerGradientColors,
  callbackOnContinue,
  callbackOnRedirection,
}: Props) {
  const { set } = StampCollectionController.getStampData(countryCode);
  const scene = useOwned(() => new SetCompletionState(set));
  const codes = StampCollectionController.getCountryCodesForStamps(set).slice(0, 4);
  const stampOf = (code: string) => (
    <CollectedStampUI countryCode={code} trackingParams={{ trackSpecies: scene.setId }} />
  );
  const view = () => scene.viewSet(callbackOnRedirection);
  return (
    <section class={css.screen} ref={scene.all}>
      <img class={css.sun} src={QVThemes.url('rays.png')} alt="" />
      <div class={css.banner} ref={scene.banner}>
        <TextBanner gradientColors={bannerGradientColors} class={look.ribbon}>
          Set Complete!
        </TextBanner>
      </div>
      <h1 class={`${look.veil} ${css.name}`} ref={scene.name}>
        {set}
      </h1>
      <div class={css.panel} ref={scene.panel}>
        {codes.map((code, i) => (
          <div class={css.place} ref={QVGestureDetector.press(() => scene.track('stamp_tap'))} key={code}>
            {i === codes.length - 1 ? <Newest scene={scene}>{stampOf(code)}</Newest> : stampOf(code)}
          </div>
        ))}
      </div>
      <div class={`${css.button} ${css.first}`} ref={scene.firstButton}>
        <CustomButton
          name="setContinue"
          btnColor="green"
          class={css.face}
          takesStrays
          onTap={isFirst ? view : () => scene.goOn(callbackOnContinue)}
        >
          {isFirst ? 'View Set' : 'Continue'}
        </CustomButton>
      </div>
      {!isFirst && (
        <div class={`${css.button} ${css.second}`} ref={scene.secondButton}>
          <CustomButton name="setView" class={css.face} onTap={view}>
            View Set
          </CustomButton>
        </div>
      )}
      <ScreenConfetti players={scene.confetti} class={css.confetti} />
    </section>
  );
}

/** On the stamp, in percent of it. */
const stars = [
  { x: 11, y: 11, size: 26 },
  { x: 89, y: 12, size: 13 },
  { x: 95, y: 80, size: 23 },
  { x: 9, y: 70, size: 12 },
];

/** It has completed the set, and still shines. */
function Newest({ scene, children }: { scene: SetCompletionState; children: ComponentChildren }) {
  return (
    <div class={css.newest} ref={scene.newest}>
      <img class={css.glow} src={QVThemes.url('glow.png')} alt="" />
      {children}
      {stars.map(({ x, y, size }, i) => (
        <img
          class={css.star}
          style={{ left: `${x}%`, top: `${y}%`, width: `${size}%`, '--index': i }}
          src={QVThemes.url('Star.png')}
          alt=""
          key={x}
        />
      ))}
    </div>
  );
}
