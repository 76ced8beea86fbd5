import { useState } from 'preact/hooks';
import { linear } from '../../../../platform/motion/curves.ts';
import { moves } from '../../../../platform/motion/moves.ts';
import { passing } from '../../../../platform/motion/passing.ts';
import { payments } from '../../../../wire/miniGames.ts';
import * as QVThemes from '../../../game/QVThemes.ts';
import { AnimatedButton } from '../../../widgets/AnimatedButton.tsx';
import look from '../../../widgets/look.module.css';
import type { Outro } from './Outro.ts';
import css from './OutroWidget.module.css';
import { getImage } from './pictures.ts';
import { RankList } from './RankList.tsx';
import type { Round } from './Round.ts';

/** Each part fades in after the one before. */
const fades = [0, 400, 800, 1200].map((start) => passing({ [start]: 0, [start + 400]: 1 }, linear));

/** What the round has brought, over the game's own night. */
export function OutroWidget({ round, outro }: { round: Round; outro: Outro }) {
  const [[night, header, body, buttons]] = useState(() =>
    fades.map((fade) => moves({ opacity: () => fade(outro.entry.ms) })),
  );
  const { game, score, found } = round;
  const picture = (file: string) => getImage(game.name, file);
  return (
    <div class={css.outro} data-key="roundOutro" ref={night}>
      <img class={css.rays} src={QVThemes.url('rays.png')} alt="" />
      <div ref={header}>
        <div class={css.purse}>
          <img src={picture('coin.png')} alt="" />
          {game.offer.value.coins}
        </div>
        <h2>{outro.header}</h2>
      </div>
      <div ref={body}>
        <p class={css.title}>
          <img src={picture('points_icon.png')} alt="" />
          Your Score
        </p>
        <b class={css.score}>{score}</b>
        <p class={css.found}>
          Words found: <b>{`${found.value.length}/${game.possibleWords.size}`}</b>
        </p>
        {outro.ranking.value && <RankList game={game} ranking={outro.ranking.value} />}
      </div>
      <div ref={buttons}>
        {game.canPlayNewPuzzle() && <PlayAnother round={round} outro={outro} />}
        <AnimatedButton name="backToEvent" class={css.leave} zoomEffectScale={1.05} onTap={() => outro.backToEvent()}>
          Back to Event
        </AnimatedButton>
      </div>
    </div>
  );
}

function PlayAnother({ round: { game }, outro }: { round: Round; outro: Outro }) {
  const { config, name } = game;
  const { price } = game.offer.value;
  const ways: Record<number, { picture: string; count?: number; text?: string }> = {
    [payments.ticket]: { picture: 'ticket.png', count: config.ticketsRequiredToPlay },
    [payments.coins]: {
      picture: 'coin.png',
      count: config.coinsRequiredToPlay,
      text: `Use ${config.coinsRequiredToPlay} coins and play again`,
    },
    [payments.video]: { picture: 'video_icon.png', text: 'Watch a video to play again' },
  };
  const way = ways[price];
  return (
    <>
      <AnimatedButton name="playAnother" class={`${look.green} ${css.play}`} onTap={() => outro.playAnother()}>
        Play Another
        {way && (
          <span class={way.count === undefined ? css.video : css.price}>
            {way.count}
            <img src={getImage(name, way.picture)} alt="" />
          </span>
        )}
      </AnimatedButton>
      <p class={css.way}>{way?.text}</p>
    </>
  );
}
