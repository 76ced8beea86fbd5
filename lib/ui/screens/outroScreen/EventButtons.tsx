import { useComputed } from '@preact/signals';
import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { mix, Path } from '../../../../platform/motion/tweens.ts';
import * as navigation from '../../../../platform/navigation/index.ts';
import { GradientText } from '../../../../platform/painting/effects.tsx';
import { Vector } from '../../../../platform/vector/Vector.tsx';
import * as DealsLogic from '../../../controller/DealsLogic.ts';
import * as FtueController from '../../../controller/FtueController.ts';
import * as NoAdsController from '../../../controller/NoAdsController.ts';
import { url } from '../../../controller/QVThemes.ts';
import * as ScreenTransition from '../../../controller/ScreenTransition.ts';
import * as Positioning from '../../../coreQV/supplemental/Positioning.ts';
import * as WisdomTournament from '../../../events/leaderboard/controller/WisdomTournament.ts';
import * as LBEventStartPopup from '../../../events/leaderboard/popups/LBEventStartPopup.ts';
import { LBButtonBottomText } from '../../../events/leaderboard/screens/LBButtonBottomText.tsx';
import * as LeaderboardChangeNotifiers from '../../../events/leaderboard/screens/LeaderboardChangeNotifiers.ts';
import * as RiverRace from '../../../events/riverRace/controller/RiverRace.ts';
import { IconFooter } from '../../../events/riverRace/screens/IconFooter.tsx';
import * as TrackUtil from '../../../TrackUtil/index.ts';
import { CustomTrophy } from '../../CustomWidgets/CustomTrophy.tsx';
import { DealsIcon } from '../../CustomWidgets/DealsIcon.tsx';
import { SideButton } from '../../CustomWidgets/SideButton.tsx';
import css from './EventButtons.module.css';
import type { Entry } from './entry.ts';
import * as OutroScreen from './OutroScreen.ts';

interface Props {
  screen: OutroScreen.OutroScreenState;
}

/** The events that the puzzle counted for, and what is on offer. At the end of a country they only look on. */
export function EventButtons({ screen }: Props) {
  const { entry, parameters, puzzle, presence } = screen;
  const isComing = useComputed(() => entry.sideButtons.value === 0);
  OutroScreen.changes.value;
  LeaderboardChangeNotifiers.toggleForRebuiltEventsUI.value;
  const hasTournament = parameters.shouldShowEventsUI && isOn(WisdomTournament.wisdomTournamentEventObj);
  const hasRace = parameters.shouldShowRiverRaceUI && isOn(RiverRace.riverRaceEventObj);
  return (
    <div
      class={css.buttons}
      inert={isComing.value || puzzle.isLastOfCountry}
      ref={moves({ opacity: () => presence() * entry.sideButtons.value })}
    >
      {!puzzle.isLastOfCountry && <Offer />}
      {hasTournament && <Tournament screen={screen} />}
      {hasRace && <Race screen={screen} />}
    </div>
  );
}

function isOn(event: { leaderboardData: { dataExpired: boolean } } | undefined): boolean {
  return event !== undefined && !event.leaderboardData.dataExpired;
}

function Offer() {
  const deal = DealsLogic.activeDealType();
  if (!deal && !NoAdsController.getShouldShowNoAdsOnOutro()) return null;
  const buy = () => {
    TrackUtil.sendDialogTracking(TrackUtil.getCurrentScreenTracking(), 'no_ads');
    NoAdsController.buyNoAdsPackage();
  };
  return (
    <div class={css.offer}>
      {deal ? (
        <DealsIcon activeDealType={deal} />
      ) : (
        <SideButton name="noAdsButton" onTap={buy}>
          <img class={css.noAds} src={url('icon_no_ads.png')} alt="No ads" />
        </SideButton>
      )}
    </div>
  );
}

