import * as GameUIController from '../game/GameUIController.ts';
import look from './look.module.css';
import css from './NewTag.module.css';

interface Props {
  /** The width of the button that it sits on, and how much higher than usual it sits, in units of the design. */
  buttonSize: number;
  yOffset?: number;
  /** Blue on screens with blue badges. Without this it is red everywhere. */
  enableBlueTag?: boolean;
  enableShimmer?: boolean;
}

/** The "New" over the upper right corner of a button. */
export function NewTag({ buttonSize, yOffset = 0, enableBlueTag, enableShimmer }: Props) {
  const color = enableBlueTag && GameUIController.shouldUseBlueJewelNotifs() ? look.blueBadge : look.redBadge;
  return (
    <span class={`${color} ${css.tag}`} style={{ '--x': buttonSize / 2 + 10, '--y': -10 - yOffset }}>
      New
      {enableShimmer && <span class={css.shimmer} />}
    </span>
  );
}
