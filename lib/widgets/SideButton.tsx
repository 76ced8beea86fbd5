import type { ComponentChildren } from 'preact';
import * as navigation from '../../platform/navigation/index.ts';
import { GradientText } from '../../platform/painting/effects.tsx';
import type { Ref } from '../../platform/refs.ts';
import type { Player } from '../../platform/vector/Player.ts';
import { Vector } from '../../platform/vector/Vector.tsx';
import { CustomTrophy } from '../features/leaderboard/CustomTrophy.tsx';
import { LBButtonBottomText } from '../features/leaderboard/LBButtonBottomText.tsx';
import * as LBEventStartPopup from '../features/leaderboard/LBEventStartPopup.ts';
import * as WisdomTournament from '../features/leaderboard/WisdomTournament.ts';
import { IconFooter } from '../features/riverRace/IconFooter.tsx';
import * as RiverRace from '../features/riverRace/RiverRace.ts';
import { DealsIcon } from '../features/store/DealsIcon.tsx';
import * as DealsLogic from '../features/store/DealsLogic.ts';
import * as NoAdsController from '../features/store/NoAdsController.ts';
import * as FtueController from '../features/tutorials/FtueController.ts';
import * as QVThemes from '../game/QVThemes.ts';
import * as ScreenTransition from '../game/ScreenTransition.ts';
import * as TrackUtil from '../game/TrackUtil/index.ts';
import { AnimatedButton, type ButtonProps } from './AnimatedButton.tsx';
import look from './look.module.css';
import css from './SideButton.module.css';

interface Props extends Omit<ButtonProps, 'class'> {
  /** On the pill over its lower edge. */
  label?: ComponentChildren;
}

/** The dark round buttons along the edges of the landing page and the outro, around their picture. */
export function SideButton({ label, children, ...button }: Props) {
  return (
    <AnimatedButton {...button} class={css.button}>
      {children}
      {label && <span class={`${look.pill} ${css.label}`}>{label}</span>}
    </AnimatedButton>
  );
}

interface TournamentProps {
  iconOnTrophy: string;
  rankScale?: () => number;
  /** Celebrate a better rank. */
  burst?: Player;
  shine?: Player;
  ref?: Ref;
}

/** The way to the tournament. */
export function TournamentButton({ iconOnTrophy, rankScale, burst, shine, ref }: TournamentProps) {
  const open = () => {
    FtueController.hideFtue(false);
    const screen = TrackUtil.getCurrentScreenTracking();
    TrackUtil.sendDialogTracking(screen, 'leaderboard', WisdomTournament.getEventStatusTracking());
    if (WisdomTournament.hasUserClearedEligibilityPuzzle) {
      navigation.replaceAll(ScreenTransition.leaderboardScreenRoute());
    } else LBEventStartPopup.show();
  };
  return (
    <SideButton name="leaderboardButton" ref={ref} label={<LBButtonBottomText />} onTap={open}>
      {burst && <Vector name="particle_burst" player={burst} class={css.burst} />}
      <CustomTrophy class={css.trophy} iconOnTrophy={iconOnTrophy} rankScale={rankScale} />
      {shine && <Vector name="LB_Star_Particle_Shine" player={shine} class={css.trophy} />}
    </SideButton>
  );
}

interface RaceProps {
  rank: ComponentChildren;
  shine?: Player;
  /** What moves them. */
  rankRef?: Ref;
  wheelRef?: Ref;
}

/** The way to the river race. */
export function RaceButton({ rank, shine, rankRef, wheelRef }: RaceProps) {
  const open = () => {
    const screen = TrackUtil.getCurrentScreenTracking();
    TrackUtil.sendDialogTracking(screen, 'river_race', RiverRace.getEventStatusTracking());
    navigation.replaceAll(ScreenTransition.riverRaceScreenRoute());
  };
  return (
    <SideButton name="riverRaceButton" label={<IconFooter />} onTap={open}>
      <img class={css.wheel} src={QVThemes.url('icon_wheel_2.png')} alt="" ref={wheelRef} />
      {shine && <Vector name="LB_Star_Particle_Shine" player={shine} class={css.trophy} />}
      <div class={css.rank} ref={rankRef}>
        <GradientText fill="linear-gradient(#a6440f, #5f190f)">{rank}</GradientText>
      </div>
    </SideButton>
  );
}

/** The deal that runs, or else the way to a game without adverts. */
export function OfferButton({ isNoAdsOffered }: { isNoAdsOffered: boolean }) {
  const deal = DealsLogic.activeDealType.value;
  if (deal) return <DealsIcon activeDealType={deal} />;
  if (!isNoAdsOffered) return null;
  const buy = () => {
    TrackUtil.sendDialogTracking(TrackUtil.getCurrentScreenTracking(), 'no_ads');
    NoAdsController.buyNoAdsPackage();
  };
  return (
    <SideButton name="noAdsButton" onTap={buy}>
      <img class={css.noAds} src={QVThemes.url('icon_no_ads.png')} alt="No ads" />
    </SideButton>
  );
}
