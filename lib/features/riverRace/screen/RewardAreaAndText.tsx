import { tap } from '../../../../platform/touch.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import * as RiverRaceChangeNotifiers from '../RiverRaceChangeNotifiers.ts';
import * as race from '../race/index.ts';
import css from './RewardAreaAndText.module.css';
import { trackTap } from './RiverRaceScreenState.ts';
import { Wheels } from './Wheels.tsx';

/** What there is to win, and in the end what was won. */
export function RewardAreaAndText() {
  const isOver = RiverRaceChangeNotifiers.showRewardText.value;
  return (
    <section class={css.area} ref={tap({ up: () => trackTap('reward_section') })}>
      <div class={css.content} key={`${isOver}`}>
        {isOver ? <Outcome /> : <Goal />}
      </div>
    </section>
  );
}

function Goal() {
  if (race.isIneligibleForRiverRaceTreasureChest()) {
    return (
      <p>
        Be the first to collect <Wheels /> and win the race
      </p>
    );
  }
  return (
    <>
      <p>
        Collect <Wheels /> and beat others to the
        <br />
        finish line!
      </p>
      <img class={css.chest} src={QVThemes.url('rr_chest.png')} alt="" />
    </>
  );
}

function Outcome() {
  if (!race.isEligibleForTokenReward()) return <p>Too late! Better luck next time!</p>;
  const hasCoins = race.isEligibleForReward() && !race.isIneligibleForRiverRaceTreasureChest();
  return (
    <>
      <p class={css.praise}>Well played! Your rewards:</p>
      <div class={css.rewards}>
        {hasCoins && (
          <span>
            <img src={QVThemes.url('coin_01.png')} alt="Coins" />
            {race.getEventReward()}
          </span>
        )}
        <span>
          <img src={QVThemes.url('frame_token.png')} alt="Tokens" />
          {FramesLogic.state.tokensInCurrentRiverRace}
        </span>
      </div>
    </>
  );
}
