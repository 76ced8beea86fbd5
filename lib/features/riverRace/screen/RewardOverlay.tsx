import { moves } from '../../../../platform/motion/moves.ts';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as QVThemes from '../../../game/QVThemes.ts';
import { CustomButton } from '../../../widgets/CustomButton.tsx';
import look from '../../../widgets/look.module.css';
import { TextBanner } from '../../../widgets/TextBanner.tsx';
import { Medal } from '../../leaderboard/events/Medal.tsx';
import * as race from '../race/index.ts';
import css from './RewardOverlay.module.css';
import type { RewardShow } from './RewardShow.ts';

interface Props {
  show: RewardShow;
}

/** Celebrates one of the first three places. */
export function RewardOverlay({ show }: Props) {
  if (!show.isOpen.value) return null;
  const hasMedal = race.isIneligibleForRiverRaceTreasureChest();
  return (
    <section class={css.overlay} ref={moves({ opacity: show.opacity })}>
      <div class={css.dusk} ref={moves({ opacity: show.dusk })} />
      <div class={css.light} ref={moves({ scale: show.light })}>
        <div class={css.glow} />
        <Vector name="rays" animation="Rays_Only_Animation" />
      </div>
      {hasMedal ? <Place show={show} /> : <Chest show={show} />}
      <Vector name="star_glitter" player={show.glitter} class={css.glitter} />
    </section>
  );
}

function Place({ show }: Props) {
  const { userRank } = race.riverRaceEventObj.leaderboardData;
  return (
    <>
      <div class={css.banner} ref={moves({ scale: show.heading })}>
        <TextBanner gradientColors={['#e44e16', '#fdca46']} class={look.ribbon}>
          Congratulations!
        </TextBanner>
      </div>
      <p class={css.line} ref={moves({ opacity: show.line })}>
        You finished {userRank === 1 ? '1st' : userRank === 2 ? '2nd' : '3rd'}!
      </p>
      <Medal rank={userRank} class={css.medal} ref={moves({ scale: show.medal })} />
      <Button scale={show.medalButton} onTap={() => show.claim()}>
        Continue
      </Button>
    </>
  );
}

function Chest({ show }: Props) {
  const rising = moves({
    transform: () => `translateY(calc(${-550 * show.coins()} * var(--h))) scale(${show.coins()})`,
    opacity: () => show.coins() * show.coinsLeft(),
  });
  return (
    <>
      <Vector name="treasure_chest_animation" player={show.chest} class={css.chest} />
      <div class={css.coins} ref={rising}>
        <img src={QVThemes.url('coin_01.png')} alt="" ref={show.coin.ref} />+{race.getEventReward()}
      </div>
      {race.isValidRiverRaceV2Exp() && (
        <Button scale={show.chestButton} onTap={() => show.claim()}>
          Claim
        </Button>
      )}
    </>
  );
}

function Button({ scale, onTap, children }: { scale: () => number; onTap: () => void; children: string }) {
  return (
    <div class={css.button} ref={moves({ scale })}>
      <CustomButton name="claimButton" btnColor="green" onTap={onTap}>
        {children}
      </CustomButton>
    </div>
  );
}
