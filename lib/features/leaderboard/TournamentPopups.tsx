import type { ComponentProps } from 'preact';
import { TintedImage } from '../../../platform/painting/effects.tsx';
import * as QVThemes from '../../game/QVThemes.ts';
import look from '../../widgets/look.module.css';
import { HelpRow } from '../../widgets/popups/HelpRow.tsx';
import { PopupFrame } from '../../widgets/popups/PopupFrame.tsx';
import present from '../../widgets/present.module.css';
import { Stars } from '../../widgets/Stars.tsx';
import { EventPopup, EventText } from './events/EventPopup.tsx';
import { EventTimer } from './events/EventTimer.tsx';
import { Medal } from './events/Medal.tsx';
import { Ribbon } from './events/Ribbon.tsx';
import { type Leaf, Prize } from './Prize.tsx';
import css from './TournamentPopups.module.css';
import { wisdomTournamentEventObj } from './tournament/index.ts';

type Props = Pick<ComponentProps<typeof EventPopup>, 'popup' | 'onTap'>;

const leaves: readonly Leaf[] = [
  [-354, -89, 73, -38],
  [-314, 125, 56, 24],
  [-186, 238, 48, -64],
  [350, -114, 70, 52],
  [315, 110, 54, -18],
  [194, 241, 47, 76],
];

/** The cup, and below it what there is to say. */
function TournamentPopup({
  icon,
  children,
  ...props
}: Omit<ComponentProps<typeof EventPopup>, 'closeButton'> & { icon: string }) {
  return (
    <EventPopup {...props} closeButton={{ x: -3, y: 25 }}>
      <div class={css.stage}>
        <Prize icon={icon} leaves={leaves} class={`${css.cup} ${present.picture}`} />
      </div>
      <Ribbon picture="popup_banner_red_2.png" class={css.ribbon}>
        Wisdom Tournament
      </Ribbon>
      {children}
    </EventPopup>
  );
}

export function LBEventStartPopup(props: Props) {
  return (
    <TournamentPopup
      {...props}
      icon="leaf"
      time={<EventTimer event={wisdomTournamentEventObj} timeUp="Results" />}
      button="Let's Go!"
    >
      <EventText class={css.start}>{'Complete a level to enter the\nWisdom Tournament'}</EventText>
    </TournamentPopup>
  );
}

export function LBEventEndPopup(props: Props) {
  return (
    <TournamentPopup {...props} icon="?" button="View Results">
      <EventText class={css.end}>{'The Tournament has ended!\nView results now!'}</EventText>
    </TournamentPopup>
  );
}

const stars = [
  [-94, -95, 60],
  [68, -85, 44],
  [82, 51, 52],
] as const;

export function LBHowToPlay({ popup }: Props) {
  const leaf = QVThemes.url('leaf_gold.png');
  return (
    <PopupFrame
      popup={popup}
      height={1400}
      width={1162}
      class={`${look.panel} ${css.rules}`}
      closeButton={{ x: 5, y: 17 }}
    >
      <Ribbon picture="popup_banner_red_2.png" class={css.smallRibbon}>
        How To Play
      </Ribbon>
      <div class={css.steps}>
        <HelpRow
          class={css.step}
          picture={
            <>
              <img class={css.leaf} src={leaf} alt="" />
              <img class={`${css.leaf} ${css.second}`} src={leaf} alt="" />
            </>
          }
        >
          Clear levels to collect
          <em>Wisdom Leaves</em>
        </HelpRow>
        <HelpRow
          class={css.step}
          picture={
            <>
              <Arrow />
              <Medal rank={1} class={css.medal} />
            </>
          }
        >
          Rush to the top of
          <span>
            the <em>leaderboard</em>
          </span>
        </HelpRow>
        <HelpRow
          class={css.step}
          picture={
            <>
              <Arrow />
              <img class={css.coins} src={QVThemes.url('coin_stack_3.png')} alt="" />
              <Stars picture="sparkle.png" places={stars} class={css.stars} />
            </>
          }
        >
          Finish in the top positions
          <span>
            to win big <em>rewards</em>
          </span>
        </HelpRow>
      </div>
    </PopupFrame>
  );
}

/** Leads from the step above to the one that it comes with. */
function Arrow() {
  return (
    <TintedImage class={css.arrow} url={QVThemes.url('arrow_ftue.png')} fill="linear-gradient(#4fb6ff, #1a5fe0)" />
  );
}
