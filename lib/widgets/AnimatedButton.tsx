import type { ComponentChildren } from 'preact';
import { easeInOut } from '../../platform/motion/curves.ts';
import { moves } from '../../platform/motion/moves.ts';
import { mix } from '../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../platform/Owner.ts';
import { type Ref, refs } from '../../platform/refs.ts';
import type { Manners } from '../../platform/touch.ts';
import * as SoundController from '../game/SoundController.ts';
import css from './AnimatedButton.module.css';
import * as QVGestureDetector from './QVGestureDetector.ts';

export interface ButtonProps extends Manners {
  onTap: () => void;
  /** Tests and tools find it by this. */
  name?: string;
  /** Its name for a player who can't see it, where the face says nothing. */
  'aria-label'?: string;
  class?: string;
  /** −1 while nobody sees it. */
  tabIndex?: number;
  ref?: Ref;
  /** If not, the button neither grows nor sounds. It still acts, to tell why. */
  isEnabled?: boolean;
  buttonSoundEnabled?: boolean;
  /** What it opens is on its way. */
  isComing?: boolean;
  /** How large it is while it is held. */
  zoomEffectScale?: number;
  /** Asked at the press and at the lift. */
  isButtonTapDisabled?: () => boolean;
  children: ComponentChildren;
}

/** Sounds when it is pressed and acts when the finger lifts. Even after a short touch, it grows to its full size. */
class ButtonState extends Owner {
  private readonly zoom = this.controller(165);
  private grown = Promise.resolve();

  constructor(public props: ButtonProps) {
    super();
  }

  readonly ref = refs(
    moves({
      scale: () => mix(1, this.props.zoomEffectScale ?? 1.2, easeInOut(this.zoom.value)),
    }),
    QVGestureDetector.pan({
      takesStrays: this.props.takesStrays,
      ignoresSwipes: this.props.ignoresSwipes,
      allows: () => !this.props.isButtonTapDisabled?.(),
      down: () => this.press(),
      end: () => {
        this.release();
        if (!this.props.isButtonTapDisabled?.()) this.props.onTap();
      },
      cancel: () => this.release(),
    }),
    (element) => this.props.ref?.(element),
  );

  private press(): void {
    const { isEnabled = true, buttonSoundEnabled = true } = this.props;
    if (!isEnabled) return;
    this.grown = this.zoom.forward(0);
    if (buttonSoundEnabled) SoundController.playSound('button_tap.mp3');
  }

  private release(): void {
    this.grown.then(() => this.zoom.reverse());
  }
}

/** The element of a button, which its state moves. */
export function drawButton(props: Omit<ButtonProps, 'onTap' | 'ref'>, ref: Ref) {
  return (
    <button
      type="button"
      class={`${css.button} ${props.isComing ? css.coming : ''} ${props.class ?? ''}`}
      aria-label={props['aria-label']}
      tabIndex={props.tabIndex}
      data-key={props.name}
      ref={ref}
    >
      {props.children}
    </button>
  );
}

/** The game's button: whatever lies in it is its face. It moves itself by `transform`; place it by other means. */
export function AnimatedButton(props: ButtonProps) {
  const state = useOwned(() => new ButtonState(props));
  state.props = props;
  return drawButton(props, state.ref);
}
