import type { ComponentChildren } from 'preact';
import * as navigation from '../../../platform/navigation/index.ts';
import { GradientText } from '../../../platform/painting/effects.tsx';
import type { Ref } from '../../../platform/refs.ts';
import type { Player } from '../../../platform/vector/Player.ts';
import { Vector } from '../../../platform/vector/Vector.tsx';
import * as QVThemes from '../../game/QVThemes.ts';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import { SideButton } from '../../widgets/SideButton.tsx';
import { EventTimer } from '../leaderboard/events/EventTimer.tsx';
import * as ScreenTransition from '../ScreenTransition.ts';
import css from './RaceButton.module.css';
import * as RiverRace from './RiverRace.ts';

interface Props {
  rank: ComponentChildren;
  shine?: Player;
  /** What moves them. There is light behind the wheel only while this makes it seen. */
  lightRef?: Ref;
  rankRef?: Ref;
  wheelRef?: Ref;
}

/** The way to the river race. */
export function RaceButton({ rank, shine, lightRef, rankRef, wheelRef }: Props) {
  const open = () => {
    const screen = TrackUtil.getCurrentScreenTracking();
    TrackUtil.sendDialogTracking(screen, 'river_race', RiverRace.getEventStatusTracking());
    navigation.replaceAll(ScreenTransition.riverRaceScreenRoute());
  };
  return (
    <SideButton name="riverRaceButton" label={<IconFooter />} onTap={open}>
      {lightRef && <span class={css.light} ref={lightRef} />}
      <img class={css.wheel} src={QVThemes.url('icon_wheel_2.png')} alt="" ref={wheelRef} />
      {shine && <Vector name="LB_Star_Particle_Shine" player={shine} class={css.shine} />}
      <div class={css.rank} ref={rankRef}>
        <GradientText fill="linear-gradient(#a6440f, #5f190f)">{rank}</GradientText>
      </div>
    </SideButton>
  );
}

/** How long the race still goes on, or how it has ended. */
function IconFooter() {
  const event = RiverRace.riverRaceEventObj;
  const status = RiverRace.getEventStatusTracking();
  if (status === 'completed') return 'Completed';
  return event && status === 'live' ? <EventTimer event={event} timeUp="Ended" /> : 'Ended';
}
