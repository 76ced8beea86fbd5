import { moves } from '../../../../platform/motion/moves.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import present from '../../../widgets/present.module.css';
import { RewardIcons } from '../../../widgets/RewardIcons.tsx';
import { Rays } from '../../rewards/dailyReward/Rays.tsx';
import { StoreScreenIcon } from '../../store/StoreIconBlock.tsx';
import css from './Gift.module.css';
import { type MilestoneReward, OPENED_AT } from './MilestoneReward.ts';

/** What a milestone pays, over the dark page. */
export function Gift({ reward }: { reward: MilestoneReward }) {
  const { box, haul, motion, stage } = reward;
  if (stage.value === 'bar' || stage.value === 'gone') return null;
  const isOver = stage.value === 'over';
  return (
    <section class={css.layer} style={{ '--opened-at': OPENED_AT }}>
      {!isOver && (
        <>
          <div class={css.shade} ref={moves({ opacity: () => motion.darkness.value })} />
          <div ref={moves({ opacity: () => motion.opacity.value })}>
            <Rays size={() => motion.rays.value} class={css.rays} />
            <div class={css.box} ref={reward.flight}>
              <Vector name="gift_box" player={box} animation="Gift_Box_Red_Static" />
            </div>
          </div>
          <div
            class={css.claim}
            ref={moves({
              scale: () => motion.button.value,
              opacity: () => motion.buttonOpacity.value,
            })}
          >
            <div class={present.button}>
              <CustomButton name="claimButton" btnColor="green" class={css.button} onTap={() => reward.claim()}>
                Claim
              </CustomButton>
            </div>
          </div>
        </>
      )}
      {stage.value !== 'open' && <StoreScreenIcon {...haul} />}
      <div class={css.rewards}>{haul.isOut.value && <RewardIcons {...haul} size={100} />}</div>
    </section>
  );
}
