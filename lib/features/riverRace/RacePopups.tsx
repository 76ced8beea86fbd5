import type { ComponentProps } from 'preact';
import { useEffect } from 'preact/hooks';
import { Outline } from '../../../platform/painting/Outline.tsx';
import type { Shape } from '../../../platform/painting/shapes.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import look from '../../widgets/look.module.css';
import * as FramesLogic from '../collection/FramesLogic/index.ts';
import { afterEnd } from '../leaderboard/events/afterEnd.ts';
import { EventPopup, EventText } from '../leaderboard/events/EventPopup.tsx';
import { EventTimer } from '../leaderboard/events/EventTimer.tsx';
import { RaceBanner } from './RaceBanner.tsx';
import css from './RacePopups.module.css';
import * as race from './race/index.ts';

type Props = Pick<ComponentProps<typeof EventPopup>, 'popup' | 'onTap'>;

/** Boats in front of the treasure island, and below them what there is to say. */
function RacePopup({ children, ...props }: Omit<ComponentProps<typeof EventPopup>, 'closeButton'>) {
  return (
    <EventPopup {...props} closeButton={{ x: -22, y: 0 }}>
      <img class={css.picture} src={QVThemes.url('river_race_popup_image.png')} alt="" />
      {children}
      <RaceBanner>River Race</RaceBanner>
    </EventPopup>
  );
}

export function RiverRaceStartPopup({ isNewSeason, ...props }: Props & { isNewSeason: boolean }) {
  const { popup } = props;
  const event = race.riverRaceEventObj;
  useEffect(() => afterEnd(event, popup, () => popup.close()), [event, popup]);
  return (
    <RacePopup {...props} time={<EventTimer event={event} timeUp="Results" />} button="Let's Go!">
      {isNewSeason ? (
        <Season label="New Season!" frame={FramesLogic.getLastFrameImageNameOfTheSeason()}>
          {'Master the River Race and\naim for the top prize!'}
        </Season>
      ) : (
        <EventText class={css.call}>
          {race.isIneligibleForRiverRaceTreasureChest()
            ? 'Be the champion and\nclaim the top prize!'
            : 'Beat other players to the\nprecious treasure!'}
        </EventText>
      )}
    </RacePopup>
  );
}

interface EndProps extends Props {
  isSeasonOver: boolean;
  /** The picture's name: of the season's best frame, or of one that the race has brought. */
  frame: string;
  tokens: number;
}

export function RiverRaceEndPopup({ isSeasonOver, frame, tokens, ...props }: EndProps) {
  return (
    <RacePopup {...props} time="Ended" button="Claim">
      {isSeasonOver ? (
        <Season label="Season Ended!" frame={frame}>
          {'Congratulations! Your best\nframe for the season:'}
        </Season>
      ) : (
        <>
          <div class={css.veil} />
          <EventText class={css.text}>{'What an amazing race!\nHere are your rewards:'}</EventText>
          <div class={`${css.won} ${css.prizes}`}>
            {frame && (
              <span class={css.frame}>
                <img src={FramesLogic.getFrameImageProvider(frame)} alt="" />
                <b class={look.redBadge}>New</b>
              </span>
            )}
            <span class={css.tokens}>
              <img src={QVThemes.url('frame_token.png')} alt="" />
              {tokens}
            </span>
          </div>
        </>
      )}
    </RacePopup>
  );
}

interface SeasonProps {
  label: string;
  /** The picture's name. */
  frame: string;
  children: string;
}

/** A season and its best frame. */
function Season({ label, frame, children }: SeasonProps) {
  return (
    <>
      <div class={css.veil} />
      <Outline shape={seasonPopupToaster} fill="linear-gradient(#4a9dff, #1c5fe0)" class={css.label}>
        {label}
      </Outline>
      <EventText class={css.text}>{children}</EventText>
      <div class={css.won}>
        <span class={css.frame}>
          <img src={FramesLogic.getFrameImageProvider(frame)} alt="" />
        </span>
      </div>
    </>
  );
}

/** Wider above than below. */
const seasonPopupToaster: Shape = [
  [0.0017, 0.1734],
  [-0.0042, 0.0849, 0.0145, 0, 0.0398, 0],
  [0.9602, 0],
  [0.9855, 0, 1.0042, 0.0849, 0.9983, 0.1734],
  [0.9508, 0.8917],
  [0.9466, 0.9552, 0.9308, 1, 0.9126, 1],
  [0.0874, 1],
  [0.0692, 1, 0.0534, 0.9552, 0.0492, 0.8917],
];
