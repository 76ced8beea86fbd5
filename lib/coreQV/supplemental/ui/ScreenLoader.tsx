import css from './ScreenLoader.module.css';

/** Turns until the answer is there. */
export function ScreenLoader() {
  return (
    <div class={css.loader}>
      <span class={css.ring} />
      LOADING...
    </div>
  );
}
