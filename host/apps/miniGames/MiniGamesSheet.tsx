import { useState } from 'preact/hooks';
import type { Host } from '../../index.ts';
import type { MiniGame } from './index.ts';
import css from './MiniGamesSheet.module.css';
import { tickets } from './tickets.ts';

interface Props {
  host: Host;
  games: readonly MiniGame[];
}

/** Shows each game by what the finger does there. */
export function MiniGamesSheet({ host, games }: Props) {
  const [opening, setOpening] = useState<MiniGame>();
  const open = async (game: MiniGame) => {
    setOpening(game);
    await game.open(host);
    setOpening(undefined);
  };
  return (
    <section class={css.sheet} inert={opening !== undefined}>
      <h2>
        Mini-games
        <span class={css.tickets}>
          <img src="content/minigames/ticket.webp" alt="" />
          {tickets} {tickets.value === 1 ? 'ticket' : 'tickets'}
        </span>
      </h2>
      {games.map((game) => (
        <Row key={game.name} game={game} isOpening={game === opening} onTap={() => open(game)} />
      ))}
    </section>
  );
}

interface RowProps {
  game: MiniGame;
  isOpening: boolean;
  onTap(): void;
}

function Row({ game: { name, line, picture, dark, letters, look, opens }, isOpening, onTap }: RowProps) {
  const style = { '--dark': dark, backgroundImage: `url(content/minigames/${picture}.webp)` };
  return (
    <button
      type="button"
      class={`${css.game} ${isOpening ? css.opening : ''}`}
      style={style}
      data-key={`game_${name}`}
      disabled={Boolean(opens?.value)}
      onClick={onTap}
    >
      <b>{name}</b>
      <small>{opens?.value ? `Opens ${opens.value}` : line}</small>
      <span class={`${css.hero} ${css[look]}`} aria-hidden="true">
        {look === 'answer' ? letters : Array.from(letters, (letter, i) => <i key={i}>{letter.trim()}</i>)}
      </span>
    </button>
  );
}
