import { useState } from 'preact/hooks';
import { easeOut } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { tap } from '../../../../platform/touch.ts';
import * as Util from '../../../core/Util/index.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import look from '../../../widgets/look.module.css';
import css from './IntroWidget.module.css';
import type { Round } from './Round.ts';

const header = passing({ 0: 0, 400: 1 });
const body = passing({ 400: 0, 800: 1 });
const duration = passing({ 400: 1, 650: 1.25, 900: 1 });
/** The first number comes with all else, and stands for 700 ms from there on, as each of the others. */
const COUNT = 1500;
const beat = passing({ 0: 1.2, 350: 1, 700: 1.2 }, easeOut);

function getFormatedTimeToShow(seconds: number): string {
  return seconds < 60 ? `${seconds} sec` : `${Util.getFormattedTime(seconds)} min`;
}

/** What is to be done, and three seconds to get ready. A touch begins at once. */
export function IntroWidget({ round }: { round: Round }) {
  const { intro, game } = round;
  const [motion] = useState(() => ({
    card: moves({ opacity: () => header(intro.ms) }),
    body: moves({ opacity: () => body(intro.ms) }),
    rest: moves({ opacity: () => body(intro.ms) }),
    duration: moves({ scale: () => duration(intro.ms) }),
    number: moves({
      scale: () => (intro.ms < COUNT ? 1 : beat((intro.ms - COUNT) % 700)),
      draw: (element) => {
        element.textContent = `${3 - Math.max(0, Math.floor((intro.ms - COUNT) / 700))}`;
      },
    }),
    touch: tap({ up: () => round.begin() }),
  }));
  return (
    <div class={css.intro} data-key="roundIntro" ref={motion.touch}>
      <section class={css.card} ref={motion.card}>
        <img class={look.rays} src={QVThemes.url('rays.png')} alt="" />
        <h2>{game.config.tournamentName}</h2>
        <div class={css.body} ref={motion.body}>
          <img src={QVThemes.url('icon_timer.png')} alt="" />
          <p>Make maximum valid words using the letters!</p>
          <b ref={motion.duration}>{getFormatedTimeToShow(game.config.eventTime)}</b>
        </div>
      </section>
      <div class={css.start} ref={motion.rest}>
        <b ref={motion.number} />
        <p>Tap anywhere to begin</p>
      </div>
    </div>
  );
}
