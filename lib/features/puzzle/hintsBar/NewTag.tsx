import * as GameUIController from '../../../game/GameUIController.ts';
import look from '../../../widgets/look.module.css';
import css from './NewTag.module.css';

/** The "New" over the upper right corner of a button. */
export function NewTag() {
  const color = GameUIController.shouldUseBlueJewelNotifs() ? look.blueBadge : look.redBadge;
  return (
    <span class={`${color} ${css.tag}`}>
      New
      <span class={css.shimmer} />
    </span>
  );
}
