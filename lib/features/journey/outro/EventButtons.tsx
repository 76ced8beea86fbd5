import { useComputed } from '@preact/signals';
import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import { Path } from '../../../../platform/motion/Path.ts';
import { mix } from '../../../../platform/motion/tweens.ts';
import * as Positioning from '../../../core/Positioning.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import * as LeaderboardChangeNotifiers from '../../leaderboard/LeaderboardChangeNotifiers.ts';
import { TournamentButton } from '../../leaderboard/TournamentButton.tsx';
import * as WisdomTournament from '../../leaderboard/WisdomTournament.ts';
import { RaceButton } from '../../riverRace/RaceButton.tsx';
import * as RiverRace from '../../riverRace/RiverRace.ts';
import * as NoAdsController from '../../store/NoAdsController.ts';
import { OfferButton } from '../../store/OfferButton.tsx';
import css from './EventButtons.module.css';
import type { Entry } from './entry.ts';
import * as OutroScreen from './OutroScreen.ts';
import type { OutroScreenState } from './OutroScreenState.ts';

interface Props {
  screen: OutroScreenState;
}

/** The events that the puzzle counted for, and what is on offer. At the end of a country they can't be tapped. */
export function EventButtons({ screen }: Props) {
  const { entry, parameters, puzzle, presence } = screen;
  const isComing = useComputed(() => entry.sideButtons.value === 0);
  OutroScreen.changes.value;
  LeaderboardChangeNotifiers.toggleForRebuiltEventsUI.value;
  const hasTournament = parameters.shouldShowEventsUI && WisdomTournament.getIsEventStartedOnClient();
  const hasRace = parameters.shouldShowRiverRaceUI && RiverRace.getIsEventStartedOnClient();
  return (
    <div
      inert={isComing.value || puzzle.isLastOfCountry}
      ref={moves({ opacity: () => presence() * entry.sideButtons.value })}
    >
      {!puzzle.isLastOfCountry && (
        <div class={css.offer}>
          <OfferButton isNoAdsOffered={NoAdsController.getShouldShowNoAdsOnOutro()} />
        </div>
      )}
      {hasTournament && <Tournament screen={screen} trophy={LeaderboardChangeNotifiers.trophyStateOnOutro.value} />}
      {hasRace && <Race screen={screen} />}
    </div>
  );
}

function Tournament({ screen, trophy }: Props & { trophy: string }) {
  const { events, entry, parameters } = screen;
  const { beat, rank } = entry.tournament;
  return (
    <div
      class={`${css.event} ${events.isTournamentLive || !parameters.shouldShowRiverRaceUI ? '' : css.lower}`}
      ref={moves({ scale: () => beat.value })}
    >
      <TournamentButton
        ref={OutroScreen.lbIcon.ref}
        iconOnTrophy={trophy}
        rankScale={() => rank.value}
        burst={events.burst}
        shine={events.trophyShine}
      />
    </div>
  );
}

function Race({ screen }: Props) {
  const { events, entry, puzzle } = screen;
  const { beat, rank, light, turn, wheel } = entry.race;
  // It opens by itself in a moment, though not for players who come back to the outro.
  const [isForced] = useState(() => screen.isEntering && RiverRace.canForceShowRiverRaceScreen(puzzle.isLastOfCountry));
  return (
    <div class={`${css.event} ${events.isTournamentLive ? css.lower : ''}`} inert={isForced}>
      <RaceButton
        rank={events.riverRaceRank}
        shine={events.raceShine}
        rankRef={moves({ scale: () => rank.value })}
        lightRef={moves({ opacity: () => light.value })}
        wheelRef={moves({ transform: () => `scale(${beat.value}) rotate(${turn.value}turn)` })}
      />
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
      <div class={css.won} ref={moves({ transform, opacity: () => wheel.opacity.value })}>
        <img src={QVThemes.url('icon_wheel_2.png')} alt="" />
      </div>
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
        src={QVThemes.url('leaf_gold.png')}
        alt=""
        ref={moves({ transform, opacity: () => opacity.value })}
        key={i}
      />
    );
  });
}
