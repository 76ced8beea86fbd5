import * as QVGestureDetector from '../../../widgets/QVGestureDetector.ts';
import css from './InfoButton.module.css';

/** Tells how an event is played. Its class gives it a place. */
export function InfoButton({ onTap, class: name }: { onTap: () => void; class: string }) {
  return (
    <button
      type="button"
      class={`${css.info} ${name}`}
      aria-label="How to play"
      data-key="infoButton"
      ref={QVGestureDetector.soundingPress(onTap)}
    >
      i
    </button>
  );
}
