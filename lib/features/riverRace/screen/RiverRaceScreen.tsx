import { moves } from '../../../../platform/motion/moves.ts';
import { useOwned } from '../../../../platform/Owner.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as ColorsData from '../../../game/ColorsData.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import { ScreenConfetti } from '../../../widgets/ScreenConfetti.tsx';
import { BackButton } from '../../../widgets/TopBarWidgets.tsx';
import * as theme from '../../../widgets/theme.ts';
import { ResultsLoader } from '../../leaderboard/events/ResultsLoader.tsx';
import { StoreIconBlock } from '../../store/StoreIconBlock.tsx';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import * as race from '../race/index.ts';
import { Boats } from './Boats.tsx';
import { FramesArea, FrameTokenHolder } from './FramesArea.tsx';
import { PlayerCards } from './PlayerCards.tsx';
import { RaceTrack } from './RaceTrack.tsx';
import { RewardOverlay } from './RewardOverlay.tsx';
import css from './RiverRaceScreen.module.css';
import { RiverRaceScreenState } from './RiverRaceScreenState.ts';
import { RiverRaceTimer } from './RiverRaceTimer.tsx';
import { TreasureChestArea } from './TreasureChestArea.tsx';

/** The race down the river: whose boat is where, what there is to win, and what was won. */
export function RiverRaceScreen() {
  const state = useOwned(() => new RiverRaceScreenState());
  const { animations } = state;
  const isForFrames = race.isValidRiverRaceV2Exp();
  const isBlurred = animations.reward.isOpen.value || undefined;
  return (
    <main class={css.screen} style={theme.styleOf(ColorsData.data.GR.c)}>
      <img class={css.background} src={QVThemes.url('river_race_bg.webp')} alt="" data-blurred={isBlurred} />
      <div class={`${css.stage} ${isForFrames ? css.frames : css.treasure}`} data-blurred={isBlurred}>
        <h1 class={`${look.heading} ${css.heading}`}>River Race</h1>
        {isForFrames ? <FramesArea animations={animations} /> : <TreasureChestArea animations={animations} />}
        <RaceTrack />
        {isForFrames && <FrameTokenHolder animations={animations} />}
        <PlayerCards lanes={state.lanes} animations={animations} />
        <Hint scale={animations.hintScale} />
        <Boats lanes={state.lanes} animations={animations} />
        <Vector
          name="card_confetti"
          player={animations.finishLineConfetti}
          class={isForFrames && !race.hasReachedTarget() ? css.rewardConfetti : css.finishLineConfetti}
        />
        <RiverRaceTimer />
        <ContinueButton state={state} />
        {race.areResultsComing.value && <ResultsLoader class={css.loader} />}
      </div>
      <ScreenConfetti players={animations.confetti.value} class={css.confetti} />
      <div class={look.first} ref={moves({ opacity: animations.backOpacity })}>
        <BackButton
          buttonSoundEnabled={false}
          isButtonTapDisabled={() => animations.backOpacity() < 1}
          onTap={() => state.backButtonAction()}
        />
      </div>
      {/* Coins fly to where it would be. */}
      <div class={`${look.last} ${css.store}`}>
        <StoreIconBlock onTap={() => {}} />
      </div>
      <RewardOverlay show={animations.reward} />
    </main>
  );
}

/** For the first look at a race. */
function Hint({ scale }: { scale: () => number }) {
  return (
    <p class={`${look.panel} ${css.hint}`} ref={moves({ scale })}>
      Collect <img src={QVThemes.url('icon_wheel_1.png')} alt="wheels" /> quickly to
      <br />
      stay ahead in the race!
      <svg class={css.waves} viewBox="0 0 1290 130" preserveAspectRatio="none" aria-hidden="true">
        <path d="M0 50Q160-10 322 46T645 46 968 46 1290 46V130H0Z" fill="#c9efff" />
        <path d="M0 92Q160 40 322 88T645 88 968 88 1290 88V130H0Z" fill="#96dcfb" />
      </svg>
    </p>
  );
}

function ContinueButton({ state }: { state: RiverRaceScreenState }) {
  const { buttonOpacity, buttonScale } = state.animations;
  const comes = moves({ scale: buttonScale, opacity: buttonOpacity });
  return (
    <div class={css.continue} ref={comes}>
      <CustomButton
        name="ctaButton"
        btnColor="green"
        buttonSoundEnabled={false}
        isButtonTapDisabled={() => buttonOpacity() < 1}
        onTap={() => state.continueOrCollect()}
      >
        {RiverRaceChangeNotifiers.ctaText}
      </CustomButton>
    </div>
  );
}
