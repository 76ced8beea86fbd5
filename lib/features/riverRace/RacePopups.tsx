import type { ComponentChildren } from 'preact';
import { useEffect } from 'preact/hooks';
import { Outline } from '../../../platform/painting/Outline.tsx';
import type { Shape } from '../../../platform/painting/shapes.ts';
import * as QVThemes from '../../game/QVThemes.ts';
import { CustomButton } from '../../widgets/CustomButton.tsx';
import look from '../../widgets/look.module.css';
import type { Popup } from '../../widgets/popups/BasePopup.ts';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import present from '../../widgets/present.module.css';
import { QVTimer } from '../../widgets/QVTimer.tsx';
import * as FramesLogic from '../collection/FramesLogic/index.ts';
import { afterEnd } from '../leaderboard/events/afterEnd.ts';
import { RaceBanner } from './RaceBanner.tsx';
import css from './RacePopups.module.css';
import * as RiverRace from './race/index.ts';

interface Props {
  popup: Popup;
  /** The button's. */
  onTap: (popup: Popup) => void;
}

interface PanelProps extends Props {
  time: ComponentChildren;
  button: string;
  children: ComponentChildren;
}

/** Boats in front of the treasure island, and below them what there is to say. */
function RacePopup({ popup, time, button, onTap, children }: PanelProps) {
  return (
    <PopupFrame popup={popup} height={1650} width={1250} class={css.panel} closeButton={{ x: -22, y: 0 }}>
      <img class={css.picture} src={QVThemes.url('river_race_popup_image.png')} alt="" />
      {children}
      <RaceBanner>River Race</RaceBanner>
      <div class={css.time}>
        <img src={QVThemes.url('icon_clock.png')} alt="" />
        {time}
      </div>
      <div class={`${css.go} ${present.button}`}>
        <CustomButton name="raceButton" btnColor="green" class={css.button} onTap={() => onTap(popup)}>
          {button}
        </CustomButton>
      </div>
    </PopupFrame>
  );
}

export function RiverRaceStartPopup({ isNewSeason, ...props }: Props & { isNewSeason: boolean }) {
  const { popup } = props;
  const event = RiverRace.riverRaceEventObj;
  useEffect(() => afterEnd(event, popup, () => popup.close()), [event, popup]);
  const time = <QVTimer eventStarted timeAtStart={event.getTimeLeftForEventEnd()} timeFormat={3} timeUp="Results" />;
  return (
    <RacePopup {...props} time={time} button="Let's Go!">
      {isNewSeason ? (
        <Season label="New Season!" frame={FramesLogic.getLastFrameImageNameOfTheSeason()}>
          Master the River Race and
          <br />
          aim for the top prize!
        </Season>
      ) : (
        <p class={`${css.text} ${css.call}`}>
          {RiverRace.isIneligibleForRiverRaceTreasureChest() ? (
            <>
              Be the champion and
              <br />
              claim the top prize!
            </>
          ) : (
            <>
              Beat other players to the
              <br />
              precious treasure!
            </>
          )}
        </p>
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
          Congratulations! Your best
          <br />
          frame for the season:
        </Season>
      ) : (
        <>
          <div class={css.veil} />
          <p class={css.text}>
            What an amazing race!
            <br />
            Here are your rewards:
          </p>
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
  children: ComponentChildren;
}

/** A season and its best frame. */
function Season({ label, frame, children }: SeasonProps) {
  return (
    <>
      <div class={css.veil} />
      <Outline shape={seasonPopupToaster} fill="linear-gradient(#4a9dff, #1c5fe0)" class={css.label}>
        {label}
      </Outline>
      <p class={css.text}>{children}</p>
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
