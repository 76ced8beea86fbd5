import { useOwned } from '../../../platform/Owner.ts';
import * as Positioning from '../../core/Positioning.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { AnimatedButton } from '../../widgets/AnimatedButton.tsx';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import look from '../../widgets/look.module.css';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import { type FilmProps, VideoPlayerState } from './VideoPlayerState.ts';
import css from './VideoPlayerView.module.css';

/** Shows a film in place of the game, and behind it a picture that stays. A screen that is less long has room beside them. */
export function VideoPlayerView(props: FilmProps) {
  const state = useOwned(() => new VideoPlayerState(props));
  const stage = state.stage.value;
  const isShort = Positioning.height.value < 2 * Positioning.width.value;
  return (
    <main class={`${css.screen} ${isShort ? css.short : ''}`}>
      {isShort && <img class={css.around} src={state.endCardUrl} alt="" />}
      {/* biome-ignore lint/a11y/useMediaCaption: nobody speaks in them. */}
      <video class={css.picture} src={state.videoUrl} playsInline preload="auto" ref={state.player} />
      <div class={css.touch} data-key="film" ref={QVGestureDetector.press(state.tapFilm, { ignoresSwipes: true })} />
      {stage === 'film' && state.isHeldUp.value && <PlaySign onTap={state.goOn} />}
      {(stage === 'film' || stage === 'question') && <Signs state={state} />}
      {stage === 'question' && <VideoExitConfirm state={state} />}
      {stage === 'endCard' && <EndCard state={state} />}
    </main>
  );
}

/** A touch anywhere begins the film. */
function PlaySign({ onTap }: { onTap: () => void }) {
  return (
    <button
      type="button"
      class={`${css.touch} ${css.play}`}
      aria-label="Play"
      data-key="playFilm"
      ref={QVGestureDetector.press(onTap)}
    >
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path d="M9 6.5v11l9-5.5z" />
      </svg>
    </button>
  );
}

/** They lie in corners that the films keep calm. */
function Signs({ state }: { state: VideoPlayerState }) {
  const isMuted = state.isMuted.value;
  // Some phones look into no film before it is touched.
  const isUnknown = state.isHeldUp.value && state.timeLeft.value === 0;
  return (
    <>
      <div class={css.time}>
        <Cross onTap={state.askToLeave} />
        <span>{!isUnknown && `${state.timeLeft} Seconds remaining`}</span>
      </div>
      <AnimatedButton
        name="sound"
        aria-label={isMuted ? 'Sound on' : 'Sound off'}
        class={css.sound}
        onTap={state.toggleSound}
      >
        <img src={QVThemes.url(isMuted ? 'mute_icon.png' : 'volume_icon.png')} alt="" />
      </AnimatedButton>
    </>
  );
}

function Cross({ onTap, class: name = '' }: { onTap: () => void; class?: string }) {
  return (
    <AnimatedButton name="closeFilm" aria-label="Close" class={`${css.cross} ${name}`} onTap={onTap}>
      <img src={QVThemes.url('close_icon.png')} alt="" />
    </AnimatedButton>
  );
}

function VideoExitConfirm({ state }: { state: VideoPlayerState }) {
  return (
    <div class={css.veil}>
      <section class={css.box}>
        <h1 class={`${look.band} ${css.title}`}>Are you Sure?</h1>
        <p class={css.text}>
          Few more seconds for your reward! <img src={QVThemes.url('gift_box.png')} alt="" />
        </p>
        <div class={css.choice}>
          <AnimatedButton name="loseReward" class={css.lose} onTap={state.leave}>
            LOSE REWARD
          </AnimatedButton>
          <CustomButton name="resumeFilm" class={css.resume} onTap={state.resume}>
            RESUME
          </CustomButton>
        </div>
      </section>
    </div>
  );
}

/** All of it leads to the game, but for the cross. */
function EndCard({ state }: { state: VideoPlayerState }) {
  return (
    <div
      class={css.endCard}
      data-key="endCard"
      ref={QVGestureDetector.soundingPress(state.tapEndCard, { ignoresSwipes: true })}
    >
      <img class={`${css.picture} ${css.settles}`} src={state.endCardUrl} alt="" />
      <Cross onTap={state.closeEndCard} class={css.alone} />
    </div>
  );
}
