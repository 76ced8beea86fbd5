import { moves } from '../../platform/motion/moves.ts';
import { useRoute } from '../../platform/navigation/index.ts';
import css from './ScreenLoader.module.css';

/** Dims the screen and turns until the answer is there. */
export function ScreenLoader() {
  const { enter } = useRoute();
  return (
    <div class={css.loader} ref={moves({ opacity: () => enter.value })}>
      <div class={css.sign}>
        <span class={css.ring} />
        LOADING...
      </div>
    </div>
  );
}
