import { useComputed } from '@preact/signals';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as FramesLogic from '../../collection/FramesLogic/index.ts';
import { FramesScrollList } from '../../collection/framesProgress/FramesScrollList.tsx';
import { InfoButton } from '../../leaderboard/events/InfoButton.tsx';
import * as RiverRaceFrameInfoPopup from '../RiverRaceFrameInfoPopup.ts';
import css from './FramesArea.module.css';
import { RewardAreaAndText } from './RewardAreaAndText.tsx';
import type { RiverRaceAnimations } from './RiverRaceAnimations.ts';
import { trackTap } from './RiverRaceScreenState.ts';

/** What the race is for: the season's frames, and the tokens along the river that win them. */
export function FramesArea({ animations }: { animations: RiverRaceAnimations }) {
  const explain = () => {
    trackTap('how_to_play');
    RiverRaceFrameInfoPopup.show();
  };
  return (
    <>
      <FramesScrollList controller={animations.frames} class={css.list} />
      <InfoButton label="About the frames" class={css.info} onTap={explain} />
      <RewardAreaAndText />
    </>
  );
}

/** The checkpoints at the river's edge, each at the height at which a boat reaches it. */
export function FrameTokenHolder({ animations }: { animations: RiverRaceAnimations }) {
  const last = useComputed(animations.fleet.lastTokenCheckpoint);
  return (
    <>
      <div class={css.edge} />
      {FramesLogic.tokenCheckpoints.map((wheels, i) => (
        <div class={`${css.token} ${i <= last.value ? css.passed : ''}`} key={wheels}>
          <img src={QVThemes.url('frame_token.png')} alt="" />
          {FramesLogic.tokensAt(i)}
        </div>
      ))}
    </>
  );
}
