import * as pictures from '../platform/pictures.ts';
import css from './Permission.module.css';

interface Props {
  onAnswer(isAllowed: boolean): void;
  onLeave(): void;
}

/** The system's question whether the game may send notifications. Both answers are equally easy. */
export function Permission({ onAnswer, onLeave }: Props) {
  return (
    <div class={css.screen}>
      <button type="button" class={css.shade} aria-label="Close" onClick={onLeave} />
      <section class={css.panel}>
        <span class={css.picture}>
          <img src={pictures.url('bell.png')} alt="" />
        </span>
        <h2>
          Allow Word Search to send
          <br />
          you notifications?
        </h2>
        <button type="button" class={`${css.answer} ${css.allow}`} onClick={() => onAnswer(true)}>
          Allow
        </button>
        <button type="button" class={css.answer} onClick={() => onAnswer(false)}>
          Don't allow
        </button>
      </section>
    </div>
  );
}
