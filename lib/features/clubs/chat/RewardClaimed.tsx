import { Vector } from '../../../../platform/vector/Vector.tsx';
import css from './RewardClaimed.module.css';

/** The hints that the player got from their club come to them. */
export function RewardClaimed() {
  return (
    <div class={css.screen} data-key="rewardClaimed">
      <Vector name="gift_claimed" animation="free_hint" class={css.gift} />
    </div>
  );
}
