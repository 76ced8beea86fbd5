import type { ComponentChildren } from 'preact';
import { moves } from '../../../platform/motion/moves.ts';
import { useOwned } from '../../../platform/Owner.ts';
import { TintedImage } from '../../../platform/painting/effects.tsx';
import { refs } from '../../../platform/refs.ts';
import { Vector } from '../../../platform/vector/Vector.tsx';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import look from '../../widgets/look.module.css';
import { TextBanner } from '../../widgets/TextBanner.tsx';
import * as RiverRace from '../riverRace/RiverRace.ts';
import { FrameCelebration, type Props } from './FrameCelebration.ts';
import * as FramesLogic from './FramesLogic/index.ts';
import css from './frameOverlays.module.css';
import season from './season.module.css';

/** The frame that the race's tokens have reached. */
export function FrameCollectionOverlay(props: Props) {
  const state = useOwned(() => new FrameCelebration(props));
  return (
    <Celebration state={state} title="New Frame!">
      <Button scale={state.firstButton} state={state} class={css.claim}>
        <CustomButton name="claimFrame" btnColor="green" onTap={() => state.claim()}>
          Claim
        </CustomButton>
      </Button>
    </Celebration>
  );
}

/** The best frame of the season. */
export function SeasonBestFrameOverlay(props: Props) {
  const state = useOwned(() => new FrameCelebration(props, 1240));
  return (
    <Celebration state={state} title="Season's Best!">
      <Vector name="star_glitter" player={state.stars} class={css.stars} />
      <Button scale={state.firstButton} state={state} class={css.view}>
        <CustomButton name="viewCollection" btnColor="green" onTap={() => state.viewCollection()}>
          View Collection
        </CustomButton>
      </Button>
      <Button scale={state.secondButton} state={state} class={css.close}>
        <CustomButton name="closeFrame" onTap={() => state.close()}>
          Close
        </CustomButton>
      </Button>
    </Celebration>
  );
}

interface Parts {
  state: FrameCelebration;
  title: string;
  children: ComponentChildren;
}

function Celebration({ state, title, children }: Parts) {
  const { fading } = state;
  const seasonId = RiverRace.getLastSeasonIdPlayed();
  const name = FramesLogic.getBestFrameCollectedNameForSeasonId(seasonId);
  const picture = FramesLogic.getFrameImageProvider(FramesLogic.getBestFrameCollectedImageNameForSeasonId(seasonId));
  const fades = (value: () => number) => moves({ opacity: () => value() * fading() });
  const colors = season[seasonId.slice(0, 2)] ?? season[FramesLogic.currentSeasonShortName()];
  return (
    <section class={`${css.overlay} ${colors}`} ref={moves({ opacity: state.wholeOpacity })}>
      <div class={css.dusk} ref={fades(state.dusk)} />
      <div class={css.light} ref={fades(state.light)}>
        <div class={css.glow} />
        <TintedImage url={QVThemes.url('rays.png')} fill="var(--light)" class={css.rays} />
        <div class={css.core} />
      </div>
      <div class={css.banner} ref={moves({ scale: state.banner, opacity: fading })}>
        <TextBanner gradientColors={['#e44e16', '#fdca46']} class={look.ribbon}>
          {title}
        </TextBanner>
      </div>
      {name && (
        <h2 class={css.name} ref={fades(state.name)}>
          {name}
        </h2>
      )}
      <img
        class={css.frame}
        src={picture}
        alt=""
        ref={refs(state.frame.ref, moves({ transform: state.frameTransform }))}
      />
      {children}
    </section>
  );
}

interface ButtonPlace {
  state: FrameCelebration;
  scale: () => number;
  class: string;
  children: ComponentChildren;
}

function Button({ state, scale, class: name, children }: ButtonPlace) {
  return (
    <div class={name} ref={moves({ scale, opacity: state.fading })}>
      {children}
    </div>
  );
}
