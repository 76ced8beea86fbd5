import { moves } from '../../../../platform/motion/moves.ts';
import { between } from '../../../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import { refs } from '../../../../platform/refs.ts';
import { tap } from '../../../../platform/touch.ts';
import * as GameController from '../../../controller/GameController/index.ts';
import { url } from '../../../controller/QVThemes.ts';
import * as LoadingScreen from '../loadingScreens/LoadingScreen.ts';
import css from './TitleScreen.module.css';

class TitleScreenState extends Owner {
  private readonly press = this.controller(90);
  private readonly leap = this.controller(600);

  readonly button = refs(
    tap({
      down: () => void this.press.forward(),
      up: () => {
        this.press.reverse();
        this.leap.forward(0);
        if (LoadingScreen.loadingInterruptionFinished.peek()) GameController.finishLoadingScreen();
      },
      cancel: () => void this.press.reverse(),
    }),
    moves({ transform: () => `scale(${1 - 0.06 * this.press.value})` }),
  );

  /** Leaps up and falls back with a little bounce. */
  readonly title = moves({
    transform: () => {
      const rise = between(this.leap, 0, 150, 0, 1) - between(this.leap, 150, 350, 0, 1);
      const bounce = between(this.leap, 350, 450, 0, 0.25) - between(this.leap, 450, 600, 0, 0.25);
      return `translateY(${-8 * (rise + bounce)}%)`;
    },
  });
}

export function TitleScreen() {
  const state = useOwned(() => new TitleScreenState());
  return (
    <div class={css.screen} style={{ backgroundImage: `url(${url('llp/bgs/1_IT.webp')})` }}>
      <img class={css.title} src={url('game_title.png')} alt="Word Search" ref={state.title} />
      <div class={css.dusk} />
      <button type="button" class={css.play} data-key="playButton" ref={state.button}>
        Play
      </button>
    </div>
  );
}
