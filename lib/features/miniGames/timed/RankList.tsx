import { useState } from 'preact/hooks';
import { moves } from '../../../../platform/motion/moves.ts';
import * as Positioning from '../../../core/Positioning.ts';
import { getAvatar, getImage } from './pictures.ts';
import type { Ranking } from './Ranking.ts';
import css from './RankList.module.css';
import type { GameName } from './rules.ts';
import type { TimedGame } from './TimedGame.ts';

/** Of a row, with what is free below it. The stylesheet knows it too. */
const ROW = 100;

const badges = ['badge_gold.png', 'badge_silver.png', 'badge_bronze.png'];

/** Three rows of the event's leaderboard. */
export function RankList({ game, ranking }: { game: TimedGame; ranking: Ranking }) {
  const { others, standing, isRanked } = ranking;
  const [motion] = useState(() => {
    const down = (rows: number) => `translateY(${rows * Positioning.getDefaultHeightDim(ROW)}px)`;
    return {
      list: moves({ transform: () => down(-ranking.first.value) }),
      others: others.map((_, i) => moves({ transform: () => down(ranking.rowOf(i)) })),
      player: moves({ transform: () => `${down(ranking.row.value)} scale(${ranking.scale.value})` }),
      score: moves({
        draw: (element) => {
          element.textContent = `${Math.round(ranking.score.value)}`;
        },
      }),
    };
  });
  return (
    <section class={css.box}>
      <h3>{game.config.tournamentName}</h3>
      <div class={css.list}>
        <img class={css.points} src={getImage(game.name, 'points_icon.png')} alt="" />
        <div class={css.rows}>
          <div ref={motion.list}>
            {others.map(({ name, score, place }, i) => (
              <p key={i} class={css.row} ref={motion.others[i]}>
                <Face game={game.name} place={place} />
                <span>{name}</span>
                <b>{score}</b>
              </p>
            ))}
          </div>
          {isRanked && (
            <p class={`${css.row} ${css.player}`} data-key="playerRow" ref={motion.player}>
              <Face game={game.name} place={standing.rank - 1} />
              <span>{standing.userName}</span>
              <b ref={motion.score} />
            </p>
          )}
          <ol ref={motion.list}>
            {standing.players.map((_, i) => (
              <li key={i}>
                {badges[i] && <img src={getImage(game.name, badges[i])} alt="" />}
                <b>{i + 1}</b>
              </li>
            ))}
          </ol>
        </div>
      </div>
      <p class={css.footer}>{standing.footer}</p>
    </section>
  );
}

function Face({ game, place }: { game: GameName; place: number }) {
  return <img class={css.face} src={getAvatar(game, place)} alt="" />;
}
