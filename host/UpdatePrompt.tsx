import * as pictures from '../platform/pictures.ts';
import type { Outcomes } from './index.ts';
import css from './UpdatePrompt.module.css';

interface Props {
  /** Without it there is no playing on. */
  isForced: boolean;
  onOutcome(outcome: Outcomes['update']): void;
}

/** Offers the new version in the game's own colours. When there is no way around it, the title stays in sight. */
export function UpdatePrompt({ isForced, onOutcome }: Props) {
  return (
    <div class={isForced ? css.screen : css.dialog}>
      <section class={css.panel}>
        <h2>{isForced ? 'Time to Update' : 'New Version'}</h2>
        <img src={pictures.url('questcenter/game.png')} alt="" />
        <p>
          A new version is waiting.
          <br />
          All that you have stays yours.
        </p>
        <button type="button" class={css.update} onClick={() => onOutcome('installed')}>
          Update
        </button>
        {!isForced && (
          <button type="button" class={css.later} onClick={() => onOutcome('postponed')}>
            Later
          </button>
        )}
      </section>
    </div>
  );
}