function Tournament({ screen }: Props) {
  const { events, entry, parameters } = screen;
  const { beat, rank } = entry.tournament;
  const open = () => {
    FtueController.hideFtue(false);
    const screenName = TrackUtil.getCurrentScreenTracking();
    TrackUtil.sendDialogTracking(screenName, 'leaderboard', WisdomTournament.getEventStatusTracking());
    if (WisdomTournament.hasUserClearedEligibilityPuzzle) {
      navigation.replaceAll(ScreenTransition.leaderboardScreenRoute());
    } else LBEventStartPopup.show();
  };
  return (
    <div
      class={`${css.event} ${events.isTournamentLive || !parameters.shouldShowRiverRaceUI ? '' : css.lower}`}
      ref={moves({ transform: () => `scale(${beat.value})` })}
    >
      <SideButton
        ref={OutroScreen.lbIcon.ref}
        label={<LBButtonBottomText finishCallback={OutroScreen.refreshScreen} />}
        onTap={open}
      >
        <Vector name="particle_burst" player={events.burst} class={css.burst} />
        <CustomTrophy
          class={css.trophy ?? ''}
          iconOnTrophy={LeaderboardChangeNotifiers.trophyStateOnOutro.value}
          rankScale={() => rank.value}
        />
        <Vector name="LB_Star_Particle_Shine" player={events.trophyShine} class={css.trophy} />
      </SideButton>
    </div>
  );
}

function Race({ screen }: Props) {
  const { events, entry, puzzle } = screen;
  const { beat, rank, turn, wheel } = entry.race;
  const [isForced] = useState(() => RiverRace.canForceShowRiverRaceScreen(puzzle.isLastOfCountry));
  const open = () => {
    TrackUtil.sendDialogTracking('outro', 'river_race', RiverRace.getEventStatusTracking());
    navigation.replaceAll(ScreenTransition.riverRaceScreenRoute());
  };
  return (
    <div class={`${css.event} ${events.isTournamentLive ? css.lower : ''}`} inert={isForced}>
      <SideButton name="riverRaceButton" label={<IconFooter />} onTap={open}>
        <img
          class={css.wheel}
          src={url('icon_wheel_2.png')}
          alt=""
          ref={moves({ transform: () => `scale(${beat.value}) rotate(${turn.value}turn)` })}
        />
        <Vector name="LB_Star_Particle_Shine" player={events.raceShine} class={css.trophy} />
        <div class={css.rank} ref={moves({ transform: () => `scale(${rank.value})` })}>
          <GradientText fill="linear-gradient(#a6440f, #5f190f)">{events.riverRaceRank}</GradientText>
        </div>
      </SideButton>
      {wheel && <WonWheel wheel={wheel} />}
    </div>
  );
}

/** Shows how many wheels the puzzle has brought, and flies into the button. */
function WonWheel({ wheel }: { wheel: NonNullable<Entry['race']['wheel']> }) {
  const [gain] = useState(() => (RiverRace.riverRaceEventObj?.getMyScore() ?? 0) - RiverRace.getOldScore());
  const transform = () => {
    const [x, y] = [mix(281, 65, wheel.way.value), mix(-101, 49, wheel.way.value)].map(Positioning.getValueInPixel);
    return `translate(${x}px, ${y}px) scale(${wheel.scale.value})`;
  };
  return (
    <>
      <img
        class={css.won}
        src={url('icon_wheel_2.png')}
        alt=""
        ref={moves({ transform, opacity: () => wheel.opacity.value })}
      />
      <span class={css.gain} ref={moves({ opacity: () => wheel.gain.value })}>
        +{gain}
      </span>
    </>
  );
}

/** Golden leaves on their way from the tree to the tournament's trophy. */
export function Leaves({ entry }: { entry: Entry }) {
  const [path] = useState(() => {
    const { getDefaultHeightDim: h, getDefaultWidthDim: w, getValueInPixel: p } = Positioning;
    return new Path([
      { x: w(700), y: h(1033) },
      { x: w(510), y: h(670) },
      { x: p(125), y: h(770) },
    ]);
  });
  return entry.tournament.leaves.map(({ way, scale, opacity }, i) => {
    const transform = () => {
      const { x, y } = path.at(way.value);
      return `translate(${x}px, ${y}px) scale(${-scale.value}, ${scale.value})`;
    };
    return (
      <img
        class={css.leaf}
        src={url('leaf_gold.png')}
        alt=""
        ref={moves({ transform, opacity: () => opacity.value })}
        key={i}
      />
    );
  });
}
