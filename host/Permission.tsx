import * as pictures from '../platform/pictures.ts';
import css from './Permission.module.css';

interface Props {
  picture: pictures.PictureName;
  question: readonly [line: string, next: string];
  onAnswer(isAllowed: boolean): void;
  onLeave(): void;
}

/** The system asks whether the game may do something. Both answers are equally easy. */
export function Permission({ picture, question: [line, next], onAnswer, onLeave }: Props) {
  return (
    <div class={css.screen}>
      <button type="button" class={css.shade} aria-label="Close" onClick={onLeave} />
      <section class={css.panel}>
        <span class={css.picture}>
          <img src={pictures.url(picture)} alt="" />
        </span>
        <h2>
          {line}
          <br />
          {next}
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
