import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import css from './InfoButton.module.css';

interface Props {
  /** What it tells, to a player who can't see it. */
  label: string;
  onTap: () => void;
  /** Gives it a place. */
  class: string;
}

/** Explains what is below it. */
export function InfoButton({ label, onTap, class: name }: Props) {
  return (
    <button
      type="button"
      class={`${css.info} ${name}`}
      aria-label={label}
      data-key="infoButton"
      ref={QVGestureDetector.soundingPress(onTap)}
    >
      i
    </button>
  );
}
