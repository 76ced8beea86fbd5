import * as navigation from '../../../platform/navigation/index.ts';
import type { Ref } from '../../../platform/refs.ts';
import type { Player } from '../../../platform/vector/Player.ts';
import { Vector } from '../../../platform/vector/Vector.tsx';
import * as TrackUtil from '../../game/TrackUtil/index.ts';
import { SideButton } from '../../widgets/SideButton.tsx';
import * as ScreenTransition from '../ScreenTransition.ts';
import * as FtueController from '../tutorials/FtueController.ts';
import { CustomTrophy } from './CustomTrophy.tsx';
import { EventTimer } from './events/EventTimer.tsx';
import css from './TournamentButton.module.css';
import * as WisdomTournament from './WisdomTournament.ts';

interface Props {
  iconOnTrophy: string;
  rankScale?: () => number;
  /** Celebrate a better rank. */
  burst?: Player;
  shine?: Player;
  ref?: Ref;
}

/** The way to the tournament. */
export function TournamentButton({ iconOnTrophy, rankScale, burst, shine, ref }: Props) {
  const open = () => {
    FtueController.hideFtue(false);
    const screen = TrackUtil.getCurrentScreenTracking();
    TrackUtil.sendDialogTracking(screen, 'leaderboard', WisdomTournament.getEventStatusTracking());
    if (WisdomTournament.hasUserClearedEligibilityPuzzle()) {
      navigation.replaceAll(ScreenTransition.leaderboardScreenRoute());
    } else WisdomTournament.showStartPopup();
  };
  return (
    <SideButton name="leaderboardButton" ref={ref} label={<LBButtonBottomText />} onTap={open}>
      {burst && <Vector name="particle_burst" player={burst} class={css.burst} />}
      <CustomTrophy class={css.trophy} iconOnTrophy={iconOnTrophy} rankScale={rankScale} />
      {shine && <Vector name="LB_Star_Particle_Shine" player={shine} class={css.trophy} />}
    </SideButton>
  );
}

function LBButtonBottomText() {
  const event = WisdomTournament.wisdomTournamentEventObj;
  if (!event || !WisdomTournament.hasUserClearedEligibilityPuzzle()) return 'New';
  return event.hasEventEnded() ? 'Results' : <EventTimer event={event} timeUp="Results" />;
}
