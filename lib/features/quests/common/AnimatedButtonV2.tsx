import { easeInOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import { Owner, useOwned } from '../../../../platform/Owner.ts';
import { refs } from '../../../../platform/refs.ts';
import { type ButtonProps, drawButton } from '../../../widgets/AnimatedButton.tsx';
import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';

interface Props extends Pick<ButtonProps, 'onTap' | 'name' | 'aria-label' | 'class' | 'ignoresSwipes' | 'children'> {
  /** If not, it doesn't move, and acts as soon as the finger lifts. */
  enabled?: boolean;
  /** Of growing, and again of shrinking, in milliseconds. */
  duration?: number;
  /** How large it is while it is held. */
  scale?: number;
}

/** Grows under the finger, shrinks when that lifts, and only then acts. */
class ButtonState extends Owner {
  private readonly zoom = this.controller(this.props.duration ?? 165);
  /** Until it has shrunk again, no other press counts. */
  private isBusy = false;
  private grown: Promise<void> | undefined;

  constructor(public props: Props) {
    super();
  }

  readonly ref = refs(
    moves({ scale: () => mix(1, this.props.scale ?? 1.2, easeInOut(this.zoom.value)) }),
    QVGestureDetector.tap({
      ignoresSwipes: this.props.ignoresSwipes,
      down: () => this.press(),
      up: () => this.release(() => this.props.onTap()),
      cancel: () => this.release(() => {}),
    }),
  );

  private press(): void {
    if (this.isBusy || this.props.enabled === false) return;
    this.isBusy = true;
    this.grown = this.zoom.forward(0);
  }

  private async release(act: () => void): Promise<void> {
    const { grown } = this;
    this.grown = undefined;
    if (this.props.enabled === false) act();
    if (!grown) return;
    await grown;
    await this.zoom.reverse();
    this.isBusy = false;
    act();
  }
}

/** The quest centres' button. It makes no sound: the game does, when it hears what was tapped. */
export function AnimatedButtonV2(props: Props) {
  const state = useOwned(() => new ButtonState(props));
  state.props = props;
  return drawButton(props, state.ref);
}
