import { useLayoutEffect } from 'preact/hooks';
import type { AnimationController } from '../../../platform/motion/AnimationController.ts';
import { moves } from '../../../platform/motion/moves.ts';
import { Owner, useOwned } from '../../../platform/Owner.ts';
import * as QVGestureDetector from '../../widgets/QVGestureDetector.ts';
import css from './ToggleSwitch.module.css';

interface Props {
  name: string;
  /** What it switches. */
  label: string;
  value: boolean;
  onTap: () => void;
}

class SwitchState extends Owner {
  private readonly way: AnimationController;
  readonly press = QVGestureDetector.press(() => this.props.onTap());
  readonly knob = moves({ transform: () => `translateX(${100 * this.way.value}%)` });
  /** It is green only once it has arrived. */
  readonly green = moves({ opacity: () => Number(this.way.value === 1) });

  constructor(public props: Props) {
    super();
    this.way = this.controller(60, { value: Number(props.value) });
  }

  follow(isOn: boolean): void {
    if (isOn) this.way.forward();
    else this.way.reverse();
  }
}

/** Shows a setting and asks its owner to change it. */
export function ToggleSwitch(props: Props) {
  const state = useOwned(() => new SwitchState(props));
  state.props = props;
  const { name, label, value } = props;
  useLayoutEffect(() => state.follow(value), [state, value]);
  return (
    <button
      type="button"
      role="switch"
      aria-label={label}
      aria-checked={value}
      class={css.track}
      data-key={name}
      ref={state.press}
    >
      <span class={css.knob} ref={state.knob}>
        <span class={css.green} ref={state.green} />
      </span>
    </button>
  );
}
